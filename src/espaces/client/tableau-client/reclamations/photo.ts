import { bouton, el } from "../../../../commun/elements.ts";
import { alerteErreur } from "../../../../commun/formulaires/champ.ts";
import { attendreLectures, type Lectures, lireSeulePhoto } from "../../../../commun/formulaires/lectures.ts";
import { type PhotoJointe, TYPES_PHOTO } from "../../../../commun/photos.ts";
import type {} from "../../../../voyageur/profil-client/publie.ts";

const id = (partie: string) => `client-reclamation-${partie}`;

/** Field for the only photo of a claim. When a new photo is refused, the one before it stays. */
export function champPhoto(): {
  noeuds: HTMLElement[];
  photo: () => PhotoJointe | null;
  retirer: () => void;
  quandLue: Lectures["quandLues"];
} {
  let photo: PhotoJointe | null = null;

  const champ = el("input", "masque-visuel");
  champ.id = id("photo-fichier");
  champ.type = "file";
  champ.accept = TYPES_PHOTO.join(",");
  champ.tabIndex = -1;
  champ.setAttribute("aria-hidden", "true");
  const { ligne: erreur, signaler } = alerteErreur(id("photo-erreur"));
  const apercu = el("div", "tb-client-rec-photo");
  apercu.id = id("apercu");

  const ouvrir = bouton("", "bouton secondaire", () => {
    const source = window.QUORVEL_PHOTO?.source;
    if (!source) return champ.click();
    source("environment", (capture) => {
      if (capture) champ.setAttribute("capture", capture);
      else champ.removeAttribute("capture");
      champ.click();
    });
  });
  ouvrir.id = id("photo");

  const joindre = (jointe: PhotoJointe | null) => {
    photo = jointe;
    ouvrir.textContent = photo ? "Remplacer la photo" : "Ajouter une photo (facultatif)";
    if (!photo) return apercu.replaceChildren();
    const image = el("img");
    image.src = photo.donnees;
    image.alt = `Photo jointe : ${photo.nom}`;
    const enlever = bouton("Retirer la photo", "bouton secondaire", () => {
      retirer();
      ouvrir.focus();
    });
    enlever.id = id("photo-retirer");
    apercu.replaceChildren(image, enlever);
  };
  const { suivre, quandLues } = attendreLectures(apercu);
  const { choisir, oublier } = lireSeulePhoto(suivre, signaler, joindre);
  const retirer = () => {
    oublier();
    signaler(null);
    joindre(null);
  };

  champ.addEventListener("change", () => {
    const [fichier] = champ.files ?? [];
    // Without this, choosing the same file again would send no event.
    champ.value = "";
    if (fichier) choisir(fichier);
  });
  retirer();
  return { noeuds: [champ, ouvrir, erreur, apercu], photo: () => photo, retirer, quandLue: quandLues };
}
