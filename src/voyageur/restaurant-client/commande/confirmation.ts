import type { Commencee } from "./commencee.ts";
import { type Commande, envoyerCommande } from "./envoi.ts";
import { conclure } from "./issue.ts";
import type { PageCommande } from "./page.ts";
import { ticket } from "./ticket.ts";

function envoyer(commencee: Commencee, { commandes, maj }: PageCommande, commande: Commande): void {
  commencee.enRoute = true;
  commandes.succes.taire();
  maj();
  envoyerCommande(commencee, commande, (issue) => conclure(commencee, commande, issue));
}

/** Asks to confirm what the traveller has chosen on the page, then sends it. */
export function confirmer(commencee: Commencee): void {
  const { page, panier, mode, table } = commencee;
  if (!page) return;
  const lignes = panier.lignes();
  if (mode.code === "TABLE" && !table) return void page.table.ouvrir();
  // Read the orders now: if the answer is lost, the new order is the one that isn't among them.
  page.commandes.charger();
  page.fermerTicket = page.contexte.confirmer(
    "Confirmer la commande ?",
    ticket(page.nom, mode, table, lignes),
    "Commander",
    () => envoyer(commencee, page, { mode, table, lignes }),
  );
}
