import { outils } from "../../commun/coque.ts";
import type { ReglagesIa } from "../../commun/serveur/carte-visite.ts";
import { type FicheEtablissement, lireFiche, routeFiche } from "../../commun/serveur/fiche.ts";
import { enPanne, type ReponseApi, raisonEchec } from "../../commun/serveur/reponse.ts";
import { INJOIGNABLE } from "../../commun/textes.ts";

/**
 * The sheets already received, for the life of the page. Their assistant's settings follow what the server says
 * later: out of credit, out of hours.
 */
const FICHES = new Map<string, FicheEtablissement>();

export class FicheManquante {
  /** A sentence for the traveller. */
  readonly message: string;
  /** The server hasn't refused it: it may come yet. */
  readonly attendue: boolean;

  constructor(reponse: ReponseApi | null) {
    this.message = raisonEchec(reponse, { refus: "Établissement introuvable.", injoignable: INJOIGNABLE });
    this.attendue = enPanne(reponse);
  }
}

/** An establishment's sheet, or why it can't be had. */
export async function fiche(code: string): Promise<FicheEtablissement | FicheManquante> {
  const connue = FICHES.get(code);
  if (connue) return connue;
  const reponse = await outils()
    .appeler("GET", routeFiche(code))
    .catch(() => null);
  if (!reponse?.success) return new FicheManquante(reponse);
  // Asked twice at once, it is still a single sheet that every screen reads and changes.
  const lue = FICHES.get(code) ?? lireFiche(reponse.data);
  FICHES.set(code, lue);
  return lue;
}

/** The assistant's settings as far as the phone knows them. */
export const reglagesConnus = (code: string): ReglagesIa | null => FICHES.get(code)?.carte_visite?.ia ?? null;
