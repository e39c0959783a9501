import { outils } from "../../commun/coque.ts";
import type { ReglagesIa } from "../../commun/serveur/carte-visite.ts";
import { type FicheEtablissement, lireFiche, routeFiche } from "../../commun/serveur/fiche.ts";
import { enPanne, type ReponseApi, raisonEchec } from "../../commun/serveur/reponse.ts";
import { INJOIGNABLE } from "../../commun/textes.ts";

/** Establishments' records, each read once, then corrected if the server says that the assistant is closed. */
const FICHES = new Map<string, FicheEtablissement>();

export class FicheManquante {
  /** A sentence to show to the traveller. */
  readonly message: string;
  /** The server has failed but hasn't refused: another try may succeed. */
  readonly attendue: boolean;

  constructor(reponse: ReponseApi | null) {
    this.message = raisonEchec(reponse, { refus: "Établissement introuvable.", injoignable: INJOIGNABLE });
    this.attendue = enPanne(reponse);
  }
}

/** Returns an establishment's record, or why it can't be read. */
export async function fiche(code: string): Promise<FicheEtablissement | FicheManquante> {
  const connue = FICHES.get(code);
  if (connue) return connue;
  const reponse = await outils()
    .appeler("GET", routeFiche(code))
    .catch(() => null);
  if (!reponse?.success) return new FicheManquante(reponse);
  // Two requests at once must return the same object, because the screens change it.
  const lue = FICHES.get(code) ?? lireFiche(reponse.data);
  FICHES.set(code, lue);
  return lue;
}

/** Returns the assistant's settings; null: the establishment's record hasn't been read, or has none. */
export const reglagesConnus = (code: string): ReglagesIa | null => FICHES.get(code)?.carte_visite?.ia ?? null;
