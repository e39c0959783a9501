import { outils } from "../../../commun/coque.ts";
import { bouton, el } from "../../../commun/elements.ts";
import { icone } from "../icones.ts";

export type Face = "user" | "environment";

/**
 * Asks in a window whether to use the camera or the gallery. `suite` gets the side of the camera; null: the gallery.
 */
export function source(face: Face | undefined, suite: (capture: string | null) => void): void {
  const feuille = el("div", "feuille-bas");
  const titre = el("h2", null, "Ajouter une image");
  const choix = (texte: string, dessin: "photo" | "id", origine: string, capture: string | null) => {
    const element = bouton("", "feuille-choix", () => {
      fermer();
      suite(capture);
    });
    element.dataset.source = origine;
    element.append(icone(dessin, 22), el("span", null, texte));
    return element;
  };
  const tete = el("div", "feuille-tete", titre);
  const corps = el(
    "div",
    "feuille-corps",
    choix("Prendre une photo", "photo", "camera", face ?? "environment"),
    choix("Choisir dans la galerie", "id", "galerie", null),
  );
  const pied = el(
    "div",
    "feuille-pied",
    bouton("Annuler", "demarrage-bouton secondaire", () => fermer()),
  );
  feuille.append(tete, corps, pied);
  const fermer = outils().ouvrirModale(el("div", "feuille-voile"), feuille, titre, { survivre: true });
}
