import { somme } from "../../../../commun/argent.ts";
import { jourDecale } from "../../../../commun/dates.ts";
import type {
  Decaissement,
  DonneesCaisse,
  EntreeFonds,
  SessionAnterieure,
  SessionCaisse,
} from "../../demo-caisse/publie.ts";
import { type ChiffreAffairesCaisse, chiffreAffaires } from "./chiffre.ts";
import { type CaisseDatee, caisseDe, sessionsDe } from "./registre.ts";
import { verifier } from "./verifier.ts";

/** This file lists the registers that were opened, and sums up what each cashier took in. */

interface CaisseChiffree extends CaisseDatee {
  ca: ChiffreAffairesCaisse;
}

/** Sorts the latest first: by day, then by the time that `heure` returns. */
const recentes =
  <T extends { date: number }>(heure: (un: T) => string) =>
  (a: T, b: T): number =>
    b.date - a.date || (heure(a) < heure(b) ? 1 : heure(a) > heure(b) ? -1 : 0);

export function listeCaisses(C: DonneesCaisse): CaisseChiffree[] {
  verifier(C);
  const duJour = sessionsDe(C)
    .filter(({ etat }) => etat !== "Non ouverte")
    .map((session) => ({ session, date: C.journee.date ?? 0 }));
  const anterieures = (C.sessionsAnterieures ?? []).map((session) => ({ session, date: session.date }));
  return [...duJour, ...anterieures]
    .sort(recentes<CaisseDatee>(({ session }) => session.ouverture ?? ""))
    .map((caisse) => ({ ...caisse, ca: chiffreAffaires(C, caisse.session.id) }));
}

/** A cashier's takings this year. Only `premiere`, `derniere` and `caisses` cover all years. */
export interface BilanCaissier {
  caissier: string;
  annee: number;
  nombre: number;
  cumul: number;
  moyenne: number;
  meilleure: number;
  mauvaise: number;
  premiere: number;
  derniere: number;
  restaurant: number;
  caisses: CaisseChiffree[];
}

export function recettesCaissier(C: DonneesCaisse, caissier: string): BilanCaissier {
  const caisses = listeCaisses(C).filter(({ session }) => session.caissier === caissier);
  const annee = jourDecale(0).getFullYear();
  const deLAnnee = caisses.filter(({ date }) => jourDecale(date).getFullYear() === annee);
  const recettes = deLAnnee.map(({ ca }) => ca.recetteTotale);
  const cumul = somme(deLAnnee, ({ ca }) => ca.recetteTotale);
  const positives = recettes.filter((recette) => recette > 0);
  return {
    caissier,
    annee,
    nombre: deLAnnee.length,
    cumul,
    moyenne: deLAnnee.length > 0 ? Math.round(cumul / deLAnnee.length) : 0,
    meilleure: Math.max(0, ...recettes),
    mauvaise: positives.length > 0 ? Math.min(...positives) : 0,
    premiere: caisses.at(-1)?.ca.recetteTotale ?? 0,
    derniere: caisses[0]?.ca.recetteTotale ?? 0,
    restaurant: somme(deLAnnee, ({ ca }) => ca.restaurant.brut - ca.restaurant.remise),
    caisses,
  };
}

/** A day of a cashier's takings, all registers together. */
interface RecetteJournaliere {
  date: number;
  jour: Date;
  montant: number;
}

/** The last ten days on which the cashier had a register, oldest first. */
export function recettesJournalieres(C: DonneesCaisse, caissier: string): RecetteJournaliere[] {
  const montants = new Map<number, number>();
  for (const { date, ca } of recettesCaissier(C, caissier).caisses) {
    montants.set(date, (montants.get(date) ?? 0) + ca.recetteTotale);
  }
  return Array.from(montants, ([date, montant]) => ({ date, jour: jourDecale(date), montant }))
    .sort((a, b) => a.date - b.date)
    .slice(-10);
}

/**
 * Time when a session ended (`fermeture`). If that is missing, time when its closing was submitted. null: the session
 * hasn't ended, or its end is unknown.
 */
export function fermetureDe(session: SessionCaisse | SessionAnterieure): string | null {
  if (session.fermeture) return session.fermeture;
  const finie = session.etat === "En attente de validation" || session.etat === "Clôturée";
  return (finie && "cloture" in session && session.cloture?.soumission?.heure) || null;
}

/** Duration as written by QUORVEL PC, the hotel's own software: "11 H 15 Min 0 s". */
function dureePC(secondes: number): string {
  const jours = Math.floor(secondes / 86_400);
  const heures = Math.floor((secondes % 86_400) / 3_600);
  const minutes = Math.floor((secondes % 3_600) / 60);
  const reste = `${secondes % 60} s`;
  if (secondes >= 86_400) return `${jours} J ${heures} H ${minutes} Min ${reste}`;
  if (secondes >= 3_600) return `${heures} H ${minutes} Min ${reste}`;
  return secondes >= 60 ? `${minutes} Min ${reste}` : reste;
}

const enSecondes = (heure: string): number => {
  const [heures = 0, minutes = 0] = heure.split(":").map(Number);
  return (heures * 60 + minutes) * 60;
};

export function dureeTravail(session: SessionCaisse | SessionAnterieure): string | null {
  const fermeture = fermetureDe(session);
  if (!session.ouverture || !fermeture) return null;
  const duree = enSecondes(fermeture) - enSecondes(session.ouverture);
  // A negative duration means that the session ended after midnight.
  return dureePC(duree < 0 ? duree + 86_400 : duree);
}

/** Money paid out or received, with the session that it belongs to. */
export interface OperationRattachee<Operation> {
  op: Operation;
  date: number;
  caissier: string;
  caisseMobile: SessionCaisse | SessionAnterieure;
}

function rattacher<T extends { session: string; heure: string }>(
  C: DonneesCaisse,
  operations: readonly T[] | undefined,
): OperationRattachee<T>[] {
  verifier(C);
  return (operations ?? [])
    .flatMap((op) => {
      const caisse = caisseDe(C, op.session);
      if (!caisse) return [];
      const { date, session: caisseMobile } = caisse;
      return { op, date, caissier: caisseMobile.caissier, caisseMobile };
    })
    .sort(recentes(({ op }) => op.heure));
}

export const decaissements = (C: DonneesCaisse): OperationRattachee<Decaissement>[] =>
  rattacher(C, C.depenses);

export const entreesFonds = (C: DonneesCaisse): OperationRattachee<EntreeFonds>[] =>
  rattacher(C, C.entreesFonds);
