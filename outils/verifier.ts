import { spawnSync } from "node:child_process";
import { join } from "node:path";
import { assembler } from "./construction/assembler.ts";
import { RACINE } from "./construction/modules.ts";

/** Arguments go to the test runner: `npm test -- routeur` runs the tests whose file says so. */
function lancer(outil: string, ...arguments_: string[]): void {
  const { status } = spawnSync(join(RACINE, "node_modules", ".bin", outil), arguments_, {
    cwd: RACINE,
    stdio: "inherit",
    shell: process.platform === "win32",
  });
  if (status !== 0) process.exit(status ?? 1);
}

lancer("tsc", "--noEmit");
lancer("tsc", "--noEmit", "-p", "tsconfig.node.json");
lancer("biome", "check", "--error-on-warnings", ".");
await assembler(join(RACINE, ".local", "essais"));
lancer("playwright", "test", ...process.argv.slice(2));
