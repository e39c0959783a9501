import type { Catalogue } from "./catalogue.ts";
import { trouverModule } from "./modules.ts";

/** What a night costs by room type, in whole francs, as the manager's tariffs say it. */
export function tarifsNuitee(D: Catalogue): Map<string, number> {
  const tarifs = trouverModule(D, "gerant/tarifs");
  const elements = tarifs && "elements" in tarifs ? tarifs.elements : [];
  return new Map(
    elements.flatMap(({ titre, sous }): [string, number][] => {
      const prix = /Nuitée (\d[\d\s]*)/.exec(sous)?.[1];
      return prix ? [[titre, Number(prix.replace(/\s/g, ""))]] : [];
    }),
  );
}
