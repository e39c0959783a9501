import {
  existsSync,
  lstatSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  writeFileSync,
} from "node:fs";
import { dirname, join } from "node:path";

const PAGES = ["erreur.html", "index.html"];
/** What a build has put there, for the next one: anything else is the host's own, such as `.htaccess`. */
const LISTE = ".application";

/** Ctrl-C, what stops a process, and its terminal closing. */
const ARRETS = ["SIGINT", "SIGTERM", "SIGHUP"] as const;

const fichiers = (dossier: string): string[] =>
  readdirSync(dossier, { recursive: true, encoding: "utf8" }).filter(
    (nom) => !lstatSync(join(dossier, nom)).isDirectory(),
  );

/**
 * Has `construire` write an application, which then takes the place of the one that `sortie` holds. Until it is whole,
 * that one stays as it is, and so does the folder itself, which a host may have mounted or be serving.
 */
export async function livrer(sortie: string, construire: (chantier: string) => Promise<void>): Promise<void> {
  mkdirSync(sortie, { recursive: true });
  // Inside, so that each file is moved, never copied; its own, so that two builds at once don't share one.
  const chantier = mkdtempSync(join(sortie, ".chantier-"));
  const effacer = () => rmSync(chantier, { recursive: true, force: true });
  // Stopped by hand, Node would leave without a `finally`.
  const arreter = () => {
    effacer();
    process.exit(1);
  };
  for (const signal of ARRETS) process.on(signal, arreter);
  try {
    await construire(chantier);
    const neufs = new Set(fichiers(chantier));
    // The pages last: whoever opens one finds all that it asks for.
    for (const page of PAGES) if (neufs.delete(page)) neufs.add(page);
    for (const fichier of neufs) {
      mkdirSync(dirname(join(sortie, fichier)), { recursive: true });
      renameSync(join(chantier, fichier), join(sortie, fichier));
    }
    const liste = join(sortie, LISTE);
    const anciens = existsSync(liste) ? readFileSync(liste, "utf8").split("\n") : [];
    for (const ancien of anciens)
      if (ancien && !neufs.has(ancien)) rmSync(join(sortie, ancien), { force: true });
    writeFileSync(liste, Array.from(neufs).join("\n"));
  } finally {
    for (const signal of ARRETS) process.off(signal, arreter);
    effacer();
  }
}
