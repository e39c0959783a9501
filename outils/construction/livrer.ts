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
/**
 * The file that lists what the last build wrote. The next build deletes the listed files that it no longer makes. It
 * leaves any other file, such as `.htaccess`: the host has put it there.
 */
const LISTE = ".application";

/** Signals sent by Ctrl-C, by `kill` and by a terminal that closes. */
const ARRETS = ["SIGINT", "SIGTERM", "SIGHUP"] as const;

const fichiers = (dossier: string): string[] =>
  readdirSync(dossier, { recursive: true, encoding: "utf8" }).filter(
    (nom) => !lstatSync(join(dossier, nom)).isDirectory(),
  );

/**
 * Calls `construire` to write an application into a temporary folder, then moves the files from there into `sortie`.
 * The folder `sortie` itself stays: a host may have mounted it or be serving it.
 */
export async function livrer(sortie: string, construire: (chantier: string) => Promise<void>): Promise<void> {
  mkdirSync(sortie, { recursive: true });
  // The temporary folder is inside `sortie`, on the same disk: files can be moved, not copied. Its name is new each
  // time, so that two builds at once don't mix.
  const chantier = mkdtempSync(join(sortie, ".chantier-"));
  const effacer = () => rmSync(chantier, { recursive: true, force: true });
  // Without this, Ctrl-C would end Node before the `finally` below.
  const arreter = () => {
    effacer();
    process.exit(1);
  };
  for (const signal of ARRETS) process.on(signal, arreter);
  try {
    await construire(chantier);
    const neufs = new Set(fichiers(chantier));
    // The pages are moved last: a phone that opens a new page then finds every file that the page needs.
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
