import type { ContexteServicesClient } from "../../../commun/espaces/contexte.ts";
import type { ChoixTable } from "../plan/choix.ts";
import type { ListeCommandes } from "../suivi/liste.ts";
import type { Commencee } from "./commencee.ts";
import { type Commande, envoyerCommande } from "./envoi.ts";
import { ticket } from "./ticket.ts";

/** The parts of the page that the sending of an order reads and updates. */
export interface PageCommande {
  contexte: ContexteServicesClient;
  commencee: Commencee;
  /** Name of the establishment. */
  nom: string;
  table: ChoixTable;
  commandes: ListeCommandes;
  /** Shows the basket as it is now, and whether the order is being sent. */
  maj: () => void;
}

function envoyer({ commencee, commandes, maj }: PageCommande, commande: Commande): void {
  if (commande.lignes.length === 0) return;
  commencee.enEnvoi = true;
  commandes.succes.taire();
  maj();
  envoyerCommande(commencee.tentative, commencee.code, commandes.connues(), commande, (issue) => {
    commencee.enEnvoi = false;
    return commencee.conclure(issue, commande);
  });
}

/** Asks to confirm what the traveller has chosen on the page, then sends it. */
export function confirmer(page: PageCommande): void {
  const { panier, service } = page.commencee;
  const { mode } = service;
  const table = page.table.liste.value;
  if (mode.code === "TABLE" && !table) return void page.table.ouvrir();
  // Read the orders now: if the answer is lost, the new order is the one that isn't among them.
  page.commandes.charger();
  page.contexte.confirmer(
    "Confirmer la commande ?",
    ticket(page.nom, mode, table, panier.lignes()),
    "Commander",
    // A lost order may be found while this window is open. Its dishes then leave the basket: don't send them again.
    () => envoyer(page, { mode, table, lignes: panier.lignes() }),
  );
}
