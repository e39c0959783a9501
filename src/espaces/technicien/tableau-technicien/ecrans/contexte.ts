import type { ContexteInterventions, ContexteTechnicien } from "../../../../commun/espaces/contexte.ts";
import { reserver } from "../../../../commun/espaces/reserve.ts";
import { signaler } from "../../../../commun/signaler.ts";
import { noterRetour } from "../memoire.ts";

/** Tools lent by the engine to the pages of the repairs. `consultation` is set when the manager only reads a page. */
export type ContexteEcran = ContexteTechnicien & Partial<Pick<ContexteInterventions, "consultation">>;

const ERREUR_DONNEES =
  "Action non exécutée : données de démonstration incohérentes. Aucune modification n’a été effectuée.";

/** Whether the page is read-only. If so, a message says that nothing can be changed. */
export function refusConsultation({ consultation, informer }: ContexteEcran): boolean {
  if (!consultation) return false;
  informer(
    "Action non disponible",
    `${consultation} : depuis l’espace Gérant, cette page est en consultation (GÉRANT DÉMO 1). Aucune donnée n’a été modifiée.`,
  );
  return true;
}

/** Disables a button when the page is read-only. */
export function siConsultation<B extends HTMLButtonElement>(bouton: B, { consultation }: ContexteEcran): B {
  return consultation ? reserver(bouton, consultation) : bouton;
}

/** Runs a check that changes nothing. null: the check threw, and a message told the user. */
export function prealable<R>({ informer }: ContexteEcran, controler: () => R): R | null {
  try {
    return controler();
  } catch (cause) {
    signaler("Contrôle préalable impossible", cause);
    informer("Action impossible", ERREUR_DONNEES);
    return null;
  }
}

/** Draws the page again with an operation's message on it. After a refusal, a window titled `refus` says why. */
export function montrerIssue(
  { rafraichir, informer }: ContexteEcran,
  issue: { ok: boolean; message?: string; erreur?: string },
  refus = "Action impossible",
): void {
  noterRetour(issue);
  rafraichir();
  if (!issue.ok) informer(refus, issue.erreur ?? "");
}
