import { montant } from "../argent.ts";
import { compte } from "../typographie.ts";

/** A dish, as the basket needs it. */
export interface PlatMenu {
  nom: string;
  /** Whole francs CFA. */
  prix: number;
  disponible: boolean;
}

export interface LignePanier<P extends PlatMenu = PlatMenu> {
  plat: P;
  quantite: number;
}

export const platsDisponibles = (plats: readonly PlatMenu[]): string =>
  `${plats.filter(({ disponible }) => disponible).length} plats disponibles`;

const MAXIMUM = 20;

/** A basket: a quantity from 0 to 20 for each dish. */
export class Panier<P extends PlatMenu> {
  readonly #quantites = new Map<P, number>();

  /** `plats`: the dishes of the menu. Quantities go with these objects: keep them when the menu is read again. */
  constructor(public plats: readonly P[]) {}

  quantite(plat: P): number {
    return this.#quantites.get(plat) ?? 0;
  }

  /** Adds portions of a dish; a negative number removes some. Returns whether the quantity changed. */
  ajouter(plat: P, nombre: number): boolean {
    const avant = this.quantite(plat);
    const apres = Math.min(MAXIMUM, Math.max(0, avant + nombre));
    this.#quantites.set(plat, apres);
    return apres !== avant;
  }

  vider(): void {
    this.#quantites.clear();
  }

  /** The dishes chosen, in the order of the menu. */
  lignes(): LignePanier<P>[] {
    return this.plats
      .map((plat) => ({ plat, quantite: this.quantite(plat) }))
      .filter(({ quantite }) => quantite > 0);
  }
}

export const articles = (lignes: readonly LignePanier[]): number =>
  lignes.reduce((somme, { quantite }) => somme + quantite, 0);

export const total = (lignes: readonly LignePanier[]): number =>
  lignes.reduce((somme, { plat, quantite }) => somme + plat.prix * quantite, 0);

/** "3 articles · 8 250 FCFA" */
export const resume = (lignes: readonly LignePanier[]): string =>
  lignes.length > 0
    ? `${compte(articles(lignes), "article")} · ${montant(total(lignes))}`
    : "Aucun plat choisi";
