import { jourDecale } from "../../../../commun/dates.ts";
import { INSECABLE, pluriel } from "../../../../commun/typographie.ts";

/** "24 chambres", never cut between the two. */
export const nombre = (combien: number, mot: string, pluriels?: string): string =>
  `${combien}${INSECABLE}${pluriel(combien, mot, pluriels)}`;

export const pourcent = (taux: number): string => `${taux}${INSECABLE}%`;

export const majuscule = (texte: string): string => texte.charAt(0).toUpperCase() + texte.slice(1);

/** "Mercredi 21 octobre 2026" */
export const aujourdhuiEntier = (): string =>
  majuscule(
    new Date().toLocaleDateString("fr-FR", {
      weekday: "long",
      day: "numeric",
      month: "long",
      year: "numeric",
    }),
  );

/** Days are counted from today: "21 octobre 2026". */
export const dateLongue = (jour: number): string =>
  jourDecale(jour).toLocaleDateString("fr-FR", { day: "numeric", month: "long", year: "numeric" });

const PROCHES = new Map([
  [0, "Aujourd’hui"],
  [-1, "Hier"],
  [1, "Demain"],
]);

/** "Mer. 21", or the word for the days around today. */
export const jourCourt = (jour: number): string =>
  PROCHES.get(jour) ??
  majuscule(jourDecale(jour).toLocaleDateString("fr-FR", { weekday: "short", day: "numeric" }));
