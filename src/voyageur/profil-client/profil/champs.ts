import { outils } from "../../../commun/coque.ts";
import { el } from "../../../commun/elements.ts";
import type { Saisies } from "./commence.ts";

/** Fields side by side. With the class `formulaire`, the page asks before it is left with unsaved changes. */
export const grille = (...groupes: HTMLElement[]): HTMLElement =>
  el("div", "pc-champs formulaire", ...groupes);

/** A labelled field, which keeps what is typed in `saisies`. `large`: it takes a full row. */
export function groupe(
  libelle: string,
  champ: HTMLInputElement | HTMLSelectElement,
  id: string,
  saisies: Saisies,
  large = false,
): HTMLElement {
  const bloc = outils().champEtiquete(champ, id, libelle);
  bloc.classList.toggle("large", large);
  // The server already has this value, so there is nothing left to save.
  if (saisies.get(id) === champ.value) saisies.delete(id);
  champ.value = saisies.get(id) ?? champ.value;
  champ.addEventListener("input", () => saisies.set(id, champ.value));
  return bloc;
}
