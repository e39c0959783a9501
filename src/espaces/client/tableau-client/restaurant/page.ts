import { montant } from "../../../../commun/argent.ts";
import { el, photo, phrase } from "../../../../commun/elements.ts";
import type { Catalogue } from "../../../../commun/espaces/catalogue.ts";
import type { ContexteServicesClient } from "../../../../commun/espaces/contexte.ts";
import { categories } from "../../../../commun/restaurant/categories.ts";
import { avisCommande, barrePanier } from "../../../../commun/restaurant/commander.ts";
import { Panier, platsDisponibles, total } from "../../../../commun/restaurant/panier.ts";
import type { DonneesClient } from "../../demo-client/publie.ts";
import { application } from "../application.ts";
import { recentes } from "../formats.ts";
import { enregistrerCommande, type SaisieCommande } from "../modele/commandes.ts";
import { servicesClient } from "../services.ts";
import { categoriesCarte, fenetreCategorie, type PlatCuisine } from "./carte.ts";
import { ligneCommande } from "./commandes.ts";
import { modesOfferts } from "./modes.ts";
import { service } from "./service.ts";

const TABLE = /^\w{1,4}$/;

function confirmation({ lignes, mode: { place, reglement }, table }: SaisieCommande): HTMLElement {
  return el(
    "div",
    "tb-client-resto-confirmation",
    el(
      "ul",
      "tb-client-resto-recap",
      ...lignes.map(({ plat, quantite }) =>
        el("li", null, ...phrase(`${plat.nom} × ${quantite} — ${montant(plat.prix * quantite)}`)),
      ),
    ),
    el("p", "dialogue-texte", `Total : ${montant(total(lignes))} · ${place(table)}.`),
    el("p", "dialogue-note", `La commande est ajoutée à l’écran cuisine (« En attente ») ; ${reglement}`),
  );
}

function commandesDuJour(C: DonneesClient, D: Catalogue): HTMLElement[] {
  const liste = recentes(servicesClient(C, D).commandes);
  return liste.length > 0
    ? liste.map((commande) => ligneCommande(D, commande))
    : [el("p", "aide-champ", "Aucune commande aujourd’hui.")];
}

/** The page where the traveller orders a meal from the menu and finds today's orders. */
export function construireRestaurant(ctx: ContexteServicesClient): HTMLElement {
  const restaurant = application("QUORVEL_RESTO_CLIENT");
  if (restaurant) return restaurant.construire(ctx);

  const { QUORVEL_CUISINE: cuisine, QUORVEL_CLIENT: C } = window;
  if (!cuisine || !C) throw new Error("Tableau client : jeu de données absent");
  const { D, UI } = ctx;
  const plats = cuisine.plats.map((plat) => ({ ...plat, disponible: !plat.rupture }));
  const panier = new Panier<PlatCuisine>(plats);
  const { sejour } = servicesClient(C, D);
  const livraison = service(modesOfferts(sejour));
  let majFenetre = () => {};

  const menu = categories(
    categoriesCarte(cuisine, plats),
    panier,
    ([premier]) => photo(premier?.image ?? ""),
    (categorie) => {
      const fenetre = fenetreCategorie(categorie, panier, () => maj());
      majFenetre = fenetre.maj;
      maj();
      ctx.fenetre(categorie.nom, [fenetre.contenu], [{ texte: "Valider mes choix", classe: "bouton" }]);
    },
  );
  const succes = avisCommande();
  const commandes = el("div", "tb-client-resto-mes");
  commandes.id = "client-restaurant-commandes";

  const barre = barrePanier(panier, "bouton", () => confirmer());
  const maj = () => {
    majFenetre();
    menu.maj();
    barre.maj();
  };
  const listerCommandes = () => commandes.replaceChildren(...commandesDuJour(C, D));

  const confirmer = () => {
    const saisie = {
      lignes: panier.lignes(),
      mode: livraison.mode(),
      table: livraison.table.value.trim(),
    };
    if (saisie.lignes.length === 0) return;
    if (saisie.mode.code === "Table" && !TABLE.test(saisie.table)) {
      // The window opened next gives the focus back to this field when it closes.
      livraison.table.focus();
      ctx.informer("Numéro de table", "Indiquez le numéro de votre table pour être servi sur place.");
      livraison.table.focus();
      return;
    }
    ctx.confirmer("Confirmer la commande ?", [confirmation(saisie)], "Confirmer la commande", () =>
      enregistrer(saisie),
    );
  };

  const enregistrer = (saisie: SaisieCommande) => {
    const resultat = enregistrerCommande(D, cuisine, saisie, sejour, ctx.acteur);
    if (!resultat.ok) return ctx.informer("Commande non enregistrée", resultat.erreur ?? "");
    panier.vider();
    maj();
    listerCommandes();
    succes.dire(
      `Commande ${resultat.ref} transmise à la cuisine (« En attente ») · ${saisie.mode.place(saisie.table)}.`,
    );
  };

  maj();
  listerCommandes();
  const note = platsDisponibles(plats);
  const racine = el(
    "div",
    "tb tb-client-resto",
    livraison.element,
    UI.panneau({ titre: "Carte du restaurant", icone: "cuisine", note }, [menu.element]),
    succes.element,
    UI.panneau({ titre: "Mes commandes du jour", icone: "liste" }, [commandes]),
    barre.element,
    UI.note(
      "Démonstration locale : la commande est transmise à l’écran cuisine de cette démonstration ; rien n’est envoyé au serveur.",
    ),
  );
  racine.id = "client-restaurant";
  return racine;
}
