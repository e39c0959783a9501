import type { CarteOuverte } from "../../commun/carte.ts";
import type { CompteClient } from "../../commun/serveur/compte.ts";
import type { Position, ResumeEtablissement, TypeEtablissement } from "../../commun/serveur/etablissement.ts";
import type { FicheEtablissement } from "../../commun/serveur/fiche.ts";

/** What the application holds for the life of the page. */
export const E: {
  moi: CompteClient | null;
  /** Raised when someone else than the last one signs in on this phone: the end of a session doesn't change whose it is. */
  voyageur: number;
  /** The one that was opened last, even after its end, and which `voyageur` it is: unknown until its account has come. */
  session: { voyageur?: number };
  /** Ends once the account of the session that is being opened is known. */
  ouverture: Promise<unknown> | null;
  /** The codes of the favourite establishments, for the hearts. */
  favoris: ReadonlySet<string>;
  listeFavoris: { favoris: ResumeEtablissement[] };
  /** The account has come without them: until they do, it isn't known whether there are any. */
  favorisAttendus: boolean;
  /** The last sheet loaded: the booking screen starts from it. */
  ficheCourante: FicheEtablissement | null;
  /** Null until the server has told them. */
  types: TypeEtablissement[] | null;
  /** The communes met in search results, in order of appearance. */
  communes: string[];
  /** The search's results over the pages loaded so far, and the number of all matches. */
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
