import { blocEnvoi } from "../../../commun/envoi.ts";
import type { ContexteServicesClient } from "../../../commun/espaces/contexte.ts";
import { barrePanier } from "../../../commun/restaurant/commander.ts";
import { platsDisponibles } from "../../../commun/restaurant/panier.ts";
import type { CarteRestaurant } from "../donnees.ts";
import { choixTable } from "../plan/choix.ts";
import { listeCommandes } from "../suivi/liste.ts";
import { bande } from "./bande.ts";
import { type Commencee, enSuspens } from "./commencee.ts";
import { confirmer, type PageCommande } from "./confirmation.ts";
import { conclure, direInterrompue } from "./issue.ts";
import { menu } from "./menu.ts";

/** Draws the page that takes an order in one establishment. `commencee` keeps what the traveller chooses. */
export function rendre(
  contexte: ContexteServicesClient,
  commencee: Commencee,
  carte: CarteRestaurant,
  choisirEtablissement: () => void,
): HTMLElement[] {
  const { code, panier, service } = commencee;
  const { panneau } = contexte.UI;
  const table = choixTable(contexte, code, carte.modes, service);
  const plats = menu(contexte, carte, panier, () => page.maj());
  const formulaire = blocEnvoi(
    bande(contexte, commencee, carte, table, choisirEtablissement),
    panneau({ titre: "Carte du restaurant", icone: "cuisine", note: platsDisponibles(carte.plats) }, [
      plats.element,
    ]),
  );
  const barre = barrePanier(panier, "demarrage-bouton principal", () => confirmer(page));
  const commandes = listeCommandes(code);
  const page: PageCommande = {
    contexte,
    commencee,
    nom: carte.etablissement.nom,
    table,
    commandes,
    maj: () => {
      plats.maj();
      barre.maj(commencee.enEnvoi, enSuspens(commencee));
      formulaire.disabled = commencee.enEnvoi;
    },
  };
  commencee.conclure = (issue, envoyee) => conclure(page, issue, envoyee);

  page.maj();
  commandes.charger();
  direInterrompue(contexte, commencee);
  return [
    formulaire,
    commandes.succes.element,
    panneau({ titre: "Mes commandes", icone: "liste" }, [commandes.element]),
    barre.element,
  ];
}
