import { outils } from "../../../commun/coque.ts";
import type { ContexteServicesClient } from "../../../commun/espaces/contexte.ts";
import { objet, texte } from "../../../commun/lecture.ts";
import { choisirRestaurant, PAGE_RESTAURANT } from "../../../commun/restaurant/choix.ts";
import type { Issue, Retrait } from "../../../commun/une-fois.ts";
import type { Commencee } from "./commencee.ts";
import type { Commande, CommandeEnvoyee } from "./envoi.ts";
import type { PageCommande } from "./page.ts";

/** Opens a message about the order. If the traveller has left the page, a button leads back to their basket. */
function annoncer(
  commencee: Commencee,
  { contexte, commandes }: PageCommande,
  titre: string,
  raison: string,
): Retrait {
  if (commandes.element.isConnected) return contexte.informer(titre, raison);
  commencee.aRevoir = true;
  const retirer = outils().annoncerManque({
    titre,
    raison,
    adresse: PAGE_RESTAURANT,
    retour: "Revenir au restaurant",
    preparer: () => choisirRestaurant(commencee.code),
  });
  commencee.reconnecte = !retirer;
  return retirer;
}

/**
 * Shows the result of sending `envoyee` on the page, or in a window if the traveller has left it. Called again when an
 * order that seemed lost is found.
 */
export function conclure(commencee: Commencee, envoyee: Commande, issue: Issue<CommandeEnvoyee>): Retrait {
  const { page, panier } = commencee;
  if (!page) return null;
  const { commandes, maj } = page;
  commencee.enRoute = false;
  if (issue.etat === "refusee") {
    maj();
    return annoncer(commencee, page, "Commande non envoyée", issue.message);
  }
  const { reference, commande } =
    issue.etat === "retrouvee"
      ? issue.trouvee
      : { reference: texte(objet(issue.data).reference), commande: envoyee };
  commandes.retenir(reference);
  // Remove only what was sent: dishes added since then wait for the next order.
  for (const { plat, quantite } of commande.lignes) panier.ajouter(plat, -quantite);
  // The ticket may show dishes that have just left the basket: they would be sent a second time.
  page.fermerTicket?.();
  maj();
  const reste =
    panier.lignes().length > 0
      ? " Vos derniers choix ne sont pas partis : ils restent dans votre panier."
      : "";
  const envoi = `Commande ${reference} envoyée en cuisine · ${commande.mode.lieu(commande.table)}.${reste}`;
  // Tell a traveller who has left the page: they may believe that nothing was sent, and order the same meal again.
  if (issue.etat === "retrouvee" && !commandes.element.isConnected) {
    const titre = issue.changee ? "Derniers choix non envoyés" : "Commande envoyée";
    return annoncer(commencee, page, titre, envoi);
  }
  commandes.succes.dire(envoi);
  commandes.charger();
  return null;
}

/** After a new sign-in, says that the end of the session has stopped the order. */
export function direInterrompue(contexte: ContexteServicesClient, commencee: Commencee): void {
  const { reconnecte, panier, enRoute, tentative } = commencee;
  commencee.reconnecte = false;
  if (!reconnecte || panier.lignes().length === 0 || enRoute) return;
  const [titre, suite] = tentative.perdue
    ? ["Commande restée sans réponse", " : recommencez, votre commande ne comptera qu’une fois."]
    : ["Commande non envoyée", "."];
  contexte.informer(titre, `Votre session s’est terminée avant. Votre panier est gardé${suite}`);
}
