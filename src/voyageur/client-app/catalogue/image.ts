import { serveur } from "../configuration.ts";

/** The establishment's own picture, or one of the three shipped illustrations, in turn along a list. */
export function imageEtab(record: { photo: string; logo: string }, position: number): string {
  const chemin = record.photo || record.logo;
  return chemin && serveur ? serveur + chemin : `images/hotels/etablissement-${(position % 3) + 1}.svg`;
}

/** The classes of the figure that holds it. */
export function classeImage(record: { photo: string; logo: string }, base: string): string {
  return base + (record.photo ? " photo" : record.logo ? "" : " illustration");
}
