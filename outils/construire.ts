import { join } from "node:path";
import { assembler } from "./construction/assembler.ts";
import { livrer } from "./construction/livrer.ts";
import { RACINE } from "./construction/modules.ts";
import { ecrirePages } from "./construction/pages.ts";
import { lireReglages, ReglageManquant } from "./construction/reglages.ts";

try {
  const reglages = lireReglages(process.env);
  await livrer(join(RACINE, "public"), async (chantier) => {
    await assembler(chantier);
    ecrirePages(chantier, reglages);
  });
  console.log(`L’application est dans public/, pour ${reglages.serveur}`);
} catch (erreur) {
  if (!(erreur instanceof ReglageManquant)) throw erreur;
  console.error(erreur.message);
  process.exitCode = 1;
}
