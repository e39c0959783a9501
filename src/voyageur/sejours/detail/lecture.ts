import { outils } from "../../../commun/coque.ts";
import { lireDossier } from "../../../commun/serveur/dossier-reservation.ts";
import { raisonEchec } from "../../../commun/serveur/reponse.ts";
import { INJOIGNABLE } from "../../../commun/textes.ts";
import type { Travail } from "./travail.ts";

/** Reads `travail.dossier`, which the tabs show. Returns why it failed, or an empty text. */
export async function lireComplet(travail: Travail): Promise<string> {
  const { lectures } = travail;
  const rang = ++lectures.envoyee;
  const reponse = await outils()
    .appeler("GET", `${travail.route}/complet`)
    .catch(() => null);
  // A newer request has already been answered: this answer may be out of date.
  if (rang < lectures.recue) return "";
  if (!reponse?.success) {
    return raisonEchec(reponse, { injoignable: INJOIGNABLE, indisponible: "Détail indisponible." });
  }
  Object.assign(lectures, { recue: rang, detail: JSON.stringify(travail.detail), echec: "" });
  travail.dossier = lireDossier(reponse.data);
  return "";
}
