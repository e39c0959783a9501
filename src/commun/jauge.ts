interface OptionsJauge {
  max?: number;
  /** What is read out in place of the bare number; its share in per cent by default. */
  texte?: string;
}

/** Has a bar read out under its name: how much of `max` it shows. */
export function nommerJauge(
  barre: HTMLElement,
  libelle: string,
  valeur: number,
  { max = 100, texte = `${Math.round((100 * valeur) / (max || 1))} %` }: OptionsJauge = {},
): void {
  barre.setAttribute("role", "progressbar");
  barre.ariaLabel = libelle;
  barre.ariaValueMin = "0";
  barre.ariaValueMax = String(max);
  barre.ariaValueNow = String(valeur);
  barre.ariaValueText = texte;
}
