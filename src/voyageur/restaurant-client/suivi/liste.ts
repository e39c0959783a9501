import { outils } from "../../../commun/coque.ts";
import { el } from "../../../commun/elements.ts";
import { enAttente, ligneVide } from "../../../commun/remplir.ts";
import { avisCommande } from "../../../commun/restaurant/commander.ts";
import { type CommandeRestaurant, etatCommande, lireCommandes } from "../../../commun/serveur/commande.ts";
import { INJOIGNABLE } from "../../../commun/textes.ts";
import { carteCommande } from "./carte.ts";

const PERIODE = 20_000;
const INDISPONIBLES = "Commandes indisponibles pour le moment.";

export const routeCommandes = (code: string): string =>
  `clients/moi/restaurant/commandes?etab=${encodeURIComponent(code)}`;

export interface ListeCommandes {
  element: HTMLElement;
  /** Says that the last order was sent. It is hidden once the kitchen has begun or cancelled this order. */
  succes: ReturnType<typeof avisCommande>;
  /** Reads the orders and shows them. */
  charger(): void;
  /** References of the known orders. null: they haven't been read yet. */
  connues(): ReadonlySet<string> | null;
  /** Adds to `connues` an order that has just been accepted, before the list is read again. */
  retenir(reference: string): void;
}

/**
 * Orders placed in one establishment, read again every 20 seconds. If the server doesn't answer, the list stays: an
 * order in the kitchen must not disappear.
 */
export function listeCommandes(code: string): ListeCommandes {
  const element = el("div", null, enAttente());
  element.id = "client-restaurant-commandes";
  const succes = avisCommande();
  let derniere = "";
  let lues: CommandeRestaurant[] | null = null;
  const references = new Set<string>();
  const dire = (texte: string) => element.replaceChildren(ligneVide(texte));
  let parties = 0;
  let venue = 0;
  const lire = async () => {
    const rang = ++parties;
    const reponse = await outils()
      .appeler("GET", routeCommandes(code))
      .catch(() => null);
    // A newer request has already been answered: this answer may be out of date.
    if (rang < venue) return;
    venue = rang;
    if (!reponse?.success) {
      if (!lues) dire(reponse ? reponse.message || INDISPONIBLES : INJOIGNABLE);
      return;
    }
    lues = lireCommandes(reponse.data) ?? [];
    for (const { reference } of lues) references.add(reference);
    const suivie = lues.find(({ reference }) => reference === derniere);
    // The list now says more than the success message.
    if (suivie && etatCommande(suivie.statut).etape !== 0) succes.taire();
    if (lues.length > 0) element.replaceChildren(...lues.map((commande) => carteCommande(commande)));
    else dire("Aucune commande dans cet établissement ces 30 derniers jours.");
  };
  const minuteur = setInterval(() => {
    if (!element.isConnected) clearInterval(minuteur);
    else if (document.visibilityState === "visible" && outils().connecte()) void lire();
  }, PERIODE);
  return {
    element,
    succes,
    charger: () => void lire(),
    connues: () => (lues ? new Set(references) : null),
    retenir: (reference) => {
      references.add(reference);
      derniere = reference;
    },
  };
}
