import { racineServeur } from "./configuration.ts";

/** Pictures that come from outside: shown as a background, or reduced on the phone before they leave it. */

/** The address of a file that the server names by its path; nothing where the application has no server. */
export function surServeur(chemin: string | null | undefined): string {
  const racine = racineServeur();
  return racine && chemin ? racine + chemin : "";
}

/** A picture that the server answers with: a data address, or one of its own. Anything else is no picture. */
export function imageRecue(valeur: unknown): string {
  if (typeof valeur !== "string") return "";
  const racine = racineServeur();
  return /^data:image\//.test(valeur) || (racine && valeur.startsWith(racine)) ? valeur : "";
}

/** An address as the value of `background-image`: quoted, so that nothing in it can end it. */
export function fondImage(adresse: string): string {
  return adresse ? `url("${adresse.replace(/["\\\n\r\f]/g, (signe) => encodeURIComponent(signe))}")` : "";
}

/** A file as a data address. */
export function lireFichier(fichier: Blob): Promise<string> {
  return new Promise((fait, rate) => {
    const lecteur = new FileReader();
    lecteur.onload = () => fait(String(lecteur.result));
    lecteur.onerror = () => rate(new Error("Impossible de lire ce fichier."));
    lecteur.readAsDataURL(fichier);
  });
}

/** The picture at an address, once it is there; rejects with the message when it is none, or a damaged one. */
export function chargerImage(adresse: string, message: string): Promise<HTMLImageElement> {
  return new Promise((fait, rate) => {
    const image = new Image();
    image.onload = () => fait(image);
    image.onerror = () => rate(new Error(message));
    image.src = adresse;
  });
}

/**
 * Draws a picture on white, its longer side at most `cote` pixels (never enlarged). The page's policy admits data
 * addresses only, so the file is read as one.
 */
export async function surBlanc(
  fichier: Blob,
  cote: number,
  illisible = "Image illisible : choisissez une photo JPEG, PNG ou WebP.",
): Promise<HTMLCanvasElement> {
  const image = await chargerImage(await lireFichier(fichier), illisible);
  if (image.naturalWidth === 0) throw new Error(illisible);
  const rapport = Math.min(1, cote / Math.max(image.naturalWidth, image.naturalHeight));
  const surface = document.createElement("canvas");
  surface.width = Math.max(1, Math.round(image.naturalWidth * rapport));
  surface.height = Math.max(1, Math.round(image.naturalHeight * rapport));
  const dessin = surface.getContext("2d");
  if (!dessin) throw new Error(illisible);
  dessin.fillStyle = "#fff";
  dessin.fillRect(0, 0, surface.width, surface.height);
  dessin.drawImage(image, 0, 0, surface.width, surface.height);
  return surface;
}
