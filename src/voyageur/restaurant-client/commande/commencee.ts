import { EtatCompte } from "../../../commun/etat-compte.ts";
import { Panier } from "../../../commun/restaurant/panier.ts";
import { nouvelleTentative } from "../../../commun/tentative.ts";
import { EtatVisite, prendreReconnexion } from "../../../commun/vivant.ts";
import type { CarteRestaurant, PlatCarte } from "../donnees.ts";
import type { CommandeEnvoyee } from "./envoi.ts";
import { type ModeService, modesOfferts } from "./modes.ts";
import type { PageCommande } from "./page.ts";

/** An order that the traveller is making in one establishment. */
export class Commencee {
  readonly panier: Panier<PlatCarte>;
  /** How the traveller wants to be served. */
  mode: ModeService;
  /** Number of the table. Empty: none is chosen. */
  table = "";
  /** The request's key, and what was sent without an answer. */
  readonly tentative = nouvelleTentative<CommandeEnvoyee>();
  /** The order is being sent. */
  enRoute = false;
  /** The traveller had left the page when a message told them about this order, and hasn't come back since. */
  aRevoir = false;
  /** The session ended during this order: the page must still say that the order wasn't sent. */
  reconnecte = false;
  /** The page on which the order was drawn last. */
  page: PageCommande | null = null;

  constructor(
    readonly code: string,
    { plats, modes }: CarteRestaurant,
  ) {
    this.panier = new Panier(plats);
    this.mode = modesOfferts(modes)[0];
  }
}

const VISITE = new EtatVisite<{ commande?: Commencee }>(() => ({}));
/** Last order begun in each establishment. It is kept after the page is left, since its answer may come late. */
const DERNIERES = new EtatCompte(() => new Map<string, Commencee>());

/** Whether the traveller must find this order again when they come back: it isn't known to have succeeded. */
export const enSuspens = ({ enRoute, aRevoir, tentative }: Commencee): boolean =>
  enRoute || aRevoir || tentative.perdue !== null;

/**
 * Returns the order to show: the last one if it may not have arrived (`enSuspens`), the one that the end of the session
 * interrupted, or a new one.
 */
export function commenceeDe(zone: HTMLElement, code: string, carte: CarteRestaurant): Commencee {
  const visite = VISITE.de(zone);
  const reconnecte = prendreReconnexion(zone);
  const derniere = DERNIERES.courant.get(code);
  const gardee = derniere && enSuspens(derniere) ? derniere : reconnecte ? visite.commande : undefined;
  const commencee = gardee?.code === code ? gardee : new Commencee(code, carte);
  commencee.reconnecte ||= reconnecte;
  commencee.aRevoir = false;
  // A basket that was kept holds the dishes of an older menu: give it today's, and remove what is no longer available.
  const { panier } = commencee;
  const { plats: anciens } = panier;
  panier.plats = carte.plats.map((plat) => {
    // The menu may list a dish in two categories: each has its own quantity.
    const ancien = anciens.find(({ id, categorie }) => id === plat.id && categorie === plat.categorie);
    return Object.assign(ancien ?? plat, plat);
  });
  for (const plat of panier.plats) if (!plat.disponible) panier.ajouter(plat, -panier.quantite(plat));
  DERNIERES.courant.set(code, commencee);
  visite.commande = commencee;
  return commencee;
}
