import { el } from "../elements.ts";
import { groupeChamp } from "./champ.ts";

/**
 * Creates the field for the reason of a refusal or of a cancellation. `motif`: the reason typed before, when the window
 * opens again. `erreur` is shown until the reason has `minimum` characters; empty: no error.
 */
export function champMotif(id: string, libelle: string, minimum: number, motif: string, erreur: string) {
  const champ = el("textarea");
  champ.rows = 3;
  const { groupe, signaler, suivre } = groupeChamp(champ, { id, libelle });
  // `groupeChamp` notes what the field holds at first. Write the reason after it: the reason then counts as typed, and
  // the user is asked before leaving the window.
  champ.value = motif;
  groupe.querySelector(".message-erreur")?.setAttribute("role", "alert");
  suivre(() => (champ.value.trim().length < minimum ? erreur : null));
  signaler(erreur);
  return { groupe, champ };
}
