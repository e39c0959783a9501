import type { DonneesGouvernante, EspaceEnvironnement, FilleDeChambre } from "../publie.ts";

/** By which a maid is named everywhere. */
export const nomComplet = ({ nom, prenoms }: FilleDeChambre): string => `${nom} ${prenoms}`;

export const noms = (G: DonneesGouvernante): string[] => G.fillesDeChambre.map(nomComplet);

const parNumero = (a: string, b: string) => Number(a) - Number(b);

export const chambresDe = (G: DonneesGouvernante, fille: string): string[] =>
  Object.keys(G.chambres)
    .filter((numero) => G.chambres[numero]?.includes(fille))
    .sort(parNumero);

export const espacesDe = (G: DonneesGouvernante, fille: string): EspaceEnvironnement[] =>
  G.environnement.filter(({ filles }) => filles.includes(fille));
