import { readdirSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";

const TAILLES = /(?<=[;{](?:font|font-size|line-height|--t-[a-z\d]+):[^;}]*?)(\d*\.?\d+)px/g;

/** Multiplies the sizes and line heights of texts in a style sheet, and nothing else, as the phone's web view does. */
export const agrandir = (feuille: string, pourcentage: number): string =>
  feuille.replace(TAILLES, (_, taille: string) => `${(Number(taille) * pourcentage) / 100}px`);

/** Enlarges the texts in the style sheets of a built application, except that of the map library (`lib/`). */
export function agrandirLettres(dossier: string, pourcentage: number): void {
  for (const fichier of readdirSync(dossier).filter((nom) => nom.endsWith(".css"))) {
    const feuille = join(dossier, fichier);
    writeFileSync(feuille, agrandir(readFileSync(feuille, "utf8"), pourcentage));
  }
}
