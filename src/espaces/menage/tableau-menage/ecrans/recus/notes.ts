import { el } from "../../../../../commun/elements.ts";
import { virgule } from "../../../../../commun/typographie.ts";
import type { EntreeRecue } from "../../modele/recus.ts";

/** Stars of a rating, such as "★★★☆☆". A mean is rounded down. */
export function etoiles(valeur: number | null): string {
  const pleines = Math.floor(valeur ?? 0);
  return "★".repeat(pleines) + "☆".repeat(5 - pleines);
}

/** Class that colours a rating or a mean. */
export function appreciation(valeur: number | null): string {
  if (valeur === null) return "sans-note";
  return valeur >= 4 ? "bonne" : valeur >= 3 ? "correcte" : "faible";
}

export const surCinq = (valeur: number): string => `${virgule(valeur)}/5`;

/** A rating with its stars: "★★★★☆ 4/5". */
export const noteEcrite = (note: number): string => `${etoiles(note)} ${surCinq(note)}`;

export const notesDe = (recus: readonly EntreeRecue[]): { note: number }[] =>
  recus.flatMap((recu) => (recu.type === "note" ? [recu.x] : []));

export const muet = (texte: string, classe: string): HTMLElement => {
  const element = el("span", classe, texte);
  element.ariaHidden = "true";
  return element;
};
