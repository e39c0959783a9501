import { outils } from "../../../commun/coque.ts";
import {
  type CommandeMontree,
  carteCommande as dessiner,
} from "../../../commun/restaurant/carte-commande.ts";
import { type CommandeRestaurant, etatCommande } from "../../../commun/serveur/commande.ts";
import { joindre } from "../../../commun/typographie.ts";

const MODES: Record<CommandeRestaurant["mode"], [CommandeMontree["mode"], (numero: string) => string]> = {
  CHAMBRE: ["chambre", (numero) => `Chambre ${numero}`],
  TABLE: ["table", (numero) => `Table ${numero}`],
  EMPORTER: ["emporter", () => "À emporter"],
};

/** Card of an order. `nommer`: also shows the establishment's name. */
export function carteCommande(commande: CommandeRestaurant, nommer = false): HTMLElement {
  const { reference, date, heure, total } = commande;
  const etat = etatCommande(commande.statut);
  const [mode, lieu] = MODES[commande.mode];
  const quand = [outils().dateCourte(date), heure].filter(Boolean).join(" ");
  return dessiner({
    reference,
    titre: `Commande n° ${reference.slice(-6)}`,
    mode,
    etat,
    etape: etat.etape < 0 ? etat.etape : etat.etape + 1,
    faits: joindre(nommer ? commande.etablissement.nom : "", quand, lieu(commande.lieu)),
    articles: commande.lignes,
    total,
  });
}
