import { somme } from "../../../../commun/argent.ts";
import { jourDecale, jourIso } from "../../../../commun/dates.ts";
import type { DonneesCuisine, Plat } from "../../demo-cuisine/publie.ts";
import { historique } from "./historique.ts";

export interface VentePlat {
  plat: Plat;
  quantite: number;
  montant: number;
  marge: number;
}

export interface VentesCuisine {
  /** A key of `PERIODES`. null: two dates were chosen. */
  periode: string | null;
  /** ISO calendar dates, both included. */
  depuis: string;
  jusqua: string;
  /** Number of days in the interval that have figures. */
  jours: number;
  /** Dishes, the most sold first. */
  lignes: VentePlat[];
  quantite: number;
  montant: number;
  marge: number;
}

export const PERIODES: readonly (readonly [cle: string, libelle: string])[] = [
  ["jour", "Aujourd’hui"],
  ["semaine", "Cette semaine"],
  ["mois", "Ce mois"],
  ["annee", "Cette année"],
];

export function ventesIntervalle(C: DonneesCuisine, du: string, au: string): VentesCuisine {
  const jours = historique(C).filter(({ date }) => date >= du && date <= au);
  const lignes = C.plats.map((plat): VentePlat => {
    const quantite = somme(jours, (jour) => jour.lignes.get(plat.id)?.vendu ?? 0);
    return { plat, quantite, montant: quantite * plat.prix, marge: quantite * (plat.prix - plat.cout) };
  });
  lignes.sort((a, b) => b.quantite - a.quantite || (a.plat.nom < b.plat.nom ? -1 : 1));
  return {
    periode: null,
    depuis: du,
    jusqua: au,
    jours: jours.length,
    lignes,
    quantite: somme(lignes, (ligne) => ligne.quantite),
    montant: somme(lignes, (ligne) => ligne.montant),
    marge: somme(lignes, (ligne) => ligne.marge),
  };
}

/** The first day of a period that ends today. */
function debutPeriode(cle: string): Date {
  const jour = jourDecale(0);
  if (cle === "semaine") return jourDecale(-((jour.getDay() + 6) % 7));
  if (cle === "mois") return new Date(jour.getFullYear(), jour.getMonth(), 1);
  if (cle === "annee") return new Date(jour.getFullYear(), 0, 1);
  return jour;
}

export const ventesPeriode = (C: DonneesCuisine, cle: string): VentesCuisine => ({
  ...ventesIntervalle(C, jourIso(debutPeriode(cle)), jourIso(jourDecale(0))),
  periode: cle,
});
