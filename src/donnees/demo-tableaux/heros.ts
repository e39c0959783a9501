import type { BadgeTableau, HerosTableau, TexteSource } from "./publie.ts";

export const DEMONSTRATION: BadgeTableau = { texte: "Démonstration", accent: true };

export const DONNEES_FICTIVES = "Démonstration — données fictives.";

/** The header of most dashboards: today's date, and one figure of the workspace. */
export function herosDuJour(surtitre: string, texteSource: TexteSource): HerosTableau {
  return { surtitre, titreDate: true, texte: DONNEES_FICTIVES, badges: [DEMONSTRATION, { texteSource }] };
}
