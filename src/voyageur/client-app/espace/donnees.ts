import { jourIso } from "../../../commun/dates.ts";
import type { Catalogue } from "../../../commun/espaces/catalogue.ts";
import { trouverModule } from "../../../commun/espaces/modules.ts";
import { surServeur } from "../../../commun/images.ts";
import type { CompteClient } from "../../../commun/serveur/compte.ts";
import type { ResumeEtablissement } from "../../../commun/serveur/etablissement.ts";
import type {} from "../../../donnees/demo-donnees/publie.ts";
import type { DonneesClient, HotelClient } from "../../../espaces/client/demo-client/publie.ts";
import { illustration } from "../catalogue/image.ts";
import { E } from "../etat.ts";

const STATUT_COMPTE = new Map([
  ["ACTIF", "Compte actif"],
  ["SUSPENDU", "Compte suspendu"],
  ["EN_ATTENTE_VERIFICATION", "En attente de vérification"],
  ["FERME", "Compte fermé"],
]);

/** Turns a favourite establishment into a hotel of "Mon espace". */
function carteHotel(favori: ResumeEtablissement, position: number): HotelClient {
  return {
    id: favori.code,
    nom: favori.nom || favori.code,
    // "Mon espace" shows the country in place of the town.
    ville: favori.pays || null,
    commune: favori.commune || null,
    type: favori.type?.libelle || "Hôtel",
    image: surServeur(favori.logo) || null,
    illustration: illustration(position),
    heureArrivee: null,
    heureDepart: null,
    chambres: [],
    disponible: favori.disponible,
  };
}

function remplirClient(donnees: DonneesClient, compte: CompteClient): void {
  const aujourdhui = jourIso(new Date());
  const { sourceNom, sourceTelephone } = donnees.profil;
  donnees.dateReference = aujourdhui;
  donnees.profil = {
    identifiant: compte.id.slice(0, 8).toUpperCase(),
    inscription: compte.inscription || aujourdhui,
    statutCompte: STATUT_COMPTE.get(compte.statut) ?? compte.statut,
    sourceNom,
    sourceTelephone,
  };
  donnees.hotels = E.listeFavoris.favoris.map(carteHotel);
  donnees.favoris = donnees.hotels.map(({ id }) => id);
  if (E.favorisAttendus) donnees.favorisAttendus = true;
  else delete donnees.favorisAttendus;
  donnees.typesChambre = {};
  donnees.reservations = [];
  donnees.reclamations = [];
  donnees.preferences = [];
  donnees.fidelite.noteUtilisation = "";
}

function remplirProfil(catalogue: Catalogue, compte: CompteClient): void {
  const profil = trouverModule(catalogue, "client/profil");
  if (!profil || !("champs" in profil)) return;
  for (const champ of profil.champs ?? []) {
    if (champ.nom === "Nom complet") champ.valeur = compte.nom_complet.trim();
    else if (champ.nom === "Téléphone") champ.valeur = compte.telephone;
    else if (/^e-?mail$/i.test(champ.nom)) champ.valeur = compte.email;
  }
}

/** Puts the signed-in account in place of the fictitious traveller that "Mon espace" ships with. */
export function remplirDonnees(): void {
  if (!E.moi) return;
  if (window.QUORVEL_CLIENT) remplirClient(window.QUORVEL_CLIENT, E.moi);
  if (window.QUORVEL_DEMO) remplirProfil(window.QUORVEL_DEMO, E.moi);
}
