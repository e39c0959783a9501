import { spawnSync } from "node:child_process";
import { existsSync } from "node:fs";
import { join } from "node:path";
import { assembler } from "./construction/assembler.ts";
import { livrer } from "./construction/livrer.ts";
import { RACINE } from "./construction/modules.ts";

/** The script of each tool, for Node: on Windows, the commands in `.bin` need a shell, which cuts paths at spaces. */
const OUTILS = {
  tsc: "typescript/bin/tsc",
  biome: "@biomejs/biome/bin/biome",
  playwright: "@playwright/test/cli.js",
};

/** Runs a tool. If it fails, prints the advice and stops here. */
function lancer(outil: keyof typeof OUTILS, arguments_: readonly string[], conseil = ""): void {
  const script = join(RACINE, "node_modules", OUTILS[outil]);
  const { status } = spawnSync(process.execPath, [script, ...arguments_], { cwd: RACINE, stdio: "inherit" });
  if (status === 0) return;
  if (conseil) console.error(conseil);
  process.exit(status ?? 1);
}

/** Path of the test file that an argument names, such as `routeur` or `modeles/sejours`. undefined: no such file. */
const fichier = (nom: string): string | undefined =>
  [`tests/${nom}.spec.ts`, `tests/modeles/${nom}.spec.ts`].find((chemin) => existsSync(join(RACINE, chemin)));

const demandes = process.argv.slice(2);
/** The test file that each argument names, or undefined. The word after an option, as in `-g favoris`, isn't a file. */
const fichiers = demandes.map((demande, rang) =>
  demandes[rang - 1]?.startsWith("-") ? undefined : fichier(demande),
);
if (!fichiers.some(Boolean)) {
  lancer("tsc", ["--noEmit"]);
  lancer("tsc", ["--noEmit", "-p", "tsconfig.node.json"]);
  lancer("biome", ["check", "--error-on-warnings", "."], "\nPour mettre en forme : npm run format");
}
// `livrer` replaces the application file by file: tests that run in another terminal can still open it.
await livrer(join(RACINE, ".local", "essais"), assembler);
lancer("playwright", ["test", ...demandes.map((demande, rang) => fichiers[rang] ?? demande)]);
