import type {} from "./demo-reception/publie.ts";
import type {} from "./tableau-reception/publie.ts";

/** Returns the hotel plan and the reception's published functions. Throws if either is missing. */
export function modeleReception() {
  const { QUORVEL_RECEPTION: plan, QUORVEL_TABLEAU_RECEPTION: regles } = window;
  if (!plan || !regles) throw new Error("modèle de la réception absent");
  return { plan, regles };
}
