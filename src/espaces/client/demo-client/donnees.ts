import { typesChambre } from "./chambres.ts";
import type { DonneesClient } from "./publie.ts";
import { reservations } from "./reservations.ts";

const HEURES = { heureArrivee: "14:00", heureDepart: "12:00" };

export const donneesClient = (): DonneesClient => ({
  dateReference: "2026-10-15",
  profil: {
    identifiant: "CLI-DEMO-0001",
    inscription: "2025-06-03",
    statutCompte: "Actif",
    sourceNom: { module: "client/profil", champ: "Nom complet" },
    sourceTelephone: { module: "client/profil", champ: "Téléphone" },
  },
  hotels: [
    {
      id: "demo",
      nom: "HÔTEL DÉMO",
      ville: "VILLE DÉMO",
      commune: "COMMUNE DÉMO 1",
      ...HEURES,
      chambres: ["Standard", "Confort", "Suite"],
    },
    {
      id: "plage",
      nom: "HÔTEL DÉMO PLAGE",
      ville: "VILLE DÉMO",
      commune: "COMMUNE DÉMO 2",
      ...HEURES,
      chambres: ["Confort", "Suite"],
    },
    {
      id: "centre",
      nom: "HÔTEL DÉMO CENTRE",
      ville: "VILLE DÉMO",
      commune: "COMMUNE DÉMO 3",
      ...HEURES,
      chambres: ["Standard", "Confort"],
    },
  ],
  favoris: ["plage", "centre", "demo"],
  typesChambre: typesChambre(),
  reservations: reservations(),
  fidelite: {
    pointsParFcfa: 1000,
    paliers: [
      { nom: "Découverte", seuil: 0, reduction: 0 },
      { nom: "Argent", seuil: 500, reduction: 3 },
      { nom: "Or", seuil: 2000, reduction: 6 },
      { nom: "Platine", seuil: 5000, reduction: 10 },
    ],
    pointsUtilises: 0,
    noteUtilisation:
      "Aucune utilisation de points : le programme de fidélité de QUORVEL ne prévoit pas d’échange de points.",
  },
  reclamations: [],
  preferences: [
    { libelle: "Type de chambre", valeur: "Confort" },
    { libelle: "Lit", valeur: "Lit double" },
    { libelle: "Étage", valeur: "Étage élevé" },
    { libelle: "Vue", valeur: "Vue mer" },
    { libelle: "Services appréciés", valeur: "Petit-déjeuner, navette aéroport" },
    { libelle: "Petit-déjeuner", valeur: "Continental, servi en chambre" },
    { libelle: "Arrivée", valeur: "Arrivée tardive, après 20 h" },
  ],
});
