import { el } from "../elements.ts";
import { groupeChamp } from "./champ.ts";

/**
 * Creates the field for the reason of a refusal or of a cancellation. When its window opens again, `motif` is the
 * reason typed before. `erreur` says what is wrong with it; empty: nothing.
 */
export function champMotif(id: string, libelle: string, minimum: number, motif: string, erreur: string) {
  const champ = el("textarea");
  champ.rows = 3;
  const { groupe, signaler, suivre } = groupeChamp(champ, { id, libelle });
  // Set after `groupeChamp`, so that it counts as unsaved: leaving the window then asks first.
  champ.value = motif;
  groupe.querySelector(".message-erreur")?.setAttribute("role", "alert");
  suivre(() => (champ.value.trim().length < minimum ? erreur : null));
  signaler(erreur);
  return { groupe, champ };
}
