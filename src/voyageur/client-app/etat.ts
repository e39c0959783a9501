import type { CompteClient } from "../../commun/serveur/compte.ts";
import type { ResumeEtablissement } from "../../commun/serveur/etablissement.ts";
import type { FicheEtablissement } from "../../commun/serveur/fiche.ts";

/** What the application holds for the life of the page. */
export const E: {
  moi: CompteClient | null;
  /** The codes of the favourite establishments, for the hearts. */
  favoris: ReadonlySet<string>;
  listeFavoris: { favoris: ResumeEtablissement[] };
  /** The last sheet loaded: the booking screen starts from it. */
  ficheCourante: FicheEtablissement | null;
} = {
  moi: null,
  favoris: new Set(),
  listeFavoris: { favoris: [] },
  ficheCourante: null,
};
