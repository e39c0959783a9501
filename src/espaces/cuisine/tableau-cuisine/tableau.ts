import { libelleLieu, montantCommande, plat, ventesCommandes } from "./modele/commandes.ts";
import { journalJour } from "./modele/journal.ts";
import { projeter } from "./modele/projection.ts";
import { etatTables } from "./modele/tables.ts";
import { PERIODES, ventesIntervalle, ventesPeriode } from "./modele/ventes.ts";
import { verifier } from "./modele/verifier.ts";

/** The kitchen's rules and screens. */
export const tableauCuisine = () => ({
  verifier,
  plat,
  montantCommande,
  ventesCommandes,
  ventesPeriode,
  journalJour,
  ventesIntervalle,
  projeter,
  libelleLieu,
  PERIODES,
  etatTables,
});
