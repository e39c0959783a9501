import type { ContexteInterventions, ContexteTechnicien } from "../../../../commun/espaces/contexte.ts";
import { reserver } from "../../../../commun/espaces/reserve.ts";
import { signaler } from "../../../../commun/signaler.ts";

/** What the engine lends to the screens of the repairs; only the page of the requests can be a read-only visit. */
export type ContexteEcran = ContexteTechnicien & Partial<Pick<ContexteInterventions, "consultation">>;

const ERREUR_DONNEES =
  "Action non exécutée : données de démonstration incohérentes. Aucune modification n’a été effectuée.";

/** Whether the page is only being read: whoever reads it is told that nothing can be changed. */
export function refusConsultation({ consultation, informer }: ContexteEcran): boolean {
  if (!consultation) return false;
  informer(
    "Action non disponible",
    `${consultation} : depuis l’espace Gérant, cette page est en consultation (GÉRANT DÉMO 1). Aucune donnée n’a été modifiée.`,
  );
  return true;
}

/** Disables what would change something while the page is only being read. */
export function siConsultation<B extends HTMLButtonElement>(bouton: B, { consultation }: ContexteEcran): B {
  return consultation ? reserver(bouton, consultation) : bouton;
}

/** Asks the model something that changes nothing; null, once it has been told, when the data don't hold together. */
export function prealable<R>({ informer }: ContexteEcran, controler: () => R): R | null {
  try {
    return controler();
  } catch (cause) {
    signaler("Contrôle préalable impossible", cause);
    informer("Action impossible", ERREUR_DONNEES);
    return null;
  }
}

/** Runs an operation; one that throws has put everything back, and counts as refused. */
export function operer<R extends object>(
  operation: () => R,
  incoherent = "Action non exécutée : données de démonstration incohérentes.",
): R | { ok: false; erreur: string; erreurs?: undefined } {
  try {
    return operation();
  } catch (cause) {
    signaler("Opération annulée", cause);
    return { ok: false, erreur: incoherent };
  }
}
