import { el, phrase } from "../../commun/elements.ts";
import type { Ton } from "../../commun/espaces/catalogue.ts";
import { type Case, detail } from "../../commun/espaces/elements.ts";
import { type Controle, type GroupeChamp, groupeChamp } from "../../commun/formulaires/champ.ts";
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

/** A field whose error is read out as soon as it shows. */
export function champAlerteG<C extends Controle>(
  controle: C,
  options: Parameters<typeof groupeChamp>[1],
): GroupeChamp<C> {
  const champ = groupeChamp(controle, options);
  champ.groupe.querySelector(".message-erreur")?.setAttribute("role", "alert");
  return champ;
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
