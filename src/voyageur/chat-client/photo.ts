import { outils } from "../../commun/coque.ts";
import { bouton, el } from "../../commun/elements.ts";

/** Longest side of a stored photo, in px. */
const COTE = 1024;
const QUALITE = 0.72;
const DESCRIPTION = "Image envoyée";

/** Returns a smaller photo as a JPEG data address. Throws an error whose message can be shown to the traveller. */
export async function imageReduite(fichier: File): Promise<string> {
  if (!fichier.type.startsWith("image/")) throw new Error("Choisissez une image.");
  try {
    return (await outils().surBlanc(fichier, COTE)).toDataURL("image/jpeg", QUALITE);
  } catch {
    throw new Error("Image illisible.");
  }
}

function agrandir(adresse: string): void {
  const image = el("img");
  image.alt = DESCRIPTION;
  image.src = adresse;
  const boite = el("div", "qk-image-seule", image);
  const fermer = outils().ouvrirModale(el("div", "qk-voile-image"), boite, image);
  boite.addEventListener("click", () => fermer());
}

/** Photo inside a message. A tap shows it alone, on the whole screen. */
export function vignette(adresse: string): HTMLElement {
  const image = el("img");
  image.alt = DESCRIPTION;
  image.src = adresse;
  const element = bouton("", "qk-image", () => agrandir(adresse));
  element.append(image);
  return element;
}
