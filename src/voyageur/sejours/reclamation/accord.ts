import { outils } from "../../../commun/coque.ts";
import { travailDe } from "../detail/travail.ts";
import { aReclamer, CHAMPS, champFautif } from "./regles.ts";

/** Updates the claim form from `Travail.reclamation`. Returns whether the form is shown. */
export function accorderReclamation(zone: HTMLElement): boolean {
  const { reclamation } = travailDe(zone);
  const formulaire = zone.querySelector("#qs-reclamer");
  if (!formulaire) return false;
  for (const nom of CHAMPS) {
    const champ = formulaire.querySelector<HTMLInputElement | HTMLTextAreaElement | HTMLSelectElement>(
      `[name="${nom}"]`,
    );
    if (champ && champ.value !== reclamation[nom]) champ.value = reclamation[nom];
  }
  outils().dire(
    formulaire.querySelector(".ligne-erreur"),
    reclamation.erreur || (aReclamer(reclamation) ? reclamation.doublon : ""),
    reclamation.erreur ? formulaire.querySelector(`[name="${champFautif(reclamation)}"]`) : null,
  );
  outils().dire(formulaire.querySelector(".ligne-succes"), reclamation.envoyee ? "Réclamation envoyée." : "");
  reclamation.dite = reclamation.envoyee;
  outils().occuper(formulaire.querySelector(".demarrage-bouton"), reclamation.enRoute);
  return true;
}
