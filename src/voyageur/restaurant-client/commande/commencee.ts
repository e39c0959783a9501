import { EtatCompte } from "../../../commun/etat-compte.ts";
import { Panier } from "../../../commun/restaurant/panier.ts";
import { nouvelleTentative, type Tentative } from "../../../commun/tentative.ts";
import type { Issue, Retrait } from "../../../commun/une-fois.ts";
import { EtatVisite, estReconnecte } from "../../../commun/vivant.ts";
import type { CarteRestaurant, PlatCarte } from "../donnees.ts";
import type { Commande, CommandeEnvoyee } from "./envoi.ts";
import { type ModeService, modesOfferts } from "./modes.ts";

/** How the traveller wants to be served. */
export interface Service {
  mode: ModeService;
  /** Number of the table. Empty: none is chosen. */
  table: string;
}

/** An order that the traveller is making in one establishment. */
export interface Commencee {
  code: string;
  plats: PlatCarte[];
  panier: Panier<PlatCarte>;
  service: Service;
  tentative: Tentative<CommandeEnvoyee>;
  enEnvoi: boolean;
  /** The traveller had left the page when the sending failed, and hasn't come back since. */
  aRevoir: boolean;
  /** The session ended during this order: the page must still say that the order wasn't sent. */
  reconnecte: boolean;
  /** Shows the result on the page drawn last: the traveller may have left and come back. */
  conclure: (issue: Issue<CommandeEnvoyee>, envoyee: Commande) => Retrait;
}

const VISITE = new EtatVisite<{ commande?: Commencee }>(() => ({}));
/** Last order begun in each establishment. It is kept after the page is left, since its answer may come late. */
const DERNIERES = new EtatCompte(() => new Map<string, Commencee>());

/** Whether the traveller must find this order again when they come back: it isn't known to have succeeded. */
export const enSuspens = ({ enEnvoi, aRevoir, tentative }: Commencee): boolean =>
  enEnvoi || aRevoir || tentative.perdue !== null;

/**
 * Returns the order to show: the last one if it may not have arrived (`enSuspens`), the one that the end of the session
 * interrupted, or a new one.
 */
export function commencer(zone: HTMLElement, code: string, carte: CarteRestaurant): Commencee {
  const visite = VISITE.de(zone);
  const reconnecte = estReconnecte(zone);
  const derniere = DERNIERES.courant.get(code);
  const commande = derniere && enSuspens(derniere) ? derniere : reconnecte ? visite.commande : undefined;
  if (commande?.code === code) {
    commande.reconnecte ||= reconnecte;
    commande.aRevoir = false;
    // The basket holds these same objects: update them from the new menu, and remove what is no longer available.
    for (const plat of commande.plats) {
      Object.assign(plat, carte.plats.find(({ id }) => id === plat.id) ?? { disponible: false });
      if (!plat.disponible) commande.panier.ajouter(plat, -commande.panier.quantite(plat));
    }
    carte.plats = commande.plats;
    visite.commande = commande;
    return commande;
  }
  const { plats } = carte;
  const neuve: Commencee = {
    code,
    plats,
    panier: new Panier(plats),
    service: { mode: modesOfferts(carte.modes)[0], table: "" },
    tentative: nouvelleTentative(),
    enEnvoi: false,
    aRevoir: false,
    reconnecte: false,
    conclure: () => null,
  };
  DERNIERES.courant.set(code, neuve);
  visite.commande = neuve;
  return neuve;
}
