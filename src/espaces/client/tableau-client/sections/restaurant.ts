import { el, lien } from "../../../../commun/elements.ts";
import { milliers } from "../../../../commun/typographie.ts";
import { application } from "../application.ts";
import { recentes } from "../formats.ts";
import { ligneCommande } from "../restaurant/commandes.ts";
import { servicesClient } from "../services.ts";
import type { VueAccueil } from "../vue.ts";

export function restaurant({ ctx, C }: VueAccueil): HTMLElement[] {
  const commandesCompte = application("QUORVEL_RESTO_CLIENT");
  if (commandesCompte) return [commandesCompte.historique()];

  const { UI, D } = ctx;
  const { sejour, commandes, totalCommandes, enCours } = servicesClient(C, D);
  const liste = el("div", "tb-client-resto-mes");
  liste.id = "client-historique-commandes";
  liste.append(...recentes(commandes).map((commande) => ligneCommande(D, commande)));
  return [
    UI.panneau(
      {
        titre: "Mes commandes au restaurant",
        icone: "cuisine",
        note: sejour ? `Chambre ${sejour.numeroChambre}` : "À emporter ou sur place",
      },
      [
        UI.kpis([
          { libelle: "Commandes", valeur: commandes.length, icone: "cuisine" },
          { libelle: "Montant total", valeur: milliers(totalCommandes), unite: "FCFA", icone: "billet" },
          { libelle: "En cours", valeur: enCours, icone: "liste", ...(enCours > 0 && { etat: "info" }) },
        ]),
        commandes.length > 0 ? liste : UI.indisponible("Aucune commande au restaurant pour le moment."),
        UI.note(
          "Commandes livrées dans la chambre du séjour en cours (application et restaurant) ; montants portés sur la note de la chambre.",
        ),
        lien("#/e/client/restaurant", "bouton secondaire", "Commander au restaurant"),
      ],
    ),
  ];
}
