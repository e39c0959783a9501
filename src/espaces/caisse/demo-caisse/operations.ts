import { GERANT } from "../../../commun/espaces/droits.ts";
import type { Decaissement, EntreeFonds, IdentiteTiers, ListesPC } from "./publie.ts";

/** Means of payment in QUORVEL PC, the hotel's own software: for money paid out, then for money received. */
export const MODES_PAIEMENT = ["ESPECE", "CHEQUE", "VIREMENT BANCAIRE", "MOBILE MONEY"] as const;
export const MODES_RECEPTION = [
  ...MODES_PAIEMENT,
  "MTN MONEY",
  "ORANGE MONEY",
  "MOOV MONEY",
  "WAVE",
] as const;

const HOTEL = "BANQUE HOTEL";
const RESTAURANT = "BANQUE RESTAURANT";

/** Fictitious identity of who received or brought the money, made from the operation's number. */
const tiers = (typePiece: "CNI" | "PASSEPORT", numero: string, nom: string): IdentiteTiers => ({
  typePiece,
  numPiece: `DÉMO-${typePiece === "CNI" ? "CNI" : "P"}-${numero}`,
  nom,
  telephone: `+225 00 00 ${numero.slice(0, 2)} ${numero.slice(2)}`,
});

export const depenses = (): Decaissement[] => [
  {
    ref: "DEC-DEMO-000501",
    session: "SES-DEMO-001",
    activite: "Hébergement",
    libelle: "Produits d’accueil",
    montant: 7_500,
    heure: "10:00",
    journal: 28,
    caisse: HOTEL,
    source: "CAISSE JOURNALIERE",
    mode: "ESPECE",
    ordonnateur: GERANT,
    beneficiaire: tiers("CNI", "0501", "FOURNISSEUR DÉMO A"),
    details: "Savons et gels pour les chambres (achat de démonstration).",
  },
  {
    ref: "DEC-DEMO-000502",
    session: "SES-DEMO-001",
    activite: "Restaurant",
    libelle: "Glace et citrons",
    montant: 4_000,
    heure: "12:10",
    journal: 29,
    caisse: RESTAURANT,
    source: "FOND DE CAISSE",
    mode: "MOBILE MONEY",
    ordonnateur: GERANT,
    beneficiaire: null,
    details: "Achat au marché pour le bar.",
  },
  {
    ref: "DEC-DEMO-000491",
    session: "SES-DEMO-0R01",
    activite: "Hébergement",
    libelle: "Ampoules",
    montant: 5_000,
    heure: "16:30",
    journal: 28,
    caisse: HOTEL,
    source: "FOND DE CAISSE",
    mode: "ESPECE",
    ordonnateur: GERANT,
    beneficiaire: tiers("PASSEPORT", "0491", "FOURNISSEUR DÉMO B"),
    details: "Remplacement des ampoules du couloir.",
  },
  {
    ref: "DEC-DEMO-000481",
    session: "SES-DEMO-0R02",
    activite: "Restaurant",
    libelle: "Pain",
    montant: 3_000,
    heure: "07:50",
    journal: 24,
    caisse: RESTAURANT,
    source: "FOND DE CAISSE",
    mode: "ESPECE",
    ordonnateur: GERANT,
    beneficiaire: null,
    details: "Pain du petit-déjeuner.",
  },
  {
    ref: "DEC-DEMO-000471",
    session: "SES-DEMO-0R03",
    activite: "Hébergement",
    libelle: "Produits d’entretien",
    montant: 12_000,
    heure: "09:30",
    journal: 40,
    caisse: HOTEL,
    source: "FOND DE CAISSE",
    mode: "CHEQUE",
    ordonnateur: GERANT,
    beneficiaire: tiers("CNI", "0471", "FOURNISSEUR DÉMO C"),
    details: "Détergents et désinfectants.",
  },
  {
    ref: "DEC-DEMO-000494",
    session: "SES-DEMO-0R04",
    activite: "Restaurant",
    libelle: "Charbon",
    montant: 6_000,
    heure: "19:30",
    journal: 29,
    caisse: RESTAURANT,
    source: "FOND DE CAISSE",
    mode: "ESPECE",
    ordonnateur: GERANT,
    beneficiaire: null,
    details: "Charbon pour les grillades.",
  },
];

export const entreesFonds = (): EntreeFonds[] => [
  {
    ref: "ENC-DEMO-000031",
    session: "SES-DEMO-0R02",
    heure: "08:15",
    montant: 50_000,
    caisse: HOTEL,
    mode: "ESPECE",
    provenance: "Apport de fonds (démonstration)",
    ordonnateur: GERANT,
    mandataire: null,
    description: "Fonds de roulement de la réception (fictif).",
  },
  {
    ref: "ENC-DEMO-000032",
    session: "SES-DEMO-0R04",
    heure: "19:20",
    montant: 20_000,
    caisse: RESTAURANT,
    mode: "MOBILE MONEY",
    provenance: "Réapprovisionnement du bar (démonstration)",
    ordonnateur: GERANT,
    mandataire: tiers("CNI", "0032", "MANDATAIRE DÉMO A"),
    description: "",
  },
  {
    ref: "ENC-DEMO-000033",
    session: "SES-DEMO-001",
    heure: "09:00",
    montant: 30_000,
    caisse: HOTEL,
    mode: "CHEQUE",
    provenance: "Remboursement d’avance (démonstration)",
    ordonnateur: GERANT,
    mandataire: tiers("PASSEPORT", "0033", "MANDATAIRE DÉMO B"),
    description: "Chèque de démonstration.",
  },
];

export const listesPC = (): ListesPC => ({
  caisses: [HOTEL, RESTAURANT],
  sources: ["CAISSE JOURNALIERE", "FOND DE CAISSE"],
  modesPaiement: [...MODES_PAIEMENT],
  modesReception: [...MODES_RECEPTION],
  typesPiece: ["CNI", "ATTESTATION IDENTITE", "PERMIS DE CONDUIRE", "PASSEPORT"],
});
