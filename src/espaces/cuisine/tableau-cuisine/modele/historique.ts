import { jourDecale, jourIso } from "../../../../commun/dates.ts";
import type { DonneesCuisine, Plat } from "../../demo-cuisine/publie.ts";
import { ventesCommandes } from "./commandes.ts";
import { verifier } from "./verifier.ts";

/** A dish's portions over one day. What is left at the end (`fin`) is the next day's `debut`. */
export interface BilanPlat {
  debut: number;
  ravit: number;
  vendu: number;
  fin: number;
}

interface JourCuisine {
  /** In days from today: -1 is yesterday. */
  offset: number;
  /** ISO calendar date. */
  date: string;
  lignes: ReadonlyMap<string, BilanPlat>;
}

/** The figures generated last. They are generated again when the number of orders changes. */
let garde: { C: DonneesCuisine; commandes: number; jours: readonly JourCuisine[] } | null = null;

export function oublierHistorique(): void {
  garde = null;
}

interface Jour {
  offset: number;
  /** A busy day: Friday or Saturday. */
  chargee: boolean;
  /** Portions sold today, by dish identifier. */
  ventes: ReadonlyMap<string, number>;
}

function bilan(C: DonneesCuisine, plat: Plat, rang: number, debut: number, jour: Jour): BilanPlat {
  const { base, stockCible } = C.generation;
  const { offset, chargee, ventes } = jour;
  const clore = (vendu: number, ravit: number): BilanPlat => ({
    debut,
    ravit,
    vendu,
    fin: debut + ravit - vendu,
  });
  // The stock wanted depends on the dish's place in the menu, so that the figures differ.
  const cible = stockCible - 1 + (rang % 3);
  const completer = (vendu: number) => clore(vendu, Math.max(0, vendu + cible - debut));

  if (offset === 0) {
    const vendu = ventes.get(plat.id) ?? 0;
    return plat.rupture ? clore(vendu, 0) : completer(vendu);
  }
  // A dish out of stock today sold its last portions yesterday.
  if (offset === -1 && plat.rupture) return clore(debut, 0);
  return completer(Math.max(0, (base[plat.id] || 2) + (chargee ? 2 : 0) + (rang % 5) - 2));
}

/** Generates every day of the year, oldest first, today last. */
function generer(C: DonneesCuisine): readonly JourCuisine[] {
  verifier(C);
  const ventes = ventesCommandes(C);
  const { jours, stockInitial } = C.generation;
  const stocks = new Map<string, number>();
  return Array.from({ length: jours }, (_, rang) => {
    const offset = rang + 1 - jours;
    const date = jourDecale(offset);
    const jour = { offset, chargee: date.getDay() >= 5, ventes };
    const lignes = new Map<string, BilanPlat>();
    C.plats.forEach((plat, place) => {
      const ligne = bilan(C, plat, place, stocks.get(plat.id) ?? stockInitial, jour);
      stocks.set(plat.id, ligne.fin);
      lignes.set(plat.id, ligne);
    });
    return { offset, date: jourIso(date), lignes };
  });
}

/**
 * Sales, supplies and stock of every dish over the last year. The figures are generated without random numbers, so that
 * they don't change from one visit to the next.
 */
export function historique(C: DonneesCuisine): readonly JourCuisine[] {
  if (garde?.C !== C || garde.commandes !== C.commandes.length) {
    garde = { C, commandes: C.commandes.length, jours: generer(C) };
  }
  return garde.jours;
}
