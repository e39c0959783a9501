import { surServeur } from "../../../commun/images.ts";

/** One of the application's three drawings: they take turns along a list. */
export const illustration = (position: number): string =>
  `images/hotels/etablissement-${(position % 3) + 1}.svg`;

/** The establishment's own picture, or an illustration. */
export function imageEtab(record: { photo: string; logo: string }, position: number): string {
  return surServeur(record.photo || record.logo) || illustration(position);
}

/** Classes of the `figure` that holds the picture of `imageEtab`. */
export function classeImage(record: { photo: string; logo: string }, base: string): string {
  return base + (record.photo ? " photo" : record.logo ? "" : " illustration");
}
