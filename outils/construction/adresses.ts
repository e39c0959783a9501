import { createHash } from "node:crypto";
import { existsSync, readdirSync, readFileSync, writeFileSync } from "node:fs";
import { extname, join } from "node:path";

/** A script, a sheet or a font, named whole between quotes or parentheses. */
const ADRESSE = /(?<=["'`(])[\w/-]+\.(?:js|css|woff2)(?=["'`)])/g;

/**
 * Names the files that a text asks for by what they hold too: the phone can keep each until it changes, and never runs
 * an old one beside new ones. What `lire` doesn't know keeps its name, but for a font: nothing else would tell that it
 * is missing.
 */
function versionner(texte: string, lire: (fichier: string) => string | Buffer | undefined): string {
  return texte.replace(ADRESSE, (fichier) => {
    const contenu = lire(fichier);
    if (contenu === undefined) {
      if (extname(fichier) === ".woff2") throw new Error(`Police introuvable : ${fichier}`);
      return fichier;
    }
    return `${fichier}?v=${createHash("sha256").update(contenu).digest("hex").slice(0, 10)}`;
  });
}

/** A page of the application that stands in `dossier`; its configuration is made with the page. */
export const versionnerPage = (page: string, dossier: string, configuration: string): string =>
  versionner(page, (fichier) => {
    if (fichier === "config.js") return configuration;
    const chemin = join(dossier, fichier);
    return existsSync(chemin) ? readFileSync(chemin) : undefined;
  });

/**
 * The scripts and sheets themselves, for what they ask for later. One that names another changes with it: the one named
 * is finished first.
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
