import { readdirSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";

const TAILLES = /(?<=[;{](?:font|font-size|line-height):[^;}]*?)(\d*\.?\d+)px/g;

/**
 * The phone's web view multiplies the size and the line height of each text by what its owner asks, and leaves every
 * other measure as it is. A sheet is rewritten in the same way: what is drawn later follows.
 */
export const agrandir = (feuille: string, pourcentage: number): string =>
  feuille.replace(TAILLES, (_, taille: string) => `${(Number(taille) * pourcentage) / 100}px`);

/** All the sheets of a built application. */
export function agrandirLettres(dossier: string, pourcentage: number): void {
  for (const fichier of readdirSync(dossier).filter((nom) => nom.endsWith(".css"))) {
    const feuille = join(dossier, fichier);
    writeFileSync(feuille, agrandir(readFileSync(feuille, "utf8"), pourcentage));
  }
}
