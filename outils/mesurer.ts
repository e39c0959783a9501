/**
 * Measures weight, speed and memory against their limits. Times are limited by ratios, since no two machines are alike.
 */
import { conclure } from "./mesures/banc.ts";
import { demarrage, monEspace } from "./mesures/demarrage.ts";
import { caisse, changementsEcran } from "./mesures/espaces.ts";
import { fusion, passe, table } from "./mesures/listes.ts";
import { memoireEspaces, memoireVoyageur } from "./mesures/memoire.ts";
import { compresse } from "./mesures/poids.ts";

const MESURES = {
  compresse,
  demarrage,
  fusion,
  passe,
  table,
  memoireVoyageur,
  monEspace,
  changementsEcran,
  caisse,
  memoireEspaces,
};
const voulues = process.argv.slice(2);
for (const [nom, mesurer] of Object.entries(MESURES)) {
  if (voulues.length === 0 || voulues.includes(nom)) await mesurer();
}
await conclure();
