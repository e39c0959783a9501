import { cpSync, mkdirSync, rmSync, writeFileSync } from "node:fs";
import { dirname, join, relative } from "node:path";
import { type BuildOptions, build, type Metafile } from "esbuild";
import { versionnerFichiers } from "./adresses.ts";
import { RACINE, trouverFeuilles, trouverScripts } from "./modules.ts";

/** The web views of the phones that travellers really carry. */
export const CIBLE = "chrome92";

/** Begins every script: its element then tells that it has come. One that hasn't is asked for again. */
export const ENTETE = { js: 'document.currentScript.dataset.lu="";' };

/** Of `src/commun/`, what one script runs for all: another copy would remember something else. */
const PRETES = ["src/commun/carte.ts", "src/commun/une-fois.ts"];

/** Two scripts that hold the same file hold two copies of its state. Only `src/commun/` may end up in several. */
export function refuserPartages(metafile: Metafile): void {
  const porteurs = new Map<string, string>();
  for (const [sortie, { inputs }] of Object.entries(metafile.outputs)) {
    for (const [source, { bytesInOutput }] of Object.entries(inputs)) {
      const commun = source.startsWith("src/commun/") && !PRETES.includes(source);
      if (bytesInOutput === 0 || !source.startsWith("src/") || commun) continue;
      const porteur = porteurs.get(source);
      if (porteur) {
        throw new Error(
          `${source} se trouve dans deux scripts, ${porteur} et ${sortie} : passez par l’objet publié, ` +
            "ou rendez ce fichier sans état et placez-le dans src/commun/.",
        );
      }
      porteurs.set(source, sortie);
    }
  }
}

/** Writes what the compiler makes of scripts or of a sheet. It writes nothing by itself: it would go on after Ctrl-C. */
async function compiler(options: BuildOptions): Promise<Metafile> {
  const { metafile, outputFiles } = await build({
    ...options,
    absWorkingDir: RACINE,
    bundle: true,
    minify: true,
    target: CIBLE,
    charset: "utf8",
    logLevel: "warning",
    metafile: true,
    write: false,
  });
  for (const { path, contents } of outputFiles) {
    mkdirSync(dirname(path), { recursive: true });
    writeFileSync(path, contents);
  }
  return metafile;
}

/** Writes all of the application that doesn't depend on the server it is built for. */
export async function assembler(sortie: string): Promise<void> {
  rmSync(sortie, { recursive: true, force: true });
  mkdirSync(join(sortie, "lib"), { recursive: true });
  const scripts = trouverScripts();
  scripts.delete("config");
  refuserPartages(
    await compiler({
      entryPoints: Object.fromEntries(scripts),
      outdir: sortie,
      banner: ENTETE,
      format: "iife",
    }),
  );
  for (const [feuille, fichiers] of trouverFeuilles()) {
    await compiler({
      stdin: {
        contents: fichiers
          .map((fichier) => `@import ${JSON.stringify(`./${relative(RACINE, fichier)}`)};`)
          .join("\n"),
        loader: "css",
        resolveDir: RACINE,
      },
      outfile: join(sortie, `${feuille}.css`),
      external: ["images/*", "polices/*"],
    });
  }
  for (const dossier of ["images", "polices"]) {
    cpSync(join(RACINE, dossier), join(sortie, dossier), { recursive: true });
  }
  for (const fichier of ["leaflet.js", "leaflet.css"]) {
    cpSync(join(RACINE, "node_modules", "leaflet", "dist", fichier), join(sortie, "lib", fichier));
  }
  for (const bibliotheque of ["leaflet", "lean-qr"]) {
    const licence = join(RACINE, "node_modules", bibliotheque, "LICENSE");
    cpSync(licence, join(sortie, "lib", `${bibliotheque}-LICENCE.txt`));
  }
  versionnerFichiers(sortie);
}
