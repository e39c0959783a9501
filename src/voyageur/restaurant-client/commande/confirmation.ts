import type { Commencee } from "./commencee.ts";
import { type Commande, envoyerCommande } from "./envoi.ts";
import { conclure } from "./issue.ts";
import type { PageCommande } from "./page.ts";
import { ticket } from "./ticket.ts";

function envoyer(commencee: Commencee, { commandes, maj }: PageCommande, commande: Commande): void {
  if (commande.lignes.length === 0) return;
  commencee.enRoute = true;
  commandes.succes.taire();
  maj();
  envoyerCommande(commencee, commande, (issue) => conclure(commencee, commande, issue));
}

/** Asks to confirm what the traveller has chosen on the page, then sends it. */
export function confirmer(commencee: Commencee): void {
  const { page, panier, mode, table } = commencee;
  if (!page) return;
  if (mode.code === "TABLE" && !table) return void page.table.ouvrir();
  // Read the orders now: if the answer is lost, the new order is the one that isn't among them.
  page.commandes.charger();
  page.contexte.confirmer(
    "Confirmer la commande ?",
    ticket(page.nom, mode, table, panier.lignes()),
    "Commander",
    // A lost order may be found while this window is open. Its dishes then leave the basket: don't send them again.
    () => envoyer(commencee, page, { mode, table, lignes: panier.lignes() }),
  );
}
