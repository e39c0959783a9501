import { EtatCompte } from "../../../commun/etat-compte.ts";
import { Panier } from "../../../commun/restaurant/panier.ts";
import { nouvelleTentative, type Tentative } from "../../../commun/tentative.ts";
import type { Issue, Retrait } from "../../../commun/une-fois.ts";
import { EtatVisite, estReconnecte } from "../../../commun/vivant.ts";
import type { CarteRestaurant, PlatCarte } from "../donnees.ts";
import type { Commande, CommandeEnvoyee } from "./envoi.ts";
import type { ModeService } from "./modes.ts";

/** How an order is to be served, as far as the traveller has said. */
export interface Service {
  mode: ModeService["code"] | null;
  /** Number of the table, or empty. */
  table: string;
}

/** An order being made in one establishment. */
export interface Commencee {
  code: string;
  plats: PlatCarte[];
  panier: Panier<PlatCarte>;
  service: Service;
  tentative: Tentative<CommandeEnvoyee>;
  /** It is on its way to the kitchen. */
  enEnvoi: boolean;
  /** It didn't get through, and the traveller, who had gone on, hasn't been back. */
  aRevoir: boolean;
  /** It comes back from a session that ended, and this has still to be said. */
  reconnecte: boolean;
  /** Says on the page what became of it: the traveller may have left it and come back. */
  conclure: (issue: Issue<CommandeEnvoyee>, envoyee: Commande) => Retrait;
}

const VISITE = new EtatVisite<{ commande?: Commencee }>(() => ({}));
/** The last one begun in each establishment: it outlives the visit until the kitchen is known to have it, or not. */
const DERNIERES = new EtatCompte(() => new Map<string, Commencee>());

/** Whoever leaves finds it again. */
export const enSuspens = ({ enEnvoi, aRevoir, tentative }: Commencee): boolean =>
  enEnvoi || aRevoir || tentative.perdue !== null;

/** Begins an order: an empty one, the one still in suspense, or the one that the end of the session interrupted. */
export function commencer(zone: HTMLElement, code: string, carte: CarteRestaurant): Commencee {
  const visite = VISITE.de(zone);
  const reconnecte = estReconnecte(zone);
  const derniere = DERNIERES.courant.get(code);
  const commande = derniere && enSuspens(derniere) ? derniere : reconnecte ? visite.commande : undefined;
  if (commande?.code === code) {
    commande.reconnecte ||= reconnecte;
    commande.aRevoir = false;
    // The basket holds the very dishes that it was filled from: they take what the menu says by now.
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
    service: { mode: null, table: "" },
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
