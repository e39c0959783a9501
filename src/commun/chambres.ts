/** A room as the lists of every workspace write it: "Chambre 214 · Occupée · Suite". */
export interface ChambreListe {
  numero: string;
  /** What follows the number: the state, then the type; possibly nothing. */
  details: string[];
}

/** Null for any other option; a placeholder has no value, whatever its text. */
export function lireChambre(option: HTMLOptionElement): ChambreListe | null {
  const lu = /^Chambre\s+(\d+)(?:\s*·\s*(.*))?$/s.exec(option.text.trim());
  if (!option.value || !lu?.[1]) return null;
  const details = (lu[2] ?? "").split("·").map((detail) => detail.trim());
  return { numero: lu[1], details: details.filter((detail) => detail !== "") };
}
