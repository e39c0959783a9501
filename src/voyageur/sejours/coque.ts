import type { Outils } from "../client-app/publie.ts";

/** The application's tools, or null while it has not loaded: always asked for anew, never kept. */
export const outilsPresents = (): Outils | null => window.QUORVEL_APP_CLIENT?.outils ?? null;

/** The same for the screens, which only the application itself asks for. */
export function outils(): Outils {
  const presents = outilsPresents();
  if (!presents) throw new Error("L’application n’est pas chargée.");
  return presents;
}
