/** A room, read from an option such as "Chambre 214 · Occupée · Suite". */
export interface ChambreListe {
  numero: string;
  /** Texts after the number: the state, then the type. May be empty. */
  details: string[];
}

/** Reads the room that an option of a list names; null: the option is something else, or has no value. */
export function lireChambre(option: HTMLOptionElement): ChambreListe | null {
  const lu = /^Chambre\s+(\d+)(?:\s*·\s*(.*))?$/s.exec(option.text.trim());
  if (!option.value || !lu?.[1]) return null;
  const details = (lu[2] ?? "").split("·").map((detail) => detail.trim());
  return { numero: lu[1], details: details.filter((detail) => detail !== "") };
}
