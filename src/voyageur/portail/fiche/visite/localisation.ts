import { outils } from "../../../../commun/coque.ts";
import { el, lien } from "../../../../commun/elements.ts";
import { adresseWeb, versDehors } from "../../../../commun/liens.ts";
import type { CarteVisite } from "../../../../commun/serveur/carte-visite.ts";
import type { Position } from "../../../../commun/serveur/etablissement.ts";
import type { FicheEtablissement } from "../../../../commun/serveur/fiche.ts";
import { ligne } from "../../dessin/blocs.ts";
import { itineraire } from "./itineraire.ts";

const DELAI = 60;
const SANS_POSITION =
  "Position GPS non renseignée par l’établissement : l’itinéraire se fait à partir de l’adresse.";

/** Map that doesn't move, with the establishment on it. It is removed if it can't be loaded. */
function carteFixe(position: Position, nom: string): HTMLElement {
  const zone = el("div", "qv-carte");
  setTimeout(async () => {
    const options = { centre: position, zoom: 15, fixe: true };
    const carte = await outils()
      .ouvrirCarte(zone, options)
      .catch(() => null);
    if (carte) carte.epingle(position, nom);
    else zone.remove();
  }, DELAI);
  return zone;
}

export function localisation(fiche: FicheEtablissement, { liens }: CarteVisite): HTMLElement {
  const section = el(
    "section",
    null,
    el("h2", "qc-section-titre", "Localisation"),
    ligne(
      "qv-adresse",
      "pin",
      16,
      [fiche.adresse, fiche.commune, fiche.pays].filter(Boolean).join(" · ") || "Adresse non renseignée",
    ),
    fiche.coordonnees ? carteFixe(fiche.coordonnees, fiche.nom) : el("p", "qc-vide", SANS_POSITION),
    versDehors(lien(itineraire(fiche), "demarrage-bouton secondaire", "Ouvrir l’itinéraire")),
  );
  const page = adresseWeb(liens.carte) ?? adresseWeb(liens.google);
  if (page) section.append(versDehors(lien(page, "lien-action", "Voir la fiche sur la carte →")));
  return section;
}
