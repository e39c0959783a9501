import { LIB_CHAMBRES } from "../../commun/espaces/chambres.ts";
import type { AlerteTableau, IndicateurTableau, SectionTableau, TexteSource } from "./publie.ts";

/** This file holds what the manager's dashboard shares with those of the reception and of the cash desk. */

const ETATS_CHAMBRES = Object.values(LIB_CHAMBRES);

export const TOTAL_CHAMBRES: TexteSource = {
  source: "reception/tableau",
  total: ETATS_CHAMBRES,
  modele: "{v} chambres",
};

export function anneauChambres(titre: string): SectionTableau {
  return {
    type: "anneau",
    titre,
    icone: "lit",
    source: "reception/tableau",
    tuiles: ETATS_CHAMBRES,
    unite: "chambres",
    centre: { source: "gerant/indicateurs", tuile: "Taux d’occupation", libelle: "Occupation" },
  };
}

export const OCCUPATION: IndicateurTableau = {
  source: "gerant/indicateurs",
  tuile: "Taux d’occupation",
  icone: "lit",
  etat: "info",
  sous: { source: "reception/tableau", tuile: "Occupées", modele: "{v} chambres occupées" },
};

export const ARRIVEES: IndicateurTableau = {
  source: "gerant/indicateurs",
  tuile: "Arrivées",
  icone: "arrivee",
  etat: "succes",
};

export const DEPARTS: IndicateurTableau = {
  source: "gerant/indicateurs",
  tuile: "Départs",
  icone: "depart",
  etat: "avert",
};

export const ETAT_CAISSE: IndicateurTableau = {
  source: "caisse/session",
  tuile: "État",
  libelle: "État de la caisse",
  icone: "caisse",
  etat: "succes",
  sous: { source: "caisse/session", tuile: "Journée", modele: "Journée : {v}" },
};

export const CREANCES: IndicateurTableau = {
  source: "gerant/finances",
  tuile: "Créances clients",
  icone: "billet",
  etat: "avert",
  sousCompte: { liste: "caisse/creances", modele: "{n} dossiers" },
};

export const DEPART_DEPASSE: AlerteTableau = {
  source: "reception/occupations",
  element: "Chambre 207 · CLIENT DÉMO E",
  etat: "avert",
  lien: "#/e/reception/suivi-prioritaires",
  origine: "Réceptionniste › Prioritaires",
};

export const IMPAYE: AlerteTableau = {
  source: "caisse/creances",
  element: "DEMO-S-0890 · CLIENT DÉMO G",
  etat: "erreur",
};
