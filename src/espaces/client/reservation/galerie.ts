import { bouton, el } from "../../../commun/elements.ts";
import type { PhotoChambre } from "../demo-client/publie.ts";

/** Photos of a room type, one at a time. After the last one comes the first. */
export function galerieChambre(type: string, photos: readonly PhotoChambre[]): HTMLElement {
  let courante = 0;
  const image = el("img", "rs-galerie-image");
  const legende = el("figcaption", "rs-galerie-legende");
  const compteur = el("span", "rs-galerie-compteur");
  compteur.id = "rs-galerie-compteur";
  compteur.ariaLive = "polite";
  const vignettes = photos.map(({ src, legende: sujet }, rang) => {
    const vignette = bouton("", "rs-galerie-vignette", () => montrer(rang));
    vignette.ariaLabel = `Photo ${rang + 1} : ${sujet}`;
    const apercu = el("img");
    apercu.alt = "";
    apercu.src = src;
    vignette.append(apercu);
    return vignette;
  });
  const montrer = (rang: number) => {
    courante = (rang + photos.length) % photos.length;
    const photo = photos[courante];
    if (!photo) return;
    image.src = photo.src;
    image.alt = `Chambre ${type} : ${photo.legende}`;
    legende.textContent = photo.legende;
    compteur.textContent = `${courante + 1} / ${photos.length}`;
    for (const [autre, vignette] of vignettes.entries()) {
      vignette.classList.toggle("actif", autre === courante);
      vignette.setAttribute("aria-current", String(autre === courante));
    }
  };
  const fleche = (signe: string, sens: "prec" | "suiv", libelle: string, delta: number) => {
    const element = bouton(signe, `rs-galerie-fleche ${sens}`, () => montrer(courante + delta));
    element.id = `rs-galerie-${sens}`;
    element.ariaLabel = libelle;
    element.hidden = photos.length < 2;
    return element;
  };
  const rangee = el("div", "rs-galerie-vignettes", ...vignettes);
  rangee.setAttribute("role", "group");
  rangee.ariaLabel = `Photos de la chambre ${type}`;
  montrer(0);
  const galerie = el(
    "div",
    "rs-galerie",
    el(
      "figure",
      "rs-galerie-vue",
      image,
      legende,
      fleche("‹", "prec", "Photo précédente", -1),
      fleche("›", "suiv", "Photo suivante", 1),
      compteur,
    ),
    rangee,
  );
  galerie.id = "rs-galerie";
  return galerie;
}
