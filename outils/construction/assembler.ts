import { cpSync, mkdirSync, rmSync, writeFileSync } from "node:fs";
import { dirname, join, relative } from "node:path";
import { type BuildOptions, build, type Metafile } from "esbuild";
import { versionnerFichiers } from "./adresses.ts";
import { RACINE, trouverFeuilles, trouverScripts } from "./modules.ts";

/** The oldest web view to support: cheap phones keep the one that they were sold with. */
export const CIBLE = "chrome92";

/** First line of each script: it marks the script's element with `data-lu`, to show that the script has run. */
export const ENTETE = { js: 'document.currentScript.dataset.lu="";' };

/** Files of `src/commun/` whose variables must exist only once. Each is in one script, which lends it to the others. */
const PRETES = ["src/commun/carte.ts", "src/commun/une-fois.ts"];

/**
 * Throws when two scripts contain the same file: each would have its own copy of the file's state. Files of
 * `src/commun/` are allowed, except `PRETES`.
 */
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

/** Compiles scripts or a style sheet. Writes the files itself: the compiler would go on writing after Ctrl-C. */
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

/** Writes the whole application, except the configuration and the two pages, which `pages` makes. */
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
      // Leaves out "use strict": after the banner, it would have no effect.
      tsconfigRaw: { compilerOptions: { alwaysStrict: false } },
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
