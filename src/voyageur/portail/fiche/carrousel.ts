import { borner } from "../../../commun/bornes.ts";
import { bouton, el, photo } from "../../../commun/elements.ts";
import { surServeur } from "../../../commun/images.ts";
import type { PhotoEtablissement } from "../../../commun/serveur/fiche.ts";
import { EtatVisite, estCopie, vivant } from "../../../commun/vivant.ts";
import { ic } from "../dessin/icones.ts";
import { visionneuse } from "../galerie/visionneuse.ts";
import { fleches, suivrePiste, suivrePoint } from "./piste.ts";

/** Position of the photo shown, which a refresh keeps. */
const VUE = new EtatVisite(() => ({ rang: 0 }));

/** Number of photos loaded at once. The others load when they come near the screen. */
const IMMEDIATES = 2;

function diapositives(photos: PhotoEtablissement[]): HTMLElement[] {
  return photos.map((image, rang) => {
    const diapositive = bouton("", "qp-car-photo", () => visionneuse(photos, rang));
    diapositive.setAttribute("aria-label", `Photo ${rang + 1} sur ${photos.length} : agrandir`);
    const dessin = photo(surServeur(image.url));
    dessin.alt = image.titre;
    if (rang < IMMEDIATES) dessin.loading = "eager";
    diapositive.append(dessin);
    return diapositive;
  });
}

/** Replaces the picture of an establishment's page by a carousel of its photos. */
export function carrouselPhotos(figure: HTMLElement, photos: PhotoEtablissement[]): void {
  const vue = VUE.de(figure);
  figure.querySelector(":scope > img")?.remove();
  figure.classList.add("qp-car");
  figure.classList.remove("illustration");

  const rangee = el("div", "qp-car-piste");
  rangee.setAttribute("role", "group");
  rangee.setAttribute("aria-roledescription", "carrousel");
  rangee.append(...diapositives(photos));
  const compteur = el("div", "qp-car-compte");
  const position = el("span");
  compteur.append(ic("photo", 14), position);
  const points = el("div", "qp-car-points", ...photos.map(() => el("i")));
  const derniere = photos.length - 1;
  const deplacer = (pas: number) => piste.aller(Math.min(derniere, Math.max(0, piste.courante() + pas)));
  const [avant, apres] = fleches(
    () => deplacer(-1),
    () => deplacer(1),
  );

  const accorder = (rang: number) => {
    vue.rang = rang;
    const texte = vivant(position) ?? position;
    texte.textContent = `${rang + 1} / ${photos.length}`;
    suivrePoint(vivant(points) ?? points, rang);
    borner(vivant(avant) ?? avant, vivant(apres) ?? apres, rang === 0, rang === derniere);
  };
  const piste = suivrePiste(rangee, accorder);
  figure.prepend(rangee);
  figure.append(avant, apres, points, compteur);
  accorder(estCopie(figure) ? vue.rang : 0);
}
