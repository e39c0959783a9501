import type { SaisieReclamation } from "../detail/travail.ts";

/** Names of the fields, in the form, in `SaisieReclamation` and in the request. */
export const CHAMPS = ["type", "objet", "description"] as const;

/** Whether something is typed in the form. */
export const aReclamer = ({ objet, description }: SaisieReclamation): boolean =>
  Boolean(objet || description);

/** Returns the first field whose text is too short. */
export function champFautif({ objet, description }: SaisieReclamation): "objet" | "description" | null {
  if (objet.trim().length < 3) return "objet";
  return description.trim().length < 5 ? "description" : null;
}
