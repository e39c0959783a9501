interface OptionsJauge {
  max?: number;
  /** Text for screen readers, instead of the bare number. Absent: the percentage. */
  texte?: string;
}

/** Gives a bar its name and its value for screen readers. */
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
