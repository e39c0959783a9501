/** Has a bar read out under its name: how much of `max` it shows. */
export function nommerJauge(barre: HTMLElement, libelle: string, valeur: number, max = 100): void {
  barre.setAttribute("role", "progressbar");
  barre.ariaLabel = libelle;
  barre.ariaValueMin = "0";
  barre.ariaValueMax = String(max);
  barre.ariaValueNow = String(valeur);
}
