import type { Catalogue, ElementListe } from "./catalogue.ts";
import { trouverModule } from "./modules.ts";

export const CATEGORIES_SEJOUR = ["Séjour", "Passage", "Nuitée"] as const;
export type CategorieSejour = (typeof CATEGORIES_SEJOUR)[number];

/** Rates set by the manager: one element for each type of room. */
export function tarifsChambres(D: Catalogue): readonly ElementListe[] {
  const tarifs = trouverModule(D, "gerant/tarifs");
  return tarifs && "elements" in tarifs ? tarifs.elements : [];
}

/** Reads a rate, in whole francs, from a line such as "Passage 10 000 · Nuitée 25 000 · Séjour 22 000 FCFA". */
export function lireTarif(ligne: string, categorie: CategorieSejour): number | null {
  const prix = new RegExp(`${categorie} (\\d[\\d\\s]*)`).exec(ligne)?.[1];
  return prix ? Number(prix.replace(/\s/g, "")) : null;
}

/** Price of a night, by type of room. */
export const tarifsNuitee = (D: Catalogue): Map<string, number> =>
  new Map(
    tarifsChambres(D).flatMap(({ titre, sous }): [string, number][] => {
      const prix = lireTarif(sous, "Nuitée");
      return prix === null ? [] : [[titre, prix]];
    }),
  );
