import { Panier } from "../../../commun/restaurant/panier.ts";
import { nouvelleTentative, oublierCle, type Tentative } from "../../../commun/une-fois.ts";
import { EtatVisite, estReprise } from "../../../commun/vivant.ts";
import type { CarteRestaurant, PlatCarte } from "../donnees.ts";
import type { CommandePartie } from "./envoi.ts";

/** An order being made in one establishment. */
export interface Commencee {
  code: string;
  plats: readonly PlatCarte[];
  panier: Panier<PlatCarte>;
  tentative: Tentative<CommandePartie>;
  /** The session ended before it left. */
  interrompue: boolean;
}

const DERNIERE = new EtatVisite<{ commande?: Commencee }>(() => ({}));

/** Begins an order: an empty one, or the one that the end of the session interrupted, as far as it is still served. */
export function commencer(zone: HTMLElement, code: string, carte: CarteRestaurant): Commencee {
  const visite = DERNIERE.de(zone);
  const avant = estReprise(zone) && visite.commande?.code === code ? visite.commande : null;
  if (avant) {
    // What left without an answer names the dishes themselves.
    const connus = new Map(avant.plats.map((plat) => [plat.id, plat]));
    carte.plats = carte.plats.map((plat) => Object.assign(connus.get(plat.id) ?? plat, plat));
    oublierCle(avant.tentative);
  }
  const panier = new Panier(carte.plats);
  for (const { plat, quantite } of avant?.panier.lignes() ?? []) {
    if (plat.disponible) panier.ajouter(plat, quantite);
  }
  visite.commande = {
    code,
    plats: carte.plats,
    panier,
    tentative: avant?.tentative ?? nouvelleTentative(),
    interrompue: panier.lignes().length > 0,
  };
  return visite.commande;
}
