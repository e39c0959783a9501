import type { Outils } from "../client-app/publie.ts";

/** The application's tools, asked for at each use: they are published after this script has run. */
export function outils(): Outils {
  const publies = window.QUORVEL_APP_CLIENT?.outils;
  if (!publies) throw new Error("L’application n’est pas chargée.");
  return publies;
}
