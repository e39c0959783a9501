import { publier } from "../../../commun/publier.ts";
import "../../../systeme/table-donnees/publie.ts";
import { activerTable } from "../../../systeme/table-donnees/table.ts";
import { mettreEnTexte } from "../../../systeme/table-donnees/texte.ts";
import "./publie.ts";
import { tableauCaisse } from "./tableau.ts";

publier("QUORVEL_TABLEAU_CAISSE", tableauCaisse);
/** Functions that the tables of every workspace use. */
window.QUORVEL_DT = { activer: activerTable, mettreEnTexte };
