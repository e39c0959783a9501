import { bouton, el } from "../../../commun/elements.ts";
import { fondImage, imageRecue } from "../../../commun/images.ts";
import { objet } from "../../../commun/lecture.ts";
import { insister } from "../../../commun/reprise.ts";
import { lirePiece, type PieceIdentite } from "../../../commun/serveur/profil.ts";
import { icone } from "../icones.ts";
import { choisirFichier, enRoute, envoyer, suivre } from "../photo/envoi.ts";
import type { Avis } from "./avis.ts";

const COTE = 1800;
const REFUSEE = "Image non enregistrée.";

export type Face = "recto" | "verso";
const NOMS: Record<Face, string> = { recto: "Recto", verso: "Verso" };

/** Content of the button: the picture kept by the server, or a "+" to add one. */
function vue(face: Face, presente: boolean): HTMLElement {
  const element = el("span", "pc-vue");
  if (!presente) {
    element.append(icone("plus", 24));
    return element;
  }
  const coche = el("i", "pc-coche", "✓");
  coche.setAttribute("aria-hidden", "true");
  element.append(coche);
  void insister(`clients/moi/fichiers/${face}`, () => element.isConnected).then((reponse) => {
    // Without the picture, the button still works: a tap replaces it.
    if (reponse?.success) element.style.backgroundImage = fondImage(imageRecue(objet(reponse.data).image));
  });
  return element;
}

/**
 * Button that adds or replaces one side of the identity document. Once a picture is saved, `enregistree` gets the
 * document, and the button is drawn again.
 */
export function tuileFace(
  face: Face,
  presente: boolean,
  avis: Avis,
  enregistree: (piece: PieceIdentite) => void,
): HTMLElement {
  const { avertir, manquer } = avis;
  const element = bouton("", presente ? "pc-face remplie" : "pc-face");
  element.id = `pc-face-${face}`;
  const libelle = el("span", null, presente ? `${NOMS[face]} · remplacer` : `Ajouter le ${face}`);
  const nom = el("span", null, `${NOMS[face]} · `);
  nom.hidden = true;
  element.append(vue(face, presente), nom, libelle);
  // `texte` doesn't name the side ("Recto"): show `nom` before it.
  const dire = (texte: string) => {
    nom.hidden = false;
    libelle.textContent = texte;
  };
  const montrerEnvoi = () => {
    dire("Envoi…");
    void suivre(face, element, ({ success, data, message }) => {
      const piece = lirePiece(objet(objet(data).profil).piece);
      if (!success || !piece) {
        dire("Réessayer");
        return manquer(`${NOMS[face]} non enregistré`, message, REFUSEE);
      }
      avertir(`${NOMS[face]} enregistré.`);
      enregistree(piece);
      // Leaves the form beside it as it is: the number may not be saved yet.
      element.replaceWith(tuileFace(face, piece[face], avis, enregistree));
    });
  };
  if (enRoute(face)) montrerEnvoi();
  element.addEventListener("click", () => {
    if (enRoute(face)) return;
    choisirFichier((fichier) => {
      envoyer(face, fichier, COTE);
      montrerEnvoi();
    }, "environment");
  });
  return element;
}
