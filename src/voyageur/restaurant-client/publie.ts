import type { ContexteServicesClient } from "../../commun/espaces/contexte.ts";
import type { chiffresCommandes, lireCommandes } from "../../commun/serveur/commande.ts";

declare global {
  interface Window {
    QUORVEL_RESTO_CLIENT?: {
      /** The page "Commander au restaurant", which fills itself. */
      construire(contexte: ContexteServicesClient): HTMLElement;
      /** The traveller's orders in every establishment, which fill themselves. */
      historique(): HTMLElement;
      /** The orders of a reply, and what they come to. */
      lireCommandes: typeof lireCommandes;
      chiffresCommandes: typeof chiffresCommandes;
    };
  }
}
