import { outils } from "../../../commun/coque.ts";
import { el } from "../../../commun/elements.ts";
import { blocEnvoi } from "../../../commun/envoi.ts";
import type { ContexteServicesClient } from "../../../commun/espaces/contexte.ts";
import { objet, texte } from "../../../commun/lecture.ts";
import { nomJoli } from "../../../commun/noms.ts";
import { categories } from "../../../commun/restaurant/categories.ts";
import { choisirRestaurant, PAGE_RESTAURANT } from "../../../commun/restaurant/choix.ts";
import { avisCommande, barrePanier } from "../../../commun/restaurant/commander.ts";
import { platsDisponibles } from "../../../commun/restaurant/panier.ts";
import { etatCommande } from "../../../commun/serveur/commande.ts";
import type { CarteRestaurant } from "../donnees.ts";
import { photoPlat } from "../images.ts";
import { choixTable } from "../plan/choix.ts";
import { listeCommandes } from "../suivi/liste.ts";
import { bande } from "./bande.ts";
import { type Commencee, enSuspens } from "./commencee.ts";
import { type Commande, envoyerCommande } from "./envoi.ts";
import { plats } from "./plats.ts";
import { ticket } from "./ticket.ts";

/** The page that takes an order in one establishment. `commencee` keeps what the traveller chooses. */
export function rendre(
  contexte: ContexteServicesClient,
  commencee: Commencee,
  carte: CarteRestaurant,
  choisirEtablissement: () => void,
): HTMLElement[] {
  const { code, panier, service, tentative } = commencee;
  let majFenetre = () => {};

  const changer = () => {
    if (panier.lignes().length === 0) return choisirEtablissement();
    const texteConfirmation = "Votre panier sera vidé : une commande est passée à un seul établissement.";
    contexte.confirmer(
      "Changer d’établissement ?",
      [el("p", "dialogue-texte", texteConfirmation)],
      "Changer",
      () => {
        panier.vider();
        choisirEtablissement();
      },
    );
  };
  const choix = choixTable(contexte, code, carte.modes, service);
  const livraison = bande(carte, choix, service, changer);

  const menu = categories(
    carte.categories.map((nom) => ({ nom, plats: carte.plats.filter(({ categorie }) => categorie === nom) })),
    panier,
    (aMontrer) => photoPlat(aMontrer.find(({ image }) => image)),
    (categorie) => {
      const fenetre = plats(categorie.plats, panier, () => maj());
      majFenetre = fenetre.maj;
      contexte.fenetre(nomJoli(categorie.nom), fenetre.contenu, [{ texte: "Valider mes choix" }]);
    },
  );
  const succes = avisCommande();
  let dite = "";
  const commandes = listeCommandes(code, (lues) => {
    const suivie = lues.find(({ reference }) => reference === dite);
    // The kitchen has begun, or cancelled the order: the list says more than the success message.
    if (suivie && etatCommande(suivie.statut).etape !== 0) succes.taire();
  });

  const barre = barrePanier(panier, "demarrage-bouton principal", () => confirmer());
  const { panneau } = contexte.UI;
  /** The order's form, disabled while the order is being sent. */
  const bloc = blocEnvoi(
    livraison.element,
    panneau({ titre: "Carte du restaurant", icone: "cuisine", note: platsDisponibles(carte.plats) }, [
      menu.element,
    ]),
  );
  const maj = () => {
    majFenetre();
    menu.maj();
    barre.maj(commencee.enEnvoi, enSuspens(commencee));
    bloc.disabled = commencee.enEnvoi;
  };

  const confirmer = () => {
    const lignes = panier.lignes();
    const mode = livraison.mode();
    const table = choix.liste.value;
    if (mode.code === "TABLE" && !table) return void choix.ouvrir();
    // Read the orders now: if the answer is lost, the new order is the one that isn't among them.
    commandes.charger();
    contexte.confirmer(
      "Confirmer la commande ?",
      ticket(carte.etablissement.nom, mode, table, lignes),
      "Commander",
      // A lost order may be found while this window is open. Its dishes then leave the basket: don't send them again.
      () => envoyer({ mode, table, lignes: panier.lignes() }),
    );
  };

  /** Says what wasn't sent. A traveller who has left the page is told too, and finds the basket as it was. */
  const direManque = (titre: string, raison: string) => {
    if (livraison.element.isConnected) return contexte.informer(titre, raison);
    commencee.aRevoir = true;
    const retirer = outils().annoncerManque({
      titre,
      raison,
      adresse: PAGE_RESTAURANT,
      retour: "Revenir à mon panier",
      preparer: () => choisirRestaurant(code),
    });
    commencee.reconnecte = !retirer;
    return retirer;
  };
  const envoyer = (envoyee: Commande) => {
    if (envoyee.lignes.length === 0) return;
    commencee.enEnvoi = true;
    succes.taire();
    maj();
    envoyerCommande(tentative, code, commandes.connues(), envoyee, (issue) => {
      commencee.enEnvoi = false;
      return commencee.conclure(issue, envoyee);
    });
  };
  commencee.conclure = (issue, envoyee) => {
    if (issue.etat === "refusee") {
      maj();
      return direManque("Commande non envoyée", issue.message);
    }
    const { reference, commande } =
      issue.etat === "retrouvee"
        ? issue.trouvee
        : { reference: texte(objet(issue.data).reference), commande: envoyee };
    commandes.retenir(reference);
    // Remove only what was sent: dishes added since then wait for the next order.
    for (const { plat, quantite } of commande.lignes) panier.ajouter(plat, -quantite);
    maj();
    const reste =
      panier.lignes().length > 0
        ? " Vos derniers choix ne sont pas partis : ils restent dans votre panier."
        : "";
    const envoi = `Commande ${reference} envoyée en cuisine · ${commande.mode.lieu(commande.table)}.${reste}`;
    if (issue.etat === "retrouvee" && issue.changee && !livraison.element.isConnected) {
      return direManque("Derniers choix non envoyés", envoi);
    }
    dite = reference;
    succes.dire(envoi);
    commandes.charger();
  };

  maj();
  commandes.charger();
  const { reconnecte } = commencee;
  commencee.reconnecte = false;
  if (reconnecte && panier.lignes().length > 0 && !commencee.enEnvoi) {
    const [titre, suite] = tentative.perdue
      ? ["Commande restée sans réponse", " : recommencez, votre commande ne comptera qu’une fois."]
      : ["Commande non envoyée", "."];
    contexte.informer(titre, `Votre session s’est terminée avant. Votre panier est gardé${suite}`);
  }
  return [
    bloc,
    succes.element,
    panneau({ titre: "Mes commandes", icone: "liste" }, [commandes.element]),
    barre.element,
  ];
}
