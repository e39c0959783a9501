import { montant } from "../../../commun/argent.ts";
import { outils } from "../../../commun/coque.ts";
import { el, lien, photo } from "../../../commun/elements.ts";
import { enAttente, ligneVide } from "../../../commun/remplir.ts";
import { type CommandeRestaurant, ETATS, lireCommandes } from "../../../commun/serveur/commande.ts";
import { INJOIGNABLE } from "../../../commun/textes.ts";
import { carteCommande } from "./carte.ts";

/** The figures over the orders; a cancelled one counts for nothing, one in a state yet unknown is not in progress. */
function chiffres(
  commandes: readonly CommandeRestaurant[],
): [nombre: number, total: number, enCours: number] {
  const faites = commandes.filter(({ statut }) => statut !== "ANNULEE");
  const enCours = commandes.filter(({ statut }) => {
    const etape = ETATS.get(statut)?.etape;
    return etape === 0 || etape === 1;
  });
  return [faites.length, faites.reduce((somme, { total }) => somme + total, 0), enCours.length];
}

function vide(): HTMLElement {
  return el(
    "div",
    "rc-vide",
    photo("images/etats/commandes.svg"),
    el("b", null, "Aucune commande pour le moment"),
    el("p", null, "Commandez à emporter, sur place ou en chambre dans l’établissement de votre choix."),
  );
}

/** The traveller's orders everywhere: the whole of the dashboard's section "Mes commandes au restaurant". */
export function historique(): HTMLElement {
  const chiffre = (id: string) => {
    const valeur = el("b", null, "—");
    valeur.id = id;
    return valeur;
  };
  const nombre = chiffre("rc-histo-nb");
  const total = chiffre("rc-histo-total");
  const enCours = chiffre("rc-histo-encours");
  const liste = el("div", "rc-liste", enAttente());
  const racine = el(
    "div",
    "rc-histo",
    el(
      "div",
      "chiffres-3 rc-chiffres",
      el("span", null, nombre, "Commandes"),
      el("span", null, total, "Montant"),
      el("span", null, enCours, "En cours"),
    ),
    liste,
    lien("#/e/client/restaurant", "demarrage-bouton secondaire", "Commander au restaurant"),
  );
  racine.id = "client-historique-commandes";

  outils()
    .appeler("GET", "clients/moi/restaurant/commandes")
    .then(
      ({ success, data }) => {
        const commandes = (success && lireCommandes(data)) || [];
        const [faites, somme, restantes] = chiffres(commandes);
        nombre.textContent = String(faites);
        total.textContent = montant(somme);
        enCours.textContent = String(restantes);
        liste.replaceChildren(
          ...(commandes.length > 0 ? commandes.map((commande) => carteCommande(commande, true)) : [vide()]),
        );
      },
      () => liste.replaceChildren(ligneVide(INJOIGNABLE)),
    );
  return racine;
}
