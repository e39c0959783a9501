import { el } from "../../../commun/elements.ts";
import { chiffre, remplissage } from "./moyennes.ts";

/** The five stars of an average. */
export function etoiles(note: number): HTMLElement {
  const bloc = el("span", "qs-etoiles");
  bloc.setAttribute("role", "img");
  bloc.setAttribute("aria-label", `${chiffre(note)} sur 5`);
  for (const etat of remplissage(note)) bloc.append(el("i", etat, "★"));
  return bloc;
}
