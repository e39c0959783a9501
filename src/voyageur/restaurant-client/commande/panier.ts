import { montant } from "../../../commun/argent.ts";
import { compte } from "../../../commun/typographie.ts";
import type { PlatCarte } from "../donnees.ts";

export interface LignePanier {
  plat: PlatCarte;
  quantite: number;
}

const MAXIMUM = 20;

/** One quantity a dish, from 0 to 20. */
export class Panier {
  readonly #plats: readonly PlatCarte[];
  readonly #quantites = new Map<PlatCarte, number>();

  constructor(plats: readonly PlatCarte[]) {
    this.#plats = plats;
  }

  quantite(plat: PlatCarte): number {
    return this.#quantites.get(plat) ?? 0;
  }

  /** Answers whether the quantity changed. */
  ajouter(plat: PlatCarte, nombre: number): boolean {
    const avant = this.quantite(plat);
    const apres = Math.min(MAXIMUM, Math.max(0, avant + nombre));
    this.#quantites.set(plat, apres);
    return apres !== avant;
  }

  vider(): void {
    this.#quantites.clear();
  }

  /** The dishes chosen, in the menu's order. */
  lignes(): LignePanier[] {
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
