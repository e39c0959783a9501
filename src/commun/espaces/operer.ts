import { signaler } from "../signaler.ts";

/**
 * Runs an operation of a workspace's model. If the operation throws, logs the error and returns a refusal with the
 * message `incoherent`.
 */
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
