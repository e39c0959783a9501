import { liste, nombre, type Objet, objet, texte, textes } from "../lecture.ts";
import { lireMode, type ModeCommande } from "./commande.ts";
import { lireEtat } from "./etat.ts";
import { ouZero } from "./reservation.ts";

/** A restaurant order charged to a stay. */
export interface CommandeSejour {
  reference: string;
  date: string;
  heure: string;
  mode: ModeCommande;
  lieu: string;
  lignes: { quantite: number; nom: string; prix: number }[];
  statut: string;
  total: number;
}

export const TYPES_RECLAMATION = [
  "HEBERGEMENT",
  "RESTAURATION",
  "SERVICE",
  "HYGIENE",
  "SECURITE",
  "OBJET_PERDU",
  "AUTRE",
] as const;
export type TypeReclamation = (typeof TYPES_RECLAMATION)[number];

const STATUTS_RECLAMATION = ["EN_ATTENTE", "EN_COURS", "RESOLUE", "FERMEE"] as const;
export type StatutReclamation = (typeof STATUTS_RECLAMATION)[number];

export interface ReclamationSejour {
  reference: string;
  type: string;
  objet: string;
  description: string;
  /** A `StatutReclamation`, or the name of a newer status. */
  statut: string;
  le: string;
  reponse: string;
}

/** A theme on which a stay is rated, with its criteria in the order of the screen. */
export interface CategorieEvaluation {
  code: string;
  libelle: string;
  criteres: { cle: string; libelle: string }[];
}

export interface EvaluationSejour {
  /** The stay can be rated now. */
  disponible: boolean;
  deja: boolean;
  /** It is too late to rate the stay. */
  close: boolean;
  raison: string;
  limite: string;
  categories: CategorieEvaluation[];
  /** Meaning of each number of stars. */
  echelle: Objet;
}

/** Everything that the server knows about a booking. A missing text is empty, a missing amount null or 0. */
export interface DossierReservation {
  details: Record<
    | "reference"
    | "etat_libelle"
    | "reservee_le"
    | "canal"
    | "numero_paiement"
    | "verifie_le"
    | "motif_annulation",
    string
  >;
  hebergement: {
    etablissement: { nom: string; commune: string };
    type_chambre: string;
    chambres: string[];
    /** "SEJOUR", "NUITE" (one night), or a text to show. */
    periode: string;
    nuits: number | null;
    prix_unitaire: number | null;
    arrivee_prevue: string;
    depart_prevu: string;
    arrivee_effective: string;
    depart_constate: string;
  };
  restauration: CommandeSejour[];
  facturation: Record<
    "prix_unitaire" | "nuits" | "brut" | "total" | "avance" | "paye" | "reste",
    number | null
  > &
    Record<"remise" | "avoir" | "en_verification" | "restauration", number> & {
      mode: string;
      encaissements: { le: string; mode: string; montant: number }[];
    };
  reclamations: ReclamationSejour[];
  reclamation_possible: boolean;
  evaluation: EvaluationSejour;
}

function lireCommande(valeur: unknown): CommandeSejour {
  const lu = objet(valeur);
  return {
    reference: texte(lu.reference),
    date: texte(lu.date),
    heure: texte(lu.heure),
    mode: lireMode(lu.mode),
    lieu: texte(lu.lieu),
    lignes: liste(lu.lignes, (ligne) => {
      const { quantite, nom, prix } = objet(ligne);
      return { quantite: ouZero(quantite), nom: texte(nom), prix: ouZero(prix) };
    }),
    statut: texte(lu.statut),
    total: ouZero(lu.total),
  };
}

function lireReclamation(valeur: unknown): ReclamationSejour {
  const lu = objet(valeur);
  return {
    reference: texte(lu.reference),
    type: texte(lu.type),
    objet: texte(lu.objet),
    description: texte(lu.description),
    statut: lireEtat(lu, "statut", STATUTS_RECLAMATION),
    le: texte(lu.le),
    reponse: texte(lu.reponse),
  };
}

function lireEvaluation(valeur: unknown): EvaluationSejour {
  const lu = objet(valeur);
  return {
    disponible: lu.disponible === true,
    deja: lu.deja === true,
    close: lu.close === true,
    raison: texte(lu.raison),
    limite: texte(lu.limite),
    categories: Object.entries(objet(lu.categories)).map(([code, categorie]) => {
      const { libelle, criteres } = objet(categorie);
      return {
        code,
        libelle: texte(libelle),
        criteres: Object.entries(objet(criteres)).map(([cle, nom]) => ({ cle, libelle: texte(nom) })),
      };
    }),
    echelle: objet(lu.echelle),
  };
}

function lireHebergement(lu: Objet): DossierReservation["hebergement"] {
  const etablissement = objet(lu.etablissement);
  return {
    etablissement: { nom: texte(etablissement.nom), commune: texte(etablissement.commune) },
    type_chambre: texte(lu.type_chambre),
    chambres: textes(lu.chambres),
    periode: texte(lu.periode),
    nuits: nombre(lu.nuits),
    prix_unitaire: nombre(lu.prix_unitaire),
    arrivee_prevue: texte(lu.arrivee_prevue),
    depart_prevu: texte(lu.depart_prevu),
    arrivee_effective: texte(lu.arrivee_effective),
    depart_constate: texte(lu.depart_constate),
  };
}

function lireFacturation(lu: Objet): DossierReservation["facturation"] {
  return {
    prix_unitaire: nombre(lu.prix_unitaire),
    nuits: nombre(lu.nuits),
    brut: nombre(lu.brut),
    remise: ouZero(lu.remise),
    avoir: ouZero(lu.avoir),
    total: nombre(lu.total),
    avance: nombre(lu.avance),
    paye: nombre(lu.paye),
    en_verification: ouZero(lu.en_verification),
    reste: nombre(lu.reste),
    mode: texte(lu.mode),
    restauration: ouZero(lu.restauration),
    encaissements: liste(lu.encaissements, (valeur) => {
      const { le, mode, montant } = objet(valeur);
      return { le: texte(le), mode: texte(mode), montant: ouZero(montant) };
    }),
  };
}

export function lireDossier(valeur: unknown): DossierReservation {
  const lu = objet(valeur);
  const details = objet(lu.details);
  return {
    details: {
      reference: texte(details.reference),
      etat_libelle: texte(details.etat_libelle),
      reservee_le: texte(details.reservee_le),
      canal: texte(details.canal),
      numero_paiement: texte(details.numero_paiement),
      verifie_le: texte(details.verifie_le),
      motif_annulation: texte(details.motif_annulation),
    },
    hebergement: lireHebergement(objet(lu.hebergement)),
    restauration: liste(lu.restauration, lireCommande),
    facturation: lireFacturation(objet(lu.facturation)),
    reclamations: liste(lu.reclamations, lireReclamation),
    reclamation_possible: lu.reclamation_possible === true,
    evaluation: lireEvaluation(lu.evaluation),
  };
}
