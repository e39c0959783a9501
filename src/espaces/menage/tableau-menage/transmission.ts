import { possede } from "../../../commun/lecture.ts";
import { PARCOURS, REAPPRO, REDIGER, SIGNALER, VOIR } from "./modele/vocabulaire.ts";

/** Data that one page leaves for another. `prendre` returns them once, then forgets them. */
interface Transmis {
  /** Reference of the task to report on. */
  compteRendu: string;
  signalement: SignalementPrepare;
  /** Reference of the article to ask for. */
  demande: string;
}

export interface SignalementPrepare {
  tache: string | null;
  description: string;
  /** Reference of the cleaning report that led to this anomaly report. null: none. */
  origine: string | null;
}

const transmis: Partial<Transmis> = {};

export function prendre<C extends keyof Transmis>(cle: C): Transmis[C] | undefined {
  const valeur: Transmis[C] | undefined = transmis[cle];
  delete transmis[cle];
  return valeur;
}

export function preparerCompteRendu(ref: string): void {
  transmis.compteRendu = ref;
}

export function preparerSignalement(
  tache?: string | null,
  description?: string | null,
  origine?: string | null,
): void {
  transmis.signalement = { tache: tache ?? null, description: description ?? "", origine: origine ?? null };
}

export const signalementEnAttente = (): boolean => transmis.signalement !== undefined;

export function preparerDemande(ref: string): void {
  transmis.demande = ref;
}

const CODES = {
  [REDIGER]: "rediger",
  [VOIR]: "voir",
  [SIGNALER]: "signaler",
  [REAPPRO]: "reappro",
} as const;

/** Code of an action on a cleaning task or an article, such as "signaler". null: any other action. */
export function actionLocale(action: string): (typeof CODES)[keyof typeof CODES] | "parcours" | null {
  if (possede(PARCOURS, action)) return "parcours";
  return Object.entries(CODES).find(([libelle]) => libelle === action)?.[1] ?? null;
}
