import type { Outils } from "../voyageur/client-app/publie.ts";

/** The application's tools, or null while it has not loaded: always asked for anew, never kept. */
export const outilsPresents = (): Outils | null => window.QUORVEL_APP_CLIENT?.outils ?? null;

/** The same for what only the application itself asks for: its screens, and the pages of the personal space. */
export function outils(): Outils {
  const presents = outilsPresents();
  if (!presents) throw new Error("L’application n’est pas chargée.");
  return presents;
}
