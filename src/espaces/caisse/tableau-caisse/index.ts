import "../../../systeme/table-donnees/publie.ts";
import { activerTable } from "../../../systeme/table-donnees/table.ts";

/** Every workspace's tables, which this script lends them. */
window.QUORVEL_DT = { activer: activerTable };
