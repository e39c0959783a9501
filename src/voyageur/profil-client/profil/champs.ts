import { outils } from "../../../commun/coque.ts";
import { el } from "../../../commun/elements.ts";
import { EtatCompte } from "../../../commun/etat-compte.ts";
import { estReconnecte } from "../../../commun/vivant.ts";

/** What is typed in a form and not saved yet, by the identifier of its field. */
export type Saisies = Map<string, string>;

/** What is under way on the page. */
interface Commence {
  piece: Saisies;
  infos: Saisies;
  /** Those on their way, and those that have failed since their page was left. */
  enRoute: Set<Saisies>;
  aRevoir: Set<Saisies>;
  /** What didn't get through, until it has been read: the end of the session takes the page away at once. */
  manque: string;
  /** What the page finds again was interrupted by the end of the session: nobody knows yet that it hasn't been saved. */
  interrompu: boolean;
}

/** It outlives the page, for answers that come late. */
const COMMENCE = new EtatCompte<Commence>(() => ({
  piece: new Map(),
  infos: new Map(),
  enRoute: new Set(),
  aRevoir: new Set(),
  manque: "",
  interrompu: false,
}));

export const commence = (): Commence => COMMENCE.courant;

/** For a page drawn anew: what was left on purpose is forgotten. */
export function reprendreCommence(): Commence {
  const { courant } = COMMENCE;
  const { piece, infos, enRoute, aRevoir } = courant;
  courant.interrompu = estReconnecte(document.getElementById("app") ?? document.body);
  if (!courant.interrompu) {
    courant.manque = "";
    for (const saisies of [piece, infos]) {
      if (!enRoute.has(saisies) && !aRevoir.has(saisies)) saisies.clear();
    }
  }
  aRevoir.clear();
  return courant;
}

/** Fields side by side. Leaving the page asks first when one was changed. */
export const grille = (...groupes: HTMLElement[]): HTMLElement =>
  el("div", "pc-champs formulaire", ...groupes);

/** A labelled field, with what `saisies` holds for it; `large` takes a full row of the form. */
export function groupe(
  libelle: string,
  champ: HTMLInputElement | HTMLSelectElement,
  id: string,
  saisies: Saisies,
  large = false,
): HTMLElement {
  const bloc = outils().champEtiquete(champ, id, libelle);
  bloc.classList.toggle("large", large);
  // It may have got through.
  if (saisies.get(id) === champ.value) saisies.delete(id);
  champ.value = saisies.get(id) ?? champ.value;
  champ.addEventListener("input", () => saisies.set(id, champ.value));
  return bloc;
}
