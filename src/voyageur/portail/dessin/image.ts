import { el, photo } from "../../../commun/elements.ts";
import { surServeur } from "../../../commun/images.ts";
import type { PhotoPortail } from "../../../commun/serveur/portail.ts";
import { ic } from "./icones.ts";
import { joli } from "./texte.ts";

type Taille = "miniature" | "moyenne" | "grande";

/** Frame with the picture in the size asked for, or in the next best. Without a picture, it has the class "vide". */
export function imageFond(
  image: Partial<PhotoPortail> | null | undefined,
  taille: Taille,
  classe: string,
): HTMLElement {
  const cadre = el("div", `qp-media ${classe}`);
  const adresse = surServeur(image?.[taille] || image?.moyenne || image?.miniature || image?.url);
  if (!adresse) {
    cadre.classList.add("vide");
    return cadre;
  }
  const dessin = photo(adresse);
  dessin.alt = image?.legende || image?.titre || "";
  dessin.addEventListener("load", () => cadre.classList.add("charge"), { once: true });
  cadre.append(dessin);
  return cadre;
}

/** Fills a frame without a photo with the name of the establishment or room, never with the photo of another place. */
function monogramme(nom: string, cadre: HTMLElement): void {
  const bloc = el(
    "div",
    "qp-monogramme",
    ic("lit", 44),
    el("b", null, joli(nom)),
    el("span", null, "Photos bientôt disponibles"),
  );
  cadre.classList.remove("vide");
  cadre.append(bloc);
}

/** Frame of an establishment or a room, with its photo, or else its name. */
export function cadrePhoto(image: Partial<PhotoPortail>, nom: string, classe: string): HTMLElement {
  const cadre = imageFond(image, "moyenne", classe);
  if (cadre.classList.contains("vide")) monogramme(nom, cadre);
  return cadre;
}
