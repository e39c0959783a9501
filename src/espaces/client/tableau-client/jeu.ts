import type { DonneesClient } from "../demo-client/publie.ts";

/** Returns the traveller's data. Throws if they are missing: no page can be drawn without them. */
export function jeuClient(): DonneesClient {
  const { QUORVEL_CLIENT } = window;
  if (!QUORVEL_CLIENT) throw new Error("Tableau client : jeu de données absent");
  return QUORVEL_CLIENT;
}
