import type { CommandeRestaurant, StatutCommande } from "../../../commun/serveur/commande.ts";
import type { StatutAnnulation } from "../../../commun/serveur/detail-reservation.ts";
import { parCode } from "../../../commun/serveur/etat.ts";
import type {
  ResumeReservation,
  StatutPaiement,
  SuiviPaiement,
} from "../../../commun/serveur/reservation.ts";
import { ANN_ST } from "../annulation/etats.ts";
import { ETATS, type Libelles, PAIE } from "../etats.ts";
import type { EtatSuivi } from "./memoire.ts";

/** A change in a booking or an order, to announce in a bubble. */
export type AnnonceSuivi =
  | { type: TypeReservation; c: ResumeReservation; avant?: string }
  | { type: TypePaiement; c: ResumeReservation; p: SuiviPaiement }
  | { type: `resto_${EtapeResto}`; r: CommandeRestaurant };

export type TypeReservation =
  | "nouvelle"
  | "confirmee"
  | "chambre"
  | "chambre_changee"
  | "rejetee"
  | "arrivee"
  | "terminee"
  | "annulee_client"
  | "ann_annulee"
  | "ann_remboursee"
  | "ann_refusee";

type TypePaiement = "paie_ok" | "paie_ko";

const JOURNEE = 86_400_000;
const SIX_HEURES = 6 * 3_600_000;

/** The server writes local times with a space between date and hour. */
const instant = (texte: string): number => Date.parse(texte.replace(" ", "T"));

const recent = (texte: string, duree: number, maintenant: number): boolean =>
  maintenant - instant(texte) < duree;

/** Returns the state to store: the one stored before, if this application is too old to know the new state. */
const retenu = (etats: Libelles, code: string, avant?: string | null): string =>
  code && avant && !etats.has(code) ? avant : code;

/** Returns the state to store for a booking. `vu`: the state stored before. */
export const etatSuivi = (c: ResumeReservation, vu?: EtatSuivi): EtatSuivi => ({
  e: retenu(ETATS, c.etat, vu?.e),
  ch: c.chambre || null,
  p: Object.fromEntries(c.paiements_suivi.map(({ id, statut }) => [id, retenu(PAIE, statut, vu?.p[id])])),
  an: retenu(ANN_ST, c.annulation_statut, vu?.an) || null,
});

/** What to announce of a cancellation request, by status. null: the establishment hasn't answered it. */
const REPONSES = parCode<StatutAnnulation, TypeReservation | null>({
  EN_ATTENTE: null,
  ANNULEE: "ann_annulee",
  REMBOURSEE: "ann_remboursee",
  REFUSEE: "ann_refusee",
  RETIREE: null,
});

function annonceEtat(c: ResumeReservation, vu: EtatSuivi): TypeReservation | null {
  if (c.etat === vu.e) return null;
  if (c.etat === "CONFIRMEE") return "confirmee";
  if (c.etat !== "ANNULEE") return null;
  if (c.motif.startsWith("Annulée par le client")) return "annulee_client";
  // If the establishment accepted a request to cancel, `annonceSuite` announces the answer, so return null.
  const reponse = c.annulation_statut ? REPONSES.get(c.annulation_statut) : null;
  return reponse === null || reponse === "ann_refusee" ? "rejetee" : null;
}

/** What to announce of a payment, by status. null: the establishment hasn't decided. */
const DECISIONS = parCode<StatutPaiement, TypePaiement | null>({
  DECLARE: null,
  VALIDE: "paie_ok",
  REJETE: "paie_ko",
});

function annoncePaiement(p: SuiviPaiement, c: ResumeReservation, vu = ""): AnnonceSuivi[] {
  const type = DECISIONS.get(p.statut);
  return type && vu && !DECISIONS.get(vu) ? [{ type, c, p }] : [];
}

