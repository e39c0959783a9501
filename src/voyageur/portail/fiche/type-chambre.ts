import { outils } from "../../../commun/coque.ts";
import { bouton, el, lien } from "../../../commun/elements.ts";
import { fondImage, surServeur } from "../../../commun/images.ts";
import type { FicheEtablissement, TypeChambreCatalogue } from "../../../commun/serveur/fiche.ts";
import { compte } from "../../../commun/typographie.ts";
import { blocNote, puce } from "../dessin/blocs.ts";
import { ic } from "../dessin/icones.ts";
import { joli, nomChambre, prix } from "../dessin/texte.ts";
import { visionneuse } from "../galerie/visionneuse.ts";
import { equipement } from "./equipements.ts";
import { fleches, suivrePiste, suivrePoint } from "./piste.ts";

export const deCeType = ({ nombre_chambres: nombre }: TypeChambreCatalogue): string =>
  nombre ? `${compte(nombre, "chambre")} de ce type` : "";

function photos({ photos: images }: TypeChambreCatalogue): HTMLElement {
  const cadre = el("div", "qp-type-photos");
  const rangee = el("div", "qp-car-piste");
  cadre.append(rangee);
  if (images.length === 0) {
    const vide = el("div", "qp-type-photo vide", ic("lit", 34));
    rangee.append(vide);
    return cadre;
  }
  rangee.append(
    ...images.map((image, rang) => {
      const tuile = bouton("", "qp-type-photo", () => visionneuse(images, rang));
      tuile.setAttribute("aria-label", `Photo ${rang + 1} sur ${images.length} : agrandir`);
      tuile.style.backgroundImage = fondImage(surServeur(image.url));
      return tuile;
    }),
  );
  if (images.length === 1) return cadre;

  const compteur = el("div", "qp-car-compte");
  const points = el(
    "div",
    "qp-car-points",
    ...images.map((_, rang) => {
      const point = bouton("", "", () => piste.aller(rang));
      point.ariaLabel = `Photo ${rang + 1}`;
      return point;
    }),
  );
  const accorder = (rang: number) => {
    compteur.textContent = `${rang + 1} / ${images.length}`;
    suivrePoint(points, rang);
  };
  const piste = suivrePiste(rangee, accorder);
  // The arrows go round: after the last photo comes the first.
  const tourner = (pas: number) => piste.aller((piste.courante() + pas + images.length) % images.length);
  cadre.append(
    ...fleches(
      () => tourner(-1),
      () => tourner(1),
    ),
    points,
    compteur,
  );
  accorder(0);
  return cadre;
}

function tarifs({ tarifs: { nuit, passage, sejour } }: TypeChambreCatalogue): HTMLElement | null {
  const bloc = el("div", "qp-tarifs");
  for (const [libelle, somme] of [
    ["Nuit", nuit],
    ["Passage", passage],
    ["Séjour", sejour],
  ] as const) {
    if (!somme) continue;
    const tarif = el("span");
    const valeur = el("b", null, prix(somme), " ", el("span", null, "FCFA"));
    tarif.append(el("small", null, libelle), " ", valeur);
    bloc.append(tarif);
  }
  return bloc.firstChild && bloc;
}

/** Opens a window with the details of a room type, over its establishment's page. */
export function ficheType(type: TypeChambreCatalogue, fiche: FicheEtablissement, adresse: string): void {
  const panneau = el("div", "feuille-bas qp-type");
  const fermeture = bouton("", "qp-type-fermer", () => fermer());
  fermeture.setAttribute("aria-label", "Fermer");
  fermeture.append(ic("croix", 20));

  const titre = el("h2", null, nomChambre(type.nom));
  const corps = el(
    "div",
    "feuille-corps qp-type-corps",
    titre,
    el("p", null, [joli(fiche.nom), deCeType(type)].filter(Boolean).join(" · ")),
  );
  // Lets this text take the focus, so that the arrow keys can scroll it: it holds no button or link.
  corps.tabIndex = 0;
  const carac = el("div", "qc-puces");
  if (type.capacite) carac.append(puce("personnes", `${type.capacite} pers. max`));
  if (type.surface) carac.append(puce("surface", type.surface));
  if (carac.firstChild) corps.append(carac);
  if (type.equipements.length > 0) {
    const liste = el(
      "div",
      "qc-puces",
      ...type.equipements.map((libelle) => equipement(libelle, 15, "qp-type-equipement")),
    );
    corps.append(el("h3", null, "Équipements"), liste);
  }
  const prixOfferts = tarifs(type);
  if (prixOfferts) corps.append(el("h3", null, "Tarifs"), prixOfferts);
  if (fiche.avis) corps.append(blocNote(fiche.avis, true));

  const pied = el("div", "feuille-pied qp-type-pied");
  const reserver = lien(adresse, "demarrage-bouton principal", "Réserver cette chambre");
  reserver.addEventListener("click", () => fermer());
  pied.append(
    bouton("Fermer", "demarrage-bouton secondaire", () => fermer()),
    reserver,
  );
  const haut = el("div", "qp-type-haut", fermeture, photos(type));
  panneau.append(haut, corps, pied);
  const fermer = outils().ouvrirModale(el("div", "feuille-voile"), panneau, titre);
}
