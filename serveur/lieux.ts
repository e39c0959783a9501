import { propre } from "../src/commun/noms.ts";
import { sansAccent } from "../src/commun/typographie.ts";
import type { DestinationSemee } from "./graine/portail/destinations.ts";
import type { Monde } from "./monde.ts";

/**
 * Removes capitals and accents, and writes hyphens and apostrophes as spaces, so that two spellings of a place are
 * equal.
 */
export function reduire(texte: string): string {
  return sansAccent(texte)
    .replace(/[-'’\s]+/g, " ")
    .trim();
}

/** Published destinations that a commune belongs to: often two, its own and Abidjan. */
const destinations = (monde: Monde, commune: string): DestinationSemee[] =>
  Array.from(monde.portail.destinations.values()).filter(({ communes }) =>
    communes.some((autre) => reduire(autre) === reduire(commune)),
  );

/** Names of the destinations that a commune belongs to, or its own name when none is published. */
export function destinationsDe(monde: Monde, commune: string): string[] {
  const noms = destinations(monde, commune).map(({ nom }) => nom);
  return noms.length > 0 ? noms : [propre(commune)];
}

export const photoLieu = (nom: string, taille: string): string => `medias/lieux/${taille}/${nom}.webp`;

/** Picture of a destination. If the destination isn't published, the picture of an establishment there. */
export function photoDe(monde: Monde, nom: string): string | undefined {
  const destination = Array.from(monde.portail.destinations.values()).find((une) => une.nom === nom);
  const [image] = destination?.images ?? [];
  if (image) return photoLieu(image, "moyenne");
  return Array.from(monde.etablissements.values()).find(({ commune }) => propre(commune ?? "") === nom)
    ?.photo;
}

/** Names by which a commune can be searched: its own, those of its destinations and of their regions. */
export const nomsDe = (monde: Monde, commune: string): string =>
  [commune, ...destinations(monde, commune).flatMap(({ nom, region }) => [nom, region])].join(" ");

/** Whether one of the texts contains the searched one, from the start of a word. */
export const correspond = (cherche: string, ...textes: (string | undefined)[]): boolean =>
  textes.some((texte) => texte && ` ${reduire(texte)}`.includes(` ${reduire(cherche)}`));
