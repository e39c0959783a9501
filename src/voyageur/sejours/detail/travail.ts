import { Brouillon, type Saisies } from "../../../commun/brouillon.ts";
import type { DetailReservation } from "../../../commun/serveur/detail-reservation.ts";
import type { DossierReservation } from "../../../commun/serveur/dossier-reservation.ts";
import { nouvelleTentative, type Tentative } from "../../../commun/tentative.ts";
import type { EvaluationEnvoyee } from "../evaluation/appareil.ts";

/**
 * What the traveller typed, chose and sent for one booking, with the server's last answers. The screen is redrawn
 * often, from this object: keep nothing in its elements.
 */
export interface Travail {
  /** The booking's route on the server. */
  route: string;
  /** The booking, as the server sent it last. */
  detail: DetailReservation | null;
  /** What the tabs of the booking show, as the server sent it last. */
  dossier: DossierReservation | null;
  /** Follows the requests that read `dossier`. */
  lectures: Lectures;
  succes: Succes | null;
  paiement: SaisiePaiement;
  reclamation: SaisieReclamation;
  evaluation: Envoi<EvaluationEnvoyee>;
  notation: Notation;
  onglet: CleOnglet;
  annulation: Record<ActionAnnulation, EnvoiFeuille>;
  /** The cancellation window whose request has failed, and why: see `ouvrirFeuille`. null: there is none. */
  rouvrir: { feuille: (zone: HTMLElement, raison: string) => void; raison: string } | null;
  annulationEnCours: boolean;
  /** Something couldn't be sent after the traveller had left the form: the next visit shows it. */
  aRevoir: boolean;
}

interface Lectures {
  /** Number of the last request sent. */
  envoyee: number;
  /** Number of the newest request that has succeeded. */
  recue: number;
  /** `Travail.detail`, as JSON, when `dossier` was last read. */
  detail: string;
  /** Why `dossier` couldn't be read: shown in its place, since an older `dossier` may be out of date. */
  echec: string;
  /** `dossier` has changed, and the screen is being refreshed to show it. */
  aMontrer: boolean;
}

export type CleOnglet =
  "details" | "hebergement" | "restauration" | "facturation" | "reclamation" | "note" | "commentaire";

/** The rating that the traveller is filling in. */
export interface Notation {
  /** From 1 to 5, by criterion. */
  notes: Map<string, number>;
  commentaire: string;
  /** By group of criteria. true: the traveller has opened it. false: they have closed it. */
  ouverts: Map<string, boolean>;
}

/** A success message, shown while `tient` returns true. */
export interface Succes {
  texte: string;
  tient: (travail: Travail) => boolean;
  /** The traveller has seen the message: the next visit doesn't show it. */
  dit?: boolean;
}

/** The actions of a cancellation, named as the end of their route on the server. */
export type ActionAnnulation = "annulation" | "annulation/demande" | "annulation/retrait";

/** The request of a cancellation action, with what is typed in its window, if it has one. */
interface EnvoiFeuille extends Tentative<DetailReservation> {
  saisies: Saisies;
  /** Returns the request's body from the fields of the window opened last: each opening makes new fields. */
  corps: () => object;
  /** Closes the window opened last. */
  fermer: () => void;
  /** Refund fee that the window showed last: if it changes, the traveller must accept it again. */
  frais: number;
}

/** State of a form that is sent to the server. `T`: what a search on the server returns if the answer was lost. */
export interface Envoi<T> extends Tentative<T> {
  titreEchec: string;
  enRoute: boolean;
  erreur: string;
  /**
   * Warning to show when the server already has the payment or the claim, as it was before the traveller changed it.
   * Sending the changed one would add a second.
   */
  doublon: string;
}

/** A declared payment. `connus`: how many payments of this amount there were before. */
export interface PaiementDeclare {
  montant: number;
  connus: number;
}

/** A payment whose answer was lost, found in `detail`. */
interface PaiementTrouve extends PaiementDeclare {
  detail: DetailReservation;
}

export interface SaisiePaiement extends Envoi<PaiementTrouve> {
  /** Text of the number's field. null: unchanged, so the field shows the recorded number. */
  numero: string | null;
  enregistrement: Envoi<true>;
  /** Identifier of the chosen account. Empty: the first one. */
  compte: string;
  montant: string;
  reference: string;
  /** Whether the cancellation conditions are accepted. null: not read from the phone's storage yet. */
  conditions: boolean | null;
}

export interface SaisieReclamation extends Envoi<true> {
  type: string;
  objet: string;
  description: string;
  envoyee: boolean;
  /** The traveller has seen the message "Réclamation envoyée.". */
  dite: boolean;
}

const envoi = <T>(titreEchec: string): Envoi<T> => ({
  ...nouvelleTentative<T>(),
  titreEchec,
  enRoute: false,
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
  lectures: { envoyee: 0, recue: 0, detail: "", echec: "", aMontrer: false },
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

/** The forms of the detail that can be sent, without the cancellation windows. */
export const envois = ({ paiement, reclamation, evaluation }: Travail): Envoi<unknown>[] => [
  paiement.enregistrement,
  paiement,
  reclamation,
  evaluation,
];

export const ZONE = "qs-detail";

/**
 * Runs `dessiner` on the booking's page, if it is on the screen. With `travail`, only if the page still shows that
 * booking. Returns whether the change can be seen: `dessiner` returns false when its form isn't shown.
 */
export function accorder(dessiner: (zone: HTMLElement) => unknown, travail?: Travail): boolean {
  const zone = document.querySelector<HTMLElement>(`#app #${ZONE}`);
  if (!zone || (travail && travailDe(zone) !== travail)) return false;
  return dessiner(zone) !== false;
}
