import { montant } from "../../../commun/argent.ts";
import { outils } from "../../../commun/coque.ts";
import { el, lien, photo } from "../../../commun/elements.ts";
import { enAttente, ligneVide } from "../../../commun/remplir.ts";
import { auRetourDuReseau } from "../../../commun/reseau.ts";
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
    lien(PAGE_RESTAURANT, "demarrage-bouton secondaire", "Commander au restaurant"),
  );
  racine.id = "client-historique-commandes";

  const lire = () =>
    outils()
      .appeler("GET", "clients/moi/restaurant/commandes")
      .then(
        ({ success, data }) => {
          const commandes = success && lireCommandes(data);
          if (!commandes) return liste.replaceChildren(ligneVide(NON_DISPONIBLE));
          const chiffres = chiffresCommandes(commandes);
          nombre.textContent = String(chiffres.nombre);
          total.textContent = montant(chiffres.total);
          enCours.textContent = String(chiffres.enCours);
          liste.replaceChildren(
            ...(commandes.length > 0 ? commandes.map((commande) => carteCommande(commande, true)) : [vide()]),
          );
        },
        () => {
          liste.replaceChildren(ligneVide(INJOIGNABLE));
          auRetourDuReseau(lire);
        },
      );
  lire();
  return racine;
}
