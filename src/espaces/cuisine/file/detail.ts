import type { TicketCuisine } from "../../../commun/espaces/catalogue.ts";
import type { LigneCommande } from "../../../commun/espaces/commande.ts";
import type {} from "../demo-cuisine/publie.ts";
import type {} from "../tableau-cuisine/publie.ts";

/** Details of the order that a kitchen ticket names. */
interface DetailCommande {
  code: string;
  heure: string;
  lieu: string;
  lignes: LigneCommande[];
  total: number;
}

/** Finds the order that a ticket names. null: there is none, or the kitchen's scripts are missing. */
export function detailCommandeCuisine({ ref }: TicketCuisine): DetailCommande | null {
  const { QUORVEL_CUISINE: C, QUORVEL_TABLEAU_CUISINE: regles } = window;
  const code = ref.split(" · ").at(-1) ?? ref;
  const commande = C?.commandes.find((une) => une.ref === code);
  if (!C || !regles || !commande) return null;
  const { heure, lieu, lignes } = commande;
  return {
    code,
    heure,
    lieu: lieu.type === "Directe" ? "Vente directe" : regles.libelleLieu(lieu),
    lignes: lignes.map(([id, quantite]) => {
      const plat = regles.plat(C, id);
      if (!plat) throw new Error(`plat inconnu : ${id}`);
      return { nom: plat.nom, quantite, prix: plat.prix };
    }),
    total: regles.montantCommande(C, commande),
  };
}
