import type {
  ClotureCaisse,
  CodeMoyen,
  ComptageCaisse,
  DonneesCaisse,
  Encaissement,
  MoyenPaiement,
  SessionAnterieure,
  SessionCaisse,
  StatutPaiement,
} from "../../demo-caisse/publie.ts";

/** This file looks up the cash desk's records. A missing list counts as empty, except `sessions`. */

/** Sessions of the day. Without a list, the current session alone. */
export const sessionsDe = (C: DonneesCaisse): readonly SessionCaisse[] =>
  C.sessions?.length ? C.sessions : [C.session];

export const sessionDe = (C: DonneesCaisse, id: string): SessionCaisse | null =>
  sessionsDe(C).find((une) => une.id === id) ?? null;

/** A session of the current day or of an earlier day. `date` is in days from today. */
export interface CaisseDatee {
  session: SessionCaisse | SessionAnterieure;
  date: number;
}

export function caisseDe(C: DonneesCaisse, id: string): (CaisseDatee & { anterieure: boolean }) | null {
  const duJour = sessionDe(C, id);
  if (duJour) return { session: duJour, date: C.journee.date ?? 0, anterieure: false };
  const anterieure = C.sessionsAnterieures?.find((une) => une.id === id);
  return anterieure ? { session: anterieure, date: anterieure.date, anterieure: true } : null;
}

export const encaissement = (C: DonneesCaisse, ref: string): Encaissement | null =>
  C.encaissements.find((un) => un.ref === ref) ?? null;

export const moyenDe = (C: DonneesCaisse, id: CodeMoyen): MoyenPaiement | null =>
  C.moyens?.find((un) => un.id === id) ?? null;

export const statutDe = (C: DonneesCaisse, id: string): StatutPaiement | null =>
  C.statuts?.find((un) => un.id === id) ?? null;

export const libMoyen = (C: DonneesCaisse, id: CodeMoyen): string => moyenDe(C, id)?.libelle ?? id;

/** Name of the means of payment. For a split payment, also its parts: "Paiement mixte (Carte bancaire + Wave)". */
export function libMoyenOperation(C: DonneesCaisse, { mode, parts }: Encaissement): string {
  const libelle = libMoyen(C, mode);
  if (mode !== "mixte" || !parts?.length) return libelle;
  return `${libelle} (${parts.map((part) => libMoyen(C, part.mode)).join(" + ")})`;
}

/** All countings, the current one last. */
export const comptagesDe = (C: DonneesCaisse): ComptageCaisse[] => [
  ...(C.comptagesAnterieurs ?? []),
  ...(C.comptage ? [C.comptage] : []),
];

/** All closings of a session, the current one last. */
export const cloturesDe = ({ cloturesAnterieures, cloture }: SessionCaisse): ClotureCaisse[] => [
  ...(cloturesAnterieures ?? []),
  ...(cloture ? [cloture] : []),
];

export const clotureDe = (C: DonneesCaisse, ref: string): ClotureCaisse | null =>
  sessionsDe(C)
    .flatMap(cloturesDe)
    .filter((une) => une.ref === ref)
    .at(-1) ?? null;