function annonceSuite(c: ResumeReservation, vu: EtatSuivi): TypeReservation | null {
  const reponse = c.annulation_statut !== vu.an ? REPONSES.get(c.annulation_statut) : null;
  if (reponse) return reponse;
  if (c.etat === vu.e) return null;
  return c.etat === "EN_SEJOUR" ? "arrivee" : c.etat === "TERMINEE" ? "terminee" : null;
}

function annonceChambre(c: ResumeReservation, vu: EtatSuivi): AnnonceSuivi | null {
  if (!c.chambre || c.chambre === vu.ch || c.etat === "ANNULEE") return null;
  // The bubble of a confirmation or an arrival already shows the room.
  if (c.etat !== vu.e && (c.etat === "CONFIRMEE" || c.etat === "EN_SEJOUR")) return null;
  return vu.ch === null ? { type: "chambre", c } : { type: "chambre_changee", c, avant: vu.ch };
}

/** Compares a booking with its last known state, and returns what to announce. */
function comparer(c: ResumeReservation, vu: EtatSuivi): AnnonceSuivi[] {
  const types = [annonceEtat(c, vu), annonceSuite(c, vu)];
  const chambre = annonceChambre(c, vu);
  return [
    ...types.flatMap((type) => (type ? [{ type, c }] : [])),
    ...(chambre ? [chambre] : []),
    ...c.paiements_suivi.flatMap((p) => annoncePaiement(p, c, vu.p[p.id])),
  ];
}

/** Returns what to announce about the bookings. A phone with no known state yet announces nothing. */
export function annoncesReservations(
  reservations: ResumeReservation[],
  vus: ReadonlyMap<string, EtatSuivi> | null,
  maintenant: number,
): AnnonceSuivi[] {
  if (!vus || vus.size === 0) return [];
  return reservations.flatMap((c): AnnonceSuivi[] => {
    const vu = vus.get(c.reference);
    if (vu) return comparer(c, vu);
    const attendue = c.etat === "DEMANDEE" || c.etat === "CONFIRMEE";
    return attendue && recent(c.cree_le, JOURNEE, maintenant) ? [{ type: "nouvelle", c }] : [];
  });
}

type EtapeResto = "recue" | "preparation" | "prete" | "servie" | "payee" | "annulee";

/**
 * Step of an order, by status. New orders and changes of step are announced; a status missing here announces nothing.
 */
const ETAPES_RESTO = parCode<StatutCommande, EtapeResto>({
  ENREGISTREE: "recue",
  ENVOYEE_CUISINE: "recue",
  EN_ATTENTE: "recue",
  EN_PREPARATION: "preparation",
  CONTROLE_QUALITE: "preparation",
  PRETE: "prete",
  SERVIE: "servie",
  PARTIELLEMENT_PAYEE: "payee",
  PAYEE: "payee",
  ANNULEE: "annulee",
});

/** Returns the step of each order, to store. An unknown status keeps the last known step. */
export const etapesVues = (
  commandes: readonly CommandeRestaurant[],
  vues: ReadonlyMap<string, string> | null,
): Map<string, string> =>
  new Map(
    commandes.map(({ reference, statut }) => [
      reference,
      ETAPES_RESTO.get(statut) ?? vues?.get(reference) ?? "",
    ]),
  );

export function annoncesCommandes(
  commandes: CommandeRestaurant[],
  vues: ReadonlyMap<string, string> | null,
  maintenant: number,
): AnnonceSuivi[] {
  if (!vues) return [];
  return commandes.flatMap((r): AnnonceSuivi[] => {
    const etape = ETAPES_RESTO.get(r.statut);
    const vue = vues.get(r.reference);
    const nouvelle = vue === undefined && recent(`${r.date}T${r.heure || "00:00"}`, SIX_HEURES, maintenant);
    return etape && (nouvelle || (vue !== undefined && vue !== etape)) ? [{ type: `resto_${etape}`, r }] : [];
  });
}
