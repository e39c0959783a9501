import { bouton, el } from "../../commun/elements.ts";
import { ouvrirModale } from "../../commun/modale.ts";

/** The longer side of a stored photo, at most. */
const COTE = 1024;
const QUALITE = 0.72;
const DESCRIPTION = "Image envoyée";

function lireFichier(fichier: File): Promise<string> {
  return new Promise((accepter, refuser) => {
    const lecteur = new FileReader();
    lecteur.addEventListener("load", () => accepter(String(lecteur.result)));
    lecteur.addEventListener("error", refuser);
    lecteur.readAsDataURL(fichier);
  });
}

function decoder(adresse: string): Promise<HTMLImageElement> {
  return new Promise((accepter, refuser) => {
    const image = new Image();
    image.addEventListener("load", () => accepter(image));
    image.addEventListener("error", refuser);
    image.src = adresse;
  });
}

function reduire(image: HTMLImageElement): string {
  const { naturalWidth: largeur, naturalHeight: hauteur } = image;
  const echelle = Math.min(1, COTE / Math.max(largeur, hauteur));
  const surface = el("canvas");
  surface.width = Math.max(1, Math.round(largeur * echelle));
  surface.height = Math.max(1, Math.round(hauteur * echelle));
  const dessin = surface.getContext("2d");
  if (!dessin || largeur === 0) throw new Error("Rien à dessiner.");
  dessin.fillStyle = "#fff";
  dessin.fillRect(0, 0, surface.width, surface.height);
  dessin.drawImage(image, 0, 0, surface.width, surface.height);
  return surface.toDataURL("image/jpeg", QUALITE);
}

/** A photo small enough to be kept, as a JPEG data address. It fails with a sentence for the traveller. */
export async function imageReduite(fichier: File): Promise<string> {
  if (!fichier.type.startsWith("image/")) throw new Error("Choisissez une image.");
  try {
    return reduire(await decoder(await lireFichier(fichier)));
  } catch {
    throw new Error("Image illisible.");
  }
}

function agrandir(adresse: string): void {
  const image = el("img");
  image.alt = DESCRIPTION;
  image.src = adresse;
  const boite = el("div", "qk-image-seule");
  boite.append(image);
  const fermer = ouvrirModale(el("div", "qk-voile-image"), boite, image);
  boite.addEventListener("click", fermer);
}

/** A photo inside a message; a tap shows it alone. */
export function vignette(adresse: string): HTMLElement {
  const image = el("img");
  image.alt = DESCRIPTION;
  image.src = adresse;
  const element = bouton("", "qk-image", () => agrandir(adresse));
  element.append(image);
  return element;
}
