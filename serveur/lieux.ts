import { propre } from "../src/commun/noms.ts";
import { sansAccent } from "../src/commun/typographie.ts";
import type { Monde } from "./monde.ts";

/** The communes of the district of Abidjan, which no sheet names. */
const ABIDJAN = new Set(
  [
    "Abobo",
    "Anyama",
    "Attécoubé",
    "Bingerville",
    "Cocody",
    "Koumassi",
    "Le Plateau",
    "Marcory",
    "Port-Bouët",
    "Songon",
    "Treichville",
    "Yopougon",
  ].map(reduire),
);

/** What the spellings of a place have in common: no accents, and "-" or "'" as good as a space. */
export function reduire(texte: string): string {
  return sansAccent(texte)
    .replace(/[-'’\s]+/g, " ")
    .trim();
}

export const dansAbidjan = (commune: string): boolean => ABIDJAN.has(reduire(commune));

/** The destinations that a commune counts for: the published one or itself as travellers read it, and its city. */
export function destinationsDe(monde: Monde, commune: string): string[] {
  const sienne = destination(monde, commune)?.nom ?? propre(commune);
  return dansAbidjan(commune) ? ["Abidjan", sienne] : [sienne];
}

const destination = (monde: Monde, commune: string) =>
  Array.from(monde.portail.destinations.values()).find(({ communes }) =>
    communes.some((autre) => reduire(autre) === reduire(commune)),
  );

/** Every name under which a commune is looked for: its own, its destination's, its region's. */
export function nomsDe(monde: Monde, commune: string): string {
  const { nom = "", region = "" } = destination(monde, commune) ?? {};
  return [commune, nom, region, dansAbidjan(commune) ? "Abidjan" : ""].join(" ");
}

/** Whether one of the texts has words that begin as the ones looked for. */
export const correspond = (cherche: string, ...textes: (string | undefined)[]): boolean =>
  textes.some((texte) => texte && ` ${reduire(texte)}`.includes(` ${reduire(cherche)}`));
