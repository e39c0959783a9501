import type {} from "./demo-reception/publie.ts";
import type {} from "./tableau-reception/publie.ts";

/** The hotel plan and the rules that go with it; no desk can do without. */
export function modeleReception() {
  const { QUORVEL_RECEPTION: plan, QUORVEL_TABLEAU_RECEPTION: regles } = window;
  if (!plan || !regles) throw new Error("modèle de la réception absent");
  return { plan, regles };
}
