import { Brouillon, type Saisies } from "../../../commun/brouillon.ts";
import type { DetailReservation } from "../../../commun/serveur/detail-reservation.ts";
import type { DossierReservation } from "../../../commun/serveur/dossier-reservation.ts";
import { nouvelleTentative, type Tentative } from "../../../commun/tentative.ts";
import type { EvaluationEnvoyee } from "../evaluation/appareil.ts";

/**
 * What the traveller is doing with a reservation. The detail is rebuilt often (after each write, every thirty
 * seconds): every part of it is drawn from this record, and nothing is kept in the elements themselves.
 */
export interface Travail {
  /** The reservation's route on the server. */
  route: string;
  /** The records last read. */
  detail: DetailReservation | null;
  dossier: DossierReservation | null;
  /** How the second is read. */
  lectures: Lectures;
  succes: Succes | null;
  paiement: SaisiePaiement;
  reclamation: SaisieReclamation;
  evaluation: Envoi<EvaluationEnvoyee>;
  notation: Notation;
  /** The tab shown. */
  onglet: CleOnglet;
  annulation: Record<ActionAnnulation, EnvoiFeuille>;
  /** Opens the cancellation sheet that hasn't left once its traveller is back. */
  rouvrir: ((zone: HTMLElement) => void) | null;
  /** One of these actions is on its way. */
  annulationEnCours: boolean;
  /** Something hasn't left, and whoever asked for it had gone on by then. */
  aRevoir: boolean;
}

interface Lectures {
  /** How many times it was asked for, and which of them came last. */
  parties: number;
  venue: number;
  /** The detail that stood above it then. */
  detail: string;
  /** Why it can't be read again: what it holds may be true no more, and isn't shown. */
  echec: string;
  /** A refresh is about to show it. */
  aMontrer: boolean;
}

export type CleOnglet =
  "details" | "hebergement" | "restauration" | "facturation" | "reclamation" | "note" | "commentaire";

/** The rating being given. */
export interface Notation {
  /** By criterion. */
  notes: Map<string, number>;
  commentaire: string;
  /** Which groups of criteria the traveller opened or closed. */
  ouverts: Map<string, boolean>;
}

/** What was just done, said above the payment block as long as it holds. */
export interface Succes {
  texte: string;
  tient: (travail: Travail) => boolean;
  /** The traveller has seen it: another visit doesn't say it again. */
  dit?: boolean;
}

/** What is done about a cancellation, as its route on the server ends. */
export type ActionAnnulation = "annulation" | "annulation/demande" | "annulation/retrait";

/** A write to the server, with what is typed in its sheet. */
interface EnvoiFeuille extends Tentative<DetailReservation> {
  saisies: Saisies;
  /** What the sheet opened last asks for, as it stands: closed and opened again, it has new fields. */
  corps: () => object;
  /** Closes that sheet. */
  fermer: () => void;
  /** What the traveller agreed to pay for a refund. */
  frais: number;
}

/** A write to the server, as its form shows it; `T` is where the server shows that it was carried out. */
export interface Envoi<T> extends Tentative<T> {
  /** What is said of it when it hasn't left. */
  manque: string;
  enCours: boolean;
  erreur: string;
  /** Said until the next try, whatever is typed: an earlier version got through, and this would be another one. */
  doublon: string;
}

/** A payment as it was declared, and how many of the same amount there were before. */
export interface PaiementDeclare {
  montant: number;
  connus: number;
}

/** One that was found, and the record that shows it. */
interface PaiementTrouve extends PaiementDeclare {
  detail: DetailReservation;
}

export interface SaisiePaiement extends Envoi<PaiementTrouve> {
  /** What stands in the number's field, once the traveller has changed it. */
  numero: string | null;
  enregistrement: Envoi<true>;
  /** Identifier of the chosen account; empty for the first. */
  compte: string;
  montant: string;
  reference: string;
  /** The cancellation conditions are accepted; null until the phone is asked. */
  conditions: boolean | null;
}

export interface SaisieReclamation extends Envoi<true> {
  type: string;
  objet: string;
  description: string;
  envoyee: boolean;
  /** The traveller has seen that it is. */
  dite: boolean;
}

const envoi = <T>(manque: string): Envoi<T> => ({
  ...nouvelleTentative<T>(),
  manque,
  enCours: false,
  erreur: "",
  doublon: "",
});

export const nouvelleReclamation = (): SaisieReclamation => ({
  ...envoi("Réclamation non envoyée"),
  type: "HEBERGEMENT",
  objet: "",
  description: "",
  envoyee: false,
  dite: false,
});

const envoiFeuille = (): EnvoiFeuille => ({
  ...nouvelleTentative(),
  saisies: [],
  corps: () => ({}),
  fermer: () => {},
  frais: 0,
});

const TRAVAUX = new Brouillon<Travail>(() => ({
  route: "",
  detail: null,
  dossier: null,
  lectures: { parties: 0, venue: 0, detail: "", echec: "", aMontrer: false },
  succes: null,
  paiement: {
    ...envoi("Paiement non déclaré"),
    numero: null,
    enregistrement: envoi("Numéro non enregistré"),
    compte: "",
    montant: "",
    reference: "",
    conditions: null,
  },
  reclamation: nouvelleReclamation(),
  evaluation: envoi("Évaluation non envoyée"),
  notation: { notes: new Map(), commentaire: "", ouverts: new Map() },
  onglet: "details",
  annulation: {
    annulation: envoiFeuille(),
    "annulation/demande": envoiFeuille(),
    "annulation/retrait": envoiFeuille(),
  },
  rouvrir: null,
  annulationEnCours: false,
  aRevoir: false,
}));

export const travailDe = (zone: Element): Travail => TRAVAUX.de(zone);

/** The forms that write to the server. */
export const envois = ({ paiement, reclamation, evaluation }: Travail): Envoi<unknown>[] => [
  paiement.enregistrement,
  paiement,
  reclamation,
  evaluation,
];

export const ZONE = "qs-detail";

/**
 * Draws a change of the record, wherever it comes from, in the detail shown. What answers late names its `travail`:
 * the traveller may be reading another stay by then. Tells whether it is seen: a drawing answers false when its form is
 * in another tab.
 */
export function accorder(dessiner: (zone: HTMLElement) => unknown, travail?: Travail): boolean {
  const zone = document.querySelector<HTMLElement>(`#app #${ZONE}`);
  if (!zone || (travail && travailDe(zone) !== travail)) return false;
  return dessiner(zone) !== false;
}
