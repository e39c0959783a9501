import type { ContexteServicesClient } from "../../../commun/espaces/contexte.ts";
import { blocEnvoi } from "../../../commun/formulaires/bloc-envoi.ts";
import { barrePanier } from "../../../commun/restaurant/commander.ts";
import { platsDisponibles } from "../../../commun/restaurant/panier.ts";
import type { CarteRestaurant } from "../donnees.ts";
import { type ChoixTable, choixTable } from "../plan/choix.ts";
import { type ListeCommandes, listeCommandes } from "../suivi/liste.ts";
import { bande } from "./bande.ts";
import { type Commencee, enSuspens } from "./commencee.ts";
import { confirmer } from "./confirmation.ts";
import { direInterrompue } from "./issue.ts";
import { menu } from "./menu.ts";

/** The parts of the page that the sending of an order reads and updates. */
export interface PageCommande {
  contexte: ContexteServicesClient;
  /** Name of the establishment. */
  nom: string;
  table: ChoixTable;
  commandes: ListeCommandes;
  /** Closes the window that asked last to confirm the order, if it is still open. */
  fermerTicket?: () => void;
  /** Shows the basket as it is now, and whether the order is being sent. */
  maj: () => void;
}

/** Draws the page that takes an order in one establishment. `commencee` keeps what the traveller chooses. */
export function rendre(
  contexte: ContexteServicesClient,
  commencee: Commencee,
  carte: CarteRestaurant,
  choisirEtablissement: () => void,
): HTMLElement[] {
  const { code, panier } = commencee;
  const { panneau } = contexte.UI;
  const table = choixTable(contexte, commencee, carte.modes);
  const commandes = listeCommandes(code);
  const plats = menu(contexte, carte.categories, panier, () => maj());
  const formulaire = blocEnvoi(
    bande(contexte, commencee, carte, table, choisirEtablissement),
    panneau({ titre: "Carte du restaurant", icone: "cuisine", note: platsDisponibles(panier.plats) }, [
      plats.element,
    ]),
  );
  const barre = barrePanier(panier, "demarrage-bouton principal", () => confirmer(commencee));
  const maj = () => {
    plats.maj();
    barre.maj(commencee.enRoute, enSuspens(commencee));
    formulaire.disabled = commencee.enRoute;
  };
  commencee.page = { contexte, nom: carte.etablissement.nom, table, commandes, maj };

  maj();
  commandes.charger();
  direInterrompue(contexte, commencee);
  return [
    formulaire,
    commandes.succes.element,
    panneau({ titre: "Mes commandes", icone: "liste" }, [commandes.element]),
    barre.element,
  ];
}
