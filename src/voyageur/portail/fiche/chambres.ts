import { adresseReserver } from "../../../commun/adresse.ts";
import { bouton, el, lien, preciser } from "../../../commun/elements.ts";
import type { FicheEtablissement, TypeChambreCatalogue } from "../../../commun/serveur/fiche.ts";
import { compte } from "../../../commun/typographie.ts";
import { contenuChambre } from "../cartes/chambre.ts";
import { nomChambre } from "../dessin/texte.ts";
import { deCeType, ficheType } from "./type-chambre.ts";

/** Returns "1 type de chambre" or "3 types de chambres". */
export const typesDeChambres = (nombre: number): string =>
  `${compte(nombre, "type")} de ${nombre > 1 ? "chambres" : "chambre"}`;

/** Card of a room type. A tap opens its details; its button "Réserver" leads straight to the booking. */
function carte(type: TypeChambreCatalogue, fiche: FicheEtablissement): HTMLElement {
  const adresse = adresseReserver(fiche.code, type.nom);
  const { passage, sejour } = type.tarifs;
  const autresTarifs: [string, number][] = [];
  if (passage) autresTarifs.push(["Passage", passage]);
  if (sejour) autresTarifs.push(["Séjour", sejour]);
  const ouvrir = bouton(nomChambre(type.nom), "ouvre-carte", () => ficheType(type, fiche, adresse));
  ouvrir.ariaHasPopup = "dialog";
  const contenu = contenuChambre(
    {
      nom: type.nom,
      photos: type.photos,
      avis: fiche.avis,
      capacite: type.capacite,
      surface: type.surface,
      equipements: type.equipements.map((libelle) => ({ libelle })),
      prix_nuit: type.tarifs.nuit,
      etablissement: { code: fiche.code, nom: fiche.nom },
    },
    ouvrir,
    {
      sousTitre: deCeType(type),
      autresTarifs,
      bouton: preciser(lien(adresse, "qp-bouton-mini qp-reserver-type", "Réserver"), type.nom),
    },
  );
  return el("div", "carte-ouvrante qp-chambre qp-chambre-consulter", ...contenu);
}

/** The section "Nos chambres" of an establishment's page. */
export function chambresFiche(fiche: FicheEtablissement): HTMLElement {
  const section = el("section", "qp-section qp-fiche-chambres");
  const aide = fiche.carte_visite ? "touchez une chambre pour la découvrir" : "faites défiler pour comparer";
  const tete = el(
    "header",
    "qp-section-tete",
    el("h2", "qp-section-titre", "Nos chambres"),
    el("p", "qp-section-texte qp-aide", `${typesDeChambres(fiche.types_chambre.length)} · ${aide}`),
  );
  const rangee = el(
    "div",
    "qp-carrousel qp-type-type_chambre",
    ...fiche.types_chambre.map((type) => carte(type, fiche)),
  );
  section.append(tete, rangee);
  return section;
}
