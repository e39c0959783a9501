import { bouton, el } from "../../commun/elements.ts";
import { ouvrirModale } from "../../commun/modale.ts";

const SORTIE = 220;

/** A bottom sheet over the page, for a form of its own. Answers the function that closes it. */
export function feuille(
  titre: string,
  sousTitre: string | null,
  corps: readonly HTMLElement[],
  actions: readonly HTMLElement[],
): () => void {
  const boite = el("div", "feuille-bas");
  const tete = el("div", "feuille-tete");
  const titres = el("div");
  const entete = el("h2", null, titre);
  titres.append(entete);
  if (sousTitre) titres.append(el("p", null, sousTitre));
  const croix = bouton("×", "feuille-fermer", () => fermer());
  croix.setAttribute("aria-label", "Fermer");
  tete.append(titres, croix);
  const milieu = el("div", "feuille-corps");
  milieu.append(...corps);
  const pied = el("div", "feuille-pied");
  pied.append(...actions);
  boite.append(tete, milieu, pied);
  const fermer = ouvrirModale(el("div", "feuille-voile"), boite, entete, { sortie: SORTIE });
  return fermer;
}
