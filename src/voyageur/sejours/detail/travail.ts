import type { DetailReservation } from "../../../commun/serveur/detail-reservation.ts";
import type { DossierReservation } from "../../../commun/serveur/dossier-reservation.ts";
import { nouvelleTentative, type Tentative } from "../../../commun/une-fois.ts";
import { EtatVisite } from "../../../commun/vivant.ts";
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
  /** What was just done, said above the payment block. */
  succes: string;
  paiement: SaisiePaiement;
  reclamation: SaisieReclamation;
  evaluation: Envoi<EvaluationEnvoyee>;
  annulation: Record<ActionAnnulation, Tentative<DetailReservation>>;
  /** Opens the cancellation sheet that the end of the session closed, as it was filled in. */
  rouvrir: ((zone: HTMLElement) => void) | null;
  /** The withdrawal of a cancellation request is on its way. */
  retrait: boolean;
}

/** What is done about a cancellation, as its route on the server ends. */
export type ActionAnnulation = "annulation" | "annulation/demande" | "annulation/retrait";

/** A write to the server, as its form shows it; `T` is where the server shows that it was carried out. */
export interface Envoi<T> extends Tentative<T> {
  enCours: boolean;
  erreur: string;
}

export interface SaisiePaiement extends Envoi<DetailReservation> {
  /** What stands in the number's field, once the traveller has changed it. */
  numero: string | null;
  enregistrement: Envoi<never>;
  /** Identifier of the chosen account; empty for the first. */
  compte: string;
  montant: string;
  reference: string;
  /** The cancellation conditions are accepted; null until the phone is asked. */
  conditions: boolean | null;
}

export interface SaisieReclamation extends Envoi<DossierReservation> {
  type: string;
  objet: string;
  description: string;
  envoyee: boolean;
}

const envoi = <T>(): Envoi<T> => ({ ...nouvelleTentative<T>(), enCours: false, erreur: "" });

export const nouvelleReclamation = (): SaisieReclamation => ({
  ...envoi(),
  type: "HEBERGEMENT",
  objet: "",
  description: "",
  envoyee: false,
});

const TRAVAUX = new EtatVisite<Travail>(() => ({
  route: "",
  detail: null,
  dossier: null,
  succes: "",
  paiement: {
    ...envoi(),
    numero: null,
    enregistrement: envoi(),
    compte: "",
    montant: "",
    reference: "",
    conditions: null,
  },
  reclamation: nouvelleReclamation(),
  evaluation: envoi(),
  annulation: {
    annulation: nouvelleTentative(),
    "annulation/demande": nouvelleTentative(),
    "annulation/retrait": nouvelleTentative(),
  },
  rouvrir: null,
  retrait: false,
}));

/** It ends when the traveller leaves the detail. */
export const travailDe = (zone: Element): Travail => TRAVAUX.de(zone);

export const ZONE = "qs-detail";

/**
 * Draws a change of the record, wherever it comes from, in the detail shown. What answers late names its `travail`:
 * the traveller may be reading another stay by then.
 */
export function accorder(dessiner: (zone: HTMLElement) => void, travail?: Travail): void {
  const zone = document.querySelector<HTMLElement>(`#app #${ZONE}`);
  if (zone && (!travail || travailDe(zone) === travail)) dessiner(zone);
}

export type CleOnglet =
  "details" | "hebergement" | "restauration" | "facturation" | "reclamation" | "note" | "commentaire";

/** What lasts until the page is reloaded. */
export interface EtatComplet {
  actif: CleOnglet;
  /** The notes being given, by criterion. */
  notes: Map<string, number>;
  commentaire: string;
  /** Which groups of criteria the traveller opened or closed. */
  ouverts: Map<string, boolean>;
}

const ETAT_CP = new Map<string, EtatComplet>();

export function etatComplet(route: string): EtatComplet {
  const connu = ETAT_CP.get(route);
  if (connu) return connu;
  const neuf: EtatComplet = { actif: "details", notes: new Map(), commentaire: "", ouverts: new Map() };
  ETAT_CP.set(route, neuf);
  return neuf;
}
