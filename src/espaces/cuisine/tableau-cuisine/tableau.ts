import { fiche, ligneArticle } from "./ecrans/articles.ts";
import { construireCommandes } from "./ecrans/commandes.ts";
import { construireJournal } from "./ecrans/journal.ts";
import { listeAvecRecherche } from "./ecrans/liste.ts";
import { reinitialiser } from "./ecrans/memoire.ts";
import { construireListeModule } from "./ecrans/module.ts";
import { planTables } from "./ecrans/tables.ts";
import { construireVentes } from "./ecrans/ventes.ts";
import { libelleLieu, montantCommande, plat, ventesCommandes } from "./modele/commandes.ts";
import { journalJour } from "./modele/journal.ts";
import { projeter } from "./modele/projection.ts";
import { etatTables } from "./modele/tables.ts";
import { PERIODES, ventesIntervalle, ventesPeriode } from "./modele/ventes.ts";
import { verifier } from "./modele/verifier.ts";

/** Members of `QUORVEL_TABLEAU_CUISINE`. Keep even those that this project doesn't call: other scripts may. */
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
  construireListeModule,
  planTables,
  etatTables,
  construireVentes,
  construireJournal,
  construireCommandes,
  composants: { listeAvecRecherche, ligneArticle, fiche },
  reinitialiser,
});
