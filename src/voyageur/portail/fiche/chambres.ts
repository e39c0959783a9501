import { adresseReserver } from "../../../commun/adresse.ts";
import { el, lien, preciser } from "../../../commun/elements.ts";
import type { FicheEtablissement, TypeChambreCatalogue } from "../../../commun/serveur/fiche.ts";
import { compte } from "../../../commun/typographie.ts";
import { carteChambre } from "../cartes/chambre.ts";
import { deCeType, ficheType } from "./type-chambre.ts";

/** "3 types de chambres", each word agreeing. */
export const typesDeChambres = (nombre: number): string =>
  `${compte(nombre, "type")} de ${nombre > 1 ? "chambres" : "chambre"}`;

function carte(type: TypeChambreCatalogue, fiche: FicheEtablissement): HTMLElement {
  const adresse = adresseReserver(fiche.code, type.nom);
  const { passage, sejour } = type.tarifs;
  const element = carteChambre(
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
    {
      lien: adresse,
      sousTitre: deCeType(type),
      autresTarifs: [
        ...(passage ? [["Passage", passage] as [string, number]] : []),
        ...(sejour ? [["Séjour", sejour] as [string, number]] : []),
      ],
      bouton: "Réserver",
    },
  );
  // The card opens the type's sheet; only its own button goes straight to the booking.
  element.removeAttribute("href");
  element.setAttribute("role", "button");
  element.tabIndex = 0;
  element.classList.add("qp-chambre-consulter");
  const reserver = preciser(lien(adresse, "qp-bouton-mini qp-reserver-type", "Réserver"), type.nom);
  reserver.addEventListener("click", (evenement) => evenement.stopPropagation());
  element.querySelector(".qp-bouton-mini")?.replaceWith(reserver);
  const ouvrir = () => ficheType(type, fiche, adresse);
  element.addEventListener("click", ouvrir);
  element.addEventListener("keydown", (evenement) => {
    if (evenement.key !== "Enter" || evenement.target !== element) return;
    // The key would go on to the sheet's first button.
    evenement.preventDefault();
    ouvrir();
  });
  return element;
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
