import { bouton, el } from "../../../commun/elements.ts";
import { icone } from "../icones.ts";

export type Face = "user" | "environment";

/** Asks where the picture comes from: hands over the camera's face, or null for the gallery. */
export function source(face: Face | undefined, suite: (capture: string | null) => void): void {
  const avant = document.activeElement;
  const voile = el("div", "feuille-voile");
  const feuille = el("div", "feuille-bas");
  feuille.setAttribute("role", "dialog");
  feuille.setAttribute("aria-modal", "true");
  const titre = el("h2", null, "Ajouter une image");
  titre.id = "source-titre";
  feuille.setAttribute("aria-labelledby", titre.id);
  const fermer = () => {
    voile.remove();
    if (avant instanceof HTMLElement && avant.isConnected) avant.focus({ preventScroll: true });
  };
  const choix = (texte: string, dessin: "photo" | "id", origine: string, capture: string | null) => {
    const element = bouton("", "feuille-choix", () => {
      fermer();
      suite(capture);
    });
    element.dataset.source = origine;
    element.append(icone(dessin, 22), el("span", null, texte));
    return element;
  };
  const camera = choix("Prendre une photo", "photo", "camera", face ?? "environment");
  feuille.append(
    titre,
    camera,
    choix("Choisir dans la galerie", "id", "galerie", null),
    bouton("Annuler", "demarrage-bouton secondaire", fermer),
  );
  voile.append(feuille);
  voile.addEventListener("click", ({ target }) => {
    if (target === voile) fermer();
  });
  document.body.append(voile);
  camera.focus();
}
