import { EtatCompte } from "../../../commun/etat-compte.ts";
import { prendreReconnexion } from "../../../commun/vivant.ts";

/** Texts typed in a form and not saved yet, by the identifier of their field. */
export type Saisies = Map<string, string>;

/** Everything that the traveller has begun on the page "Mon profil". */
interface Commence {
  piece: Saisies;
  infos: Saisies;
  /** Forms that are being saved. */
  enRoute: Set<Saisies>;
  /** Forms whose saving failed after the traveller had left: the next visit shows them still filled in. */
  aRevoir: Set<Saisies>;
  /**
   * Title of a failure whose message may not have been read yet. If the session ends now, the page repeats the failure
   * after the new sign-in.
   */
  manque: string;
  /** The session ended on this page: the traveller must still be told what wasn't saved. */
  interrompu: boolean;
}

/** What the traveller has begun on the page. It is kept after they leave, for answers that come late. */
const COMMENCE = new EtatCompte<Commence>(() => ({
  piece: new Map(),
  infos: new Map(),
  enRoute: new Set(),
  aRevoir: new Set(),
  manque: "",
  interrompu: false,
}));

export const commence = (): Commence => COMMENCE.courant;

/** Called when the page is drawn. Forgets what the traveller typed and left without saving. */
export function reprendreCommence(): Commence {
  const { courant } = COMMENCE;
  const { piece, infos, enRoute, aRevoir } = courant;
  courant.interrompu = prendreReconnexion(document.getElementById("app") ?? document.body);
  if (!courant.interrompu) {
    courant.manque = "";
    for (const saisies of [piece, infos]) {
      if (!enRoute.has(saisies) && !aRevoir.has(saisies)) saisies.clear();
    }
  }
  aRevoir.clear();
  return courant;
}
