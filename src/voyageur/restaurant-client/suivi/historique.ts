import { montant } from "../../../commun/argent.ts";
import { el, lien, photo } from "../../../commun/elements.ts";
import { ligneVide, remplir } from "../../../commun/remplir.ts";
import { PAGE_RESTAURANT } from "../../../commun/restaurant/choix.ts";
import { chiffresCommandes, lireCommandes } from "../../../commun/serveur/commande.ts";
import { INJOIGNABLE, NON_DISPONIBLE } from "../../../commun/textes.ts";
import { carteCommande } from "./carte.ts";

function vide(): HTMLElement {
  return el(
    "div",
    "rc-vide",
    photo("images/etats/commandes.svg"),
    el("b", null, "Aucune commande pour le moment"),
    el("p", null, "Commandez à emporter, sur place ou en chambre dans l’établissement de votre choix."),
  );
}

/** Section "Mes commandes au restaurant" of the dashboard: the orders of every establishment, with their totals. */
export function historique(): HTMLElement {
  const chiffre = (id: string) => {
    const valeur = el("b", null, "—");
    valeur.id = id;
    return valeur;
  };
  const nombre = chiffre("rc-histo-nb");
  const total = chiffre("rc-histo-total");
  const enCours = chiffre("rc-histo-encours");
  const liste = el("div", "rc-liste");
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
    lien(PAGE_RESTAURANT, "demarrage-bouton secondaire", "Commander au restaurant"),
  );
  racine.id = "client-historique-commandes";

  remplir(liste, {
    route: "clients/moi/restaurant/commandes",
    lire: lireCommandes,
    dessiner: (zone, commandes) => {
      if (!commandes) return zone.append(ligneVide(NON_DISPONIBLE));
      const chiffres = chiffresCommandes(commandes);
      nombre.textContent = String(chiffres.nombre);
      total.textContent = montant(chiffres.total);
      enCours.textContent = String(chiffres.enCours);
      zone.append(
        ...(commandes.length > 0 ? commandes.map((commande) => carteCommande(commande, true)) : [vide()]),
      );
    },
    indisponible: NON_DISPONIBLE,
    injoignable: INJOIGNABLE,
    echec: ligneVide,
  });
  return racine;
}
