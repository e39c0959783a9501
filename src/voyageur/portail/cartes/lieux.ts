import { el, faits, lien } from "../../../commun/elements.ts";
import type { DestinationPortail, ExperiencePortail, LieuPortail } from "../../../commun/serveur/portail.ts";
import { ligne, puce } from "../dessin/blocs.ts";
import { imageFond } from "../dessin/image.ts";
import { pluriel } from "../dessin/texte.ts";
import { adressePage } from "./adresses.ts";

export function carteDestination(ville: DestinationPortail): HTMLAnchorElement {
  const carte = lien(adressePage("ville", ville.slug), "qp-destination");
  const texte = el("div", "qp-destination-texte");
  const region = ville.region || ville.pays;
  if (region) texte.append(puce("pin", region, "qp-verre"));
  texte.append(el("h3", null, ville.nom));
  const comptes = [
    ville.nombre_etablissements ? pluriel(ville.nombre_etablissements, "hébergement") : "",
    ville.nombre_lieux ? `${pluriel(ville.nombre_lieux, "lieu")} à voir` : "",
  ].filter(Boolean);
  if (comptes.length > 0) texte.append(el("p", null, ...faits(comptes.join(" · "))));
  carte.append(imageFond(ville.couverture, "moyenne", "qp-destination-media"), texte);
  return carte;
}

/** The card of a place to visit, or of a country. */
export function carteLieu(lieu: LieuPortail): HTMLAnchorElement {
  const cle = lieu.element === "pays" ? lieu.code : lieu.slug;
  const carte = lien(
    adressePage(lieu.element, cle),
    "qp-lieu-carte",
    imageFond(lieu.couverture, "moyenne", "qp-lieu-media"),
  );
  if (lieu.categorie) carte.append(puce(null, lieu.categorie, "qp-verre qp-coin-haut"));
  const texte = el("div", "qp-lieu-texte", el("h3", null, lieu.nom));
  if (lieu.ville?.nom) texte.append(ligne("qp-lieu", "pin", 13, lieu.ville.nom));
  carte.append(texte);
  return carte;
}

export function carteExperience(experience: ExperiencePortail): HTMLAnchorElement {
  const carte = lien(adressePage("service", experience.slug), "qp-experience");
  const corps = el("div", "qp-experience-corps");
  const situation = el("div", "qp-ligne");
  if (experience.categorie) situation.append(el("span", "qp-etiquette", experience.categorie));
  if (experience.ville?.nom) situation.append(el("span", "qp-gris", experience.ville.nom));
  if (situation.firstChild) corps.append(situation);
  corps.append(el("h3", null, experience.nom));
  if (experience.resume) corps.append(el("p", "qp-resume-court", experience.resume));
  carte.append(imageFond(experience.couverture, "moyenne", "qp-experience-media"), corps);
  return carte;
}
