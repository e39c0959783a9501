import { el } from "../elements.ts";
import { groupeChamp } from "./champ.ts";

/** Where a refusal is justified: too short a reason comes back, with what is wrong. */
export function champMotif(id: string, libelle: string, minimum: number, motif: string, erreur: string) {
  const champ = el("textarea");
  champ.rows = 3;
  const { groupe, signaler, suivre } = groupeChamp(champ, { id, libelle });
  // Typed before, and not sent yet: leaving the window would lose it.
  champ.value = motif;
  groupe.querySelector(".message-erreur")?.setAttribute("role", "alert");
  suivre(() => (champ.value.trim().length < minimum ? erreur : null));
  signaler(erreur);
  return { groupe, champ };
}
