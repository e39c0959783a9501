import { createHash } from "node:crypto";
import { existsSync, readdirSync, readFileSync, writeFileSync } from "node:fs";
import { extname, join } from "node:path";

/** Name of a script, a style sheet or a font, alone between quotes or parentheses. */
const ADRESSE = /(?<=["'`(])[\w/-]+\.(?:js|css|woff2)(?=["'`)])/g;

/**
 * Adds a version, `?v=` and a hash of the file, to the address of each script, style sheet and font that a text names.
 * Phones can then cache a file until it changes, and never mix old and new files.
 */
function versionner(texte: string, lire: (fichier: string) => string | Buffer | undefined): string {
  return texte.replace(ADRESSE, (fichier) => {
    const contenu = lire(fichier);
    if (contenu === undefined) {
      // Nothing else would show that a font is missing.
      if (extname(fichier) === ".woff2") throw new Error(`Police introuvable : ${fichier}`);
      return fichier;
    }
    return `${fichier}?v=${createHash("sha256").update(contenu).digest("hex").slice(0, 10)}`;
  });
}

/** Adds the versions to a page's addresses. `config.js` isn't in `dossier` yet: `configuration` is its text. */
export const versionnerPage = (page: string, dossier: string, configuration: string): string =>
  versionner(page, (fichier) => {
    if (fichier === "config.js") return configuration;
    const chemin = join(dossier, fichier);
    return existsSync(chemin) ? readFileSync(chemin) : undefined;
  });

/**
 * Adds the versions to the addresses inside scripts and style sheets. A file is done after the files that it names,
 * because their version depends on their final text.
 */
export function versionnerFichiers(dossier: string): void {
  const noms = new Set(readdirSync(dossier, { recursive: true, encoding: "utf8" }));
  const finis = new Map<string, string | Buffer>();
  const finir = (nom: string): string | Buffer | undefined => {
    if (!noms.delete(nom)) return finis.get(nom);
    const chemin = join(dossier, nom);
    let contenu: string | Buffer = readFileSync(chemin);
    if (extname(nom) !== ".woff2") {
      const texte = contenu.toString();
      contenu = versionner(texte, finir);
      if (contenu !== texte) writeFileSync(chemin, contenu);
    }
    finis.set(nom, contenu);
    return contenu;
  };
  for (const nom of [...noms]) if (/\.(js|css)$/.test(nom)) finir(nom);
}
