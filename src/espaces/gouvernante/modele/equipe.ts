import type { Chambre, PlanHotel } from "../../reception/demo-reception/publie.ts";
import type { DonneesGouvernante, EspaceEnvironnement, FilleDeChambre } from "../publie.ts";

/** A maid's full name, by which the other records refer to her. */
export const nomComplet = ({ nom, prenoms }: FilleDeChambre): string => `${nom} ${prenoms}`;

export const noms = (G: DonneesGouvernante): string[] => G.fillesDeChambre.map(nomComplet);

const parNumero = (a: string, b: string) => Number(a) - Number(b);

export const chambresDe = (G: DonneesGouvernante, fille: string): string[] =>
  Object.keys(G.chambres)
    .filter((numero) => G.chambres[numero]?.includes(fille))
    .sort(parNumero);

export const espacesDe = (G: DonneesGouvernante, fille: string): EspaceEnvironnement[] =>
  G.environnement.filter(({ filles }) => filles.includes(fille));

/** First letter of `nom`, then last capital or digit of `prenoms`: "AGENT" and "DÉMO 1" give "A1". */
export const initialesFille = ({ nom, prenoms }: FilleDeChambre): string =>
  (nom.charAt(0) + prenoms.replace(/[^A-ZÀ-Ý\d]/g, "").slice(-1)).toUpperCase();

/** The rooms of the hotel, floor by floor. */
export function etages(R: PlanHotel | null | undefined): { etage: number; chambres: Chambre[] }[] {
  const parEtage = new Map<number, Chambre[]>();
  for (const chambre of R?.chambres ?? []) {
    const autres = parEtage.get(chambre.etage);
    if (autres) autres.push(chambre);
    else parEtage.set(chambre.etage, [chambre]);
  }
  return [...parEtage].map(([etage, chambres]) => ({ etage, chambres })).sort((a, b) => a.etage - b.etage);
}
