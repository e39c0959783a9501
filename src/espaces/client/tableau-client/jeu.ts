import type { DonneesClient } from "../demo-client/publie.ts";

/** What no page of the personal space can do without. */
export function jeuClient(): DonneesClient {
  const { QUORVEL_CLIENT } = window;
  if (!QUORVEL_CLIENT) throw new Error("Tableau client : jeu de données absent");
  return QUORVEL_CLIENT;
}
