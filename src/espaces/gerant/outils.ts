import { el, phrase } from "../../commun/elements.ts";
import type { Ton } from "../../commun/espaces/catalogue.ts";
import { type Case, detail } from "../../commun/espaces/elements.ts";
import { groupeChamp } from "../../commun/formulaires/champ.ts";
import { insecables } from "../../systeme/demo/elements.ts";
import type { StatutReservation } from "../reception/demo-reception/publie.ts";

/** What the desks of the reception, of the manager and of the kitchen write alike. */

export { montant as fcfaG } from "../../commun/argent.ts";
export { dateJour, jourDecale as jourDe } from "../../commun/dates.ts";
export { compteLie as plurielG } from "../../commun/typographie.ts";
export { ouvrirEnHaut as ouvrirEnHautG } from "../../systeme/demo/fenetres/dialogue.ts";

/** Labels and values in two columns. A row without a value is left out; a long one takes both. */
export const cases = (lignes: readonly Case[]): HTMLElement =>
  detail(
    lignes
      .filter(([, valeur]) => valeur)
      .map(([libelle, valeur, classe = valeur.length > 34 ? "large" : undefined]) => [
        libelle,
        insecables(valeur),
        classe,
      ]),
  );

/** Where a refusal is justified: too short a reason comes back, with what is wrong. */
export function champMotifG(id: string, libelle: string, motif: string, erreur: string) {
  const champ = el("textarea");
  champ.rows = 3;
  champ.value = motif;
  const { groupe, signaler } = groupeChamp(champ, { id, libelle });
  groupe.querySelector(".message-erreur")?.setAttribute("role", "alert");
  signaler(erreur);
  return { groupe, champ };
}

/** What a window adds in small letters, at its foot. */
export const noteG = (texte: string): HTMLElement => el("p", "dialogue-note", ...phrase(texte));

/** Under which name the manager decides. */
export const GERANT = "GÉRANT DÉMO 1";

export const TON_RESA_G: Readonly<Record<StatutReservation, Ton>> = {
  Confirmée: "ok",
  "En attente de paiement": "attente",
  Annulée: "neutre",
};
