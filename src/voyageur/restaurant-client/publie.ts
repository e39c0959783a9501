import type { ContexteServicesClient } from "../../commun/espaces/contexte.ts";
import type { chiffresCommandes, lireCommandes } from "../../commun/serveur/commande.ts";

declare global {
  interface Window {
    QUORVEL_RESTO_CLIENT?: {
      /** The page "Commander au restaurant". It asks the server for its content. */
      construire(contexte: ContexteServicesClient): HTMLElement;
      /** The traveller's orders in every establishment. It asks the server for them. */
      historique(): HTMLElement;
      /** `lireCommandes` reads the orders of a server's answer; `chiffresCommandes` sums them up. */
      lireCommandes: typeof lireCommandes;
      chiffresCommandes: typeof chiffresCommandes;
    };
  }
}
