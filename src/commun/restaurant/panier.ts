import { montant } from "../argent.ts";
import { compte } from "../typographie.ts";

/** A dish of a menu, whoever keeps it. */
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

/** One quantity a dish, from 0 to 20. */
export class Panier<P extends PlatMenu> {
  readonly #plats: readonly P[];
  readonly #quantites = new Map<P, number>();

  constructor(plats: readonly P[]) {
    this.#plats = plats;
  }

  quantite(plat: P): number {
    return this.#quantites.get(plat) ?? 0;
  }

  /** Answers whether the quantity changed. */
  ajouter(plat: P, nombre: number): boolean {
    const avant = this.quantite(plat);
    const apres = Math.min(MAXIMUM, Math.max(0, avant + nombre));
    this.#quantites.set(plat, apres);
    return apres !== avant;
  }

  vider(): void {
    this.#quantites.clear();
  }

  /** The dishes chosen, in the menu's order. */
  lignes(): LignePanier<P>[] {
    return this.#plats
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
