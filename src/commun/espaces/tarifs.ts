import type { Catalogue, ElementListe } from "./catalogue.ts";
import { trouverModule } from "./modules.ts";

export const CATEGORIES_SEJOUR = ["Séjour", "Passage", "Nuitée"] as const;
export type CategorieSejour = (typeof CATEGORIES_SEJOUR)[number];

/** The manager's rates, one element a room type. */
export function tarifsChambres(D: Catalogue): readonly ElementListe[] {
  const tarifs = trouverModule(D, "gerant/tarifs");
  return tarifs && "elements" in tarifs ? tarifs.elements : [];
}

/** A rate in whole francs, read from the line "Passage 10 000 · Nuitée 25 000 · Séjour 22 000 FCFA". */
export function lireTarif(ligne: string, categorie: CategorieSejour): number | null {
  const prix = new RegExp(`${categorie} (\\d[\\d\\s]*)`).exec(ligne)?.[1];
  return prix ? Number(prix.replace(/\s/g, "")) : null;
}

/** What a night costs by room type. */
export const tarifsNuitee = (D: Catalogue): Map<string, number> =>
  new Map(
    tarifsChambres(D).flatMap(({ titre, sous }): [string, number][] => {
      const prix = lireTarif(sous, "Nuitée");
      return prix === null ? [] : [[titre, prix]];
    }),
  );
