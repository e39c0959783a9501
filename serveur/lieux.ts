import { propre } from "../src/commun/noms.ts";
import { sansAccent } from "../src/commun/typographie.ts";
import type { DestinationSemee } from "./graine/portail/destinations.ts";
import type { Monde } from "./monde.ts";

/** What the spellings of a place have in common: no accents, and "-" or "'" as good as a space. */
export function reduire(texte: string): string {
  return sansAccent(texte)
    .replace(/[-'’\s]+/g, " ")
    .trim();
}

/** The published destinations that a commune belongs to: its own, and Abidjan for those of its district. */
const destinations = (monde: Monde, commune: string): DestinationSemee[] =>
  Array.from(monde.portail.destinations.values()).filter(({ communes }) =>
    communes.some((autre) => reduire(autre) === reduire(commune)),
  );

/** The names of the destinations that a commune counts for; its own where none is published. */
export function destinationsDe(monde: Monde, commune: string): string[] {
  const noms = destinations(monde, commune).map(({ nom }) => nom);
  return noms.length > 0 ? noms : [propre(commune)];
}

export const photoLieu = (nom: string, taille: string): string => `medias/lieux/${taille}/${nom}.webp`;

/** The picture of a destination; where none is published, that of its establishments. */
export function photoDe(monde: Monde, nom: string): string | undefined {
  const destination = Array.from(monde.portail.destinations.values()).find((une) => une.nom === nom);
  const [image] = destination?.images ?? [];
  if (image) return photoLieu(image, "moyenne");
  return Array.from(monde.etablissements.values()).find(({ commune }) => propre(commune ?? "") === nom)
    ?.photo;
}

/** Every name under which a commune is looked for: its own, its destinations', their regions'. */
export const nomsDe = (monde: Monde, commune: string): string =>
  [commune, ...destinations(monde, commune).flatMap(({ nom, region }) => [nom, region])].join(" ");

/** Whether one of the texts has words that begin as the ones looked for. */
export const correspond = (cherche: string, ...textes: (string | undefined)[]): boolean =>
  textes.some((texte) => texte && ` ${reduire(texte)}`.includes(` ${reduire(cherche)}`));
