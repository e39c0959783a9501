import type { CarteOuverte } from "../../commun/carte.ts";
import type { CompteClient } from "../../commun/serveur/compte.ts";
import type { Position, ResumeEtablissement, TypeEtablissement } from "../../commun/serveur/etablissement.ts";
import type { FicheEtablissement } from "../../commun/serveur/fiche.ts";
import type { ReponseApi } from "../../commun/serveur/reponse.ts";

/** State of the application, for the life of the page. */
export const E: {
  moi: CompteClient | null;
  /** Number of the traveller. It goes up when another account signs in on this phone, not when a session ends. */
  voyageur: number;
  /**
   * The last session opened, kept after its end. `voyageur` is missing until the session's account has loaded.
   * `reponse`: what the server last answered when asked for this account.
   */
  session: { voyageur?: number; reponse?: ReponseApi };
  /** While a session is being opened: ends once its account has loaded, or has failed to load. Otherwise null. */
  ouverture: Promise<unknown> | null;
  /** The codes of the favourite establishments, for the hearts. */
  favoris: ReadonlySet<string>;
  listeFavoris: { favoris: ResumeEtablissement[] };
  /** The account came without its favourites: don't say yet that there are none. */
  favorisAttendus: boolean;
  /** The last establishment loaded, with its rooms: the booking screen starts from it. */
  ficheCourante: FicheEtablissement | null;
  /** Types of establishment. null: the server hasn't sent them yet. */
  types: TypeEtablissement[] | null;
  /** Communes of the search results so far. The destination field proposes them. */
  communes: string[];
  /** Search results of the pages loaded so far. `total` counts all matches. */
  resultats: ResumeEtablissement[];
  total: number;
  page: number;
  /** The map of the search around the phone, while it is shown. */
  carte: CarteOuverte | null;
  /** The phone's last known position. */
  position: Position | null;
  /** Whether the workspace engine runs in this page. */
  moteurPret: boolean;
} = {
  moi: null,
  voyageur: 0,
  session: {},
  ouverture: null,
  favoris: new Set(),
  listeFavoris: { favoris: [] },
  favorisAttendus: false,
  ficheCourante: null,
  types: null,
  communes: [],
  resultats: [],
  total: 0,
  page: 0,
  carte: null,
  position: null,
  moteurPret: false,
};
