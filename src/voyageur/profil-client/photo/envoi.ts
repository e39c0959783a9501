import { outils } from "../../../commun/coque.ts";
import { el } from "../../../commun/elements.ts";
import { surBlanc } from "../../../commun/images.ts";
import { TYPES_PHOTO } from "../../../commun/photos.ts";
import type { ReponseApi } from "../../../commun/serveur/reponse.ts";
import { type Face, source } from "./source.ts";

const QUALITE = 0.88;

/** Camera or gallery, then the phone's own picker; nothing is called when the traveller changes their mind. */
export function choisirFichier(suite: (fichier: File) => void, face: Face): void {
  source(face, (capture) => {
    const champ = el("input");
    champ.type = "file";
    champ.accept = TYPES_PHOTO.join(",");
    if (capture) champ.setAttribute("capture", capture);
    champ.addEventListener("change", () => {
      const [fichier] = champ.files ?? [];
      if (fichier) suite(fichier);
    });
    champ.click();
  });
}

async function reduire(fichier: File, cote: number): Promise<Blob> {
  if (!TYPES_PHOTO.includes(fichier.type)) throw new Error("Choisissez une photo (JPEG, PNG ou WebP).");
  const surface = await surBlanc(fichier, cote);
  return new Promise((fait, rate) => {
    surface.toBlob(
      (image) => (image ? fait(image) : rate(new Error("Image illisible."))),
      "image/jpeg",
      QUALITE,
    );
  });
}

/** The phone reduces the picture before it leaves: uploads cost the traveller money. */
export async function envoyer(
  nature: "photo" | "recto" | "verso",
  fichier: File,
  cote: number,
): Promise<ReponseApi> {
  const image = await reduire(fichier, cote);
  return outils().envoyerFichier(`clients/moi/fichiers/${nature}`, image);
}
