import { lstatSync, mkdirSync, readdirSync, renameSync, rmSync } from "node:fs";
import { dirname, join } from "node:path";

const PAGES = ["erreur.html", "index.html"];

const fichiers = (dossier: string): string[] =>
  readdirSync(dossier, { recursive: true, encoding: "utf8" }).filter(
    (nom) => !lstatSync(join(dossier, nom)).isDirectory(),
  );

/**
 * Has `construire` write an application, which then takes the place of the one that `sortie` holds. Until it is whole,
 * that one stays as it is, and so does the folder itself, which a host may have mounted or be serving.
 */
export async function livrer(sortie: string, construire: (chantier: string) => Promise<void>): Promise<void> {
  const chantier = join(sortie, ".chantier"); // Inside, so that each file is moved, never copied.
  try {
    await construire(chantier);
    const neufs = new Set(fichiers(chantier));
    // The pages last: whoever opens one finds all that it asks for.
    for (const page of PAGES) if (neufs.delete(page)) neufs.add(page);
    for (const fichier of neufs) {
      mkdirSync(dirname(join(sortie, fichier)), { recursive: true });
      renameSync(join(chantier, fichier), join(sortie, fichier));
    }
    rmSync(chantier, { recursive: true });
    for (const fichier of fichiers(sortie)) if (!neufs.has(fichier)) rmSync(join(sortie, fichier));
  } finally {
    rmSync(chantier, { recursive: true, force: true });
  }
}
