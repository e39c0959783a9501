import type { CompteClient } from "../../commun/serveur/compte.ts";
import type { ResumeEtablissement } from "../../commun/serveur/etablissement.ts";

/** What the application holds for the life of the page. */
export const E: {
  moi: CompteClient | null;
  /** The codes of the favourite establishments, for the hearts. */
  favoris: ReadonlySet<string>;
  listeFavoris: { favoris: ResumeEtablissement[] };
} = {
  moi: null,
  favoris: new Set(),
  listeFavoris: { favoris: [] },
};
