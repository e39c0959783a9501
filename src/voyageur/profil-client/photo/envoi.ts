import { outils } from "../../../commun/coque.ts";
import { el } from "../../../commun/elements.ts";
import { EtatCompte } from "../../../commun/etat-compte.ts";
import { TYPES_PHOTO } from "../../../commun/photos.ts";
import type { ReponseApi } from "../../../commun/serveur/reponse.ts";
import { type Face, source } from "./source.ts";

const QUALITE = 0.88;

/** Asks for the camera or the gallery, then for a picture. `suite` isn't called if the traveller cancels. */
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
  const surface = await outils().surBlanc(fichier, cote);
  return new Promise((fait, rate) => {
    surface.toBlob(
      (image) => (image ? fait(image) : rate(new Error("Image illisible."))),
      "image/jpeg",
      QUALITE,
    );
  });
}

/** Returns an error's message. Empty: it isn't written for the traveller. */
const phraseErreur = (erreur: unknown): string =>
  erreur instanceof Error && !(erreur instanceof TypeError) ? erreur.message : "";

type Nature = "photo" | "recto" | "verso";

/** Pictures being sent, by kind. `element`: the element that shows the sending, on the page drawn last. */
const EN_ROUTE = new EtatCompte(() => new Map<Nature, { reponse: Promise<ReponseApi>; element?: Element }>());

export const enRoute = (nature: Nature): boolean => EN_ROUTE.courant.has(nature);

/**
 * Makes the picture smaller, then sends it: travellers pay for the data that they send. A picture that can't be read or
 * sent counts as refused.
 */
export function envoyer(nature: Nature, fichier: File, cote: number): void {
  const reponse = reduire(fichier, cote)
    .then((image) => outils().envoyerFichier(`clients/moi/fichiers/${nature}`, image))
    .catch((erreur: unknown) => ({ success: false, message: phraseErreur(erreur) }));
  EN_ROUTE.courant.set(nature, { reponse });
}

/**
 * Shows on `element` that a picture is being sent, then gives the answer to `conclure`. If the page has been drawn
 * again meanwhile, only the `conclure` of the new page is called.
 */
export async function suivre(
  nature: Nature,
  element: Element,
  conclure: (reponse: ReponseApi) => void,
): Promise<void> {
  const envois = EN_ROUTE.courant;
  const envoi = envois.get(nature);
  if (!envoi) return;
  envoi.element = element;
  element.classList.add("envoi");
  const reponse = await envoi.reponse;
  element.classList.remove("envoi");
  if (envoi.element !== element) return;
  envois.delete(nature);
  conclure(reponse);
}
