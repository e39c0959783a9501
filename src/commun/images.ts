import { racineServeur } from "./configuration.ts";

/** Helpers for pictures that come from the server or from the phone. */

/** Full address of a file on the server, from its path; empty: there is no path, or no server is set. */
export function surServeur(chemin: string | null | undefined): string {
  const racine = racineServeur();
  return racine && chemin ? racine + chemin : "";
}

/**
 * Returns the address of a picture that the server sent. Empty: `valeur` is neither a data address nor an address of
 * this server.
 */
export function imageRecue(valeur: unknown): string {
  if (typeof valeur !== "string") return "";
  const racine = racineServeur();
  return /^data:image\//.test(valeur) || (racine && valeur.startsWith(racine)) ? valeur : "";
}

/** Writes an address as a value of `background-image`, quoted so that nothing in it can end the value. */
export function fondImage(adresse: string): string {
  return adresse ? `url("${adresse.replace(/["\\\n\r\f]/g, (signe) => encodeURIComponent(signe))}")` : "";
}

/** Reads a file and returns it as a data address. */
export function lireFichier(fichier: Blob): Promise<string> {
  return new Promise((fait, rate) => {
    const lecteur = new FileReader();
    lecteur.onload = () => fait(String(lecteur.result));
    lecteur.onerror = () => rate(new Error("Impossible de lire ce fichier."));
    lecteur.readAsDataURL(fichier);
  });
}

/** Loads a picture. Rejects with `message` if the address holds no picture, or a damaged one. */
export function chargerImage(adresse: string, message: string): Promise<HTMLImageElement> {
  return new Promise((fait, rate) => {
    const image = new Image();
    image.onload = () => fait(image);
    image.onerror = () => rate(new Error(message));
    image.src = adresse;
  });
}

/**
 * Draws a picture on white, reduced so that its longer side has at most `cote` pixels. The file is read as a data
 * address: the page's security policy forbids `blob:` addresses.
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
