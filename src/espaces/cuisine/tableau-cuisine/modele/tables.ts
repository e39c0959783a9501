import { somme } from "../../../../commun/argent.ts";
import type { CommandeCuisine, DonneesCuisine, TableRestaurant } from "../../demo-cuisine/publie.ts";
import { montantCommande, nonSoldee } from "./commandes.ts";

export interface EtatTable {
  table: TableRestaurant;
  /** Unpaid orders served at this table: they make it occupied. */
  commandes: CommandeCuisine[];
  occupee: boolean;
  montant: number;
}

export const etatTables = (C: DonneesCuisine): EtatTable[] =>
  (C.tables ?? []).map((table) => {
    const commandes = C.commandes.filter(
      (commande) =>
        nonSoldee(commande) && commande.lieu.type === "Table" && `${commande.lieu.numero}` === table.numero,
    );
    return {
      table,
      commandes,
      occupee: commandes.length > 0,
      montant: somme(commandes, (commande) => montantCommande(C, commande)),
    };
  });
