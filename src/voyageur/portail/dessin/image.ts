import { el, photo } from "../../../commun/elements.ts";
import { surServeur } from "../../../commun/images.ts";
import type { PhotoPortail } from "../../../commun/serveur/portail.ts";
import { ic } from "./icones.ts";
import { joli } from "./texte.ts";

type Taille = "miniature" | "moyenne" | "grande";

/** A frame that holds the picture in the rendition asked for, or in the next best; "vide" without any. */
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

/** What stands for a missing photo of an establishment or a room: never the photo of another place. */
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

/** The frame of an establishment or a room: its photo, else its monogram. */
export function cadrePhoto(image: Partial<PhotoPortail>, nom: string, classe: string): HTMLElement {
  const cadre = imageFond(image, "moyenne", classe);
  if (cadre.classList.contains("vide")) monogramme(nom, cadre);
  return cadre;
}
