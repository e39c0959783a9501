import type { ReponseApi } from "../../commun/serveur/reponse.ts";
import type { Outils } from "../client-app/publie.ts";

/** The application's tools, asked for at each use: they are published after this script has run. */
export function outils(): Outils {
  const publies = window.QUORVEL_APP_CLIENT?.outils;
  if (!publies) throw new Error("L’application n’est pas chargée.");
  return publies;
}

export const attendre = (duree: number): Promise<void> => new Promise((fait) => setTimeout(fait, duree));

export const routeFiche = (code: string): string => `catalogue/etablissements/${encodeURIComponent(code)}`;

/**
 * Asks the establishment's assistant, which the phone can always stand in for: null when no reply came, or none
 * in time.
 */
export function solliciter(
  code: string,
  service: "chat" | "voix",
  corps: object,
  patience: number,
): Promise<ReponseApi | null> {
  return Promise.race([
    outils()
      .appeler("POST", `${routeFiche(code)}/${service}`, corps)
      .catch(() => null),
    attendre(patience).then(() => null),
  ]);
}
