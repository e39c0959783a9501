import { outils } from "./coque.ts";
import { bouton, el, faits } from "./elements.ts";
import { blocEnvoi } from "./formulaires/bloc-envoi.ts";

const SORTIE = 220;

/**
 * Opens a window at the bottom of the screen: `corps` scrolls, the buttons of `actions` stay visible. Returns the
 * function that closes it.
 */
export function feuille(
  titre: string,
  sousTitre: string | null,
  corps: readonly (Element | null)[],
  actions: readonly Element[],
): () => void {
  const entete = el("h2", null, titre);
  const croix = bouton("×", "feuille-fermer", () => fermer());
  croix.setAttribute("aria-label", "Fermer");
  const boite = el(
    "div",
    "feuille-bas",
    el(
      "div",
      "feuille-tete",
      el("div", null, entete, sousTitre ? el("p", null, ...faits(sousTitre)) : null),
      croix,
    ),
    blocEnvoi(el("div", "feuille-corps", ...corps), el("div", "feuille-pied", ...actions)),
  );
  const fermer = outils().ouvrirModale(el("div", "feuille-voile"), boite, entete, { sortie: SORTIE });
  return fermer;
}
