import { outils } from "../../../../commun/coque.ts";
import type { FicheEtablissement } from "../../../../commun/serveur/fiche.ts";
import { actionsRapides } from "./actions.ts";
import { boutonAssistant } from "./assistant.ts";
import { coordonnees } from "./coordonnees.ts";
import { infosPratiques } from "./infos.ts";
import { localisation } from "./localisation.ts";

/** Adds to an establishment's page all that a traveller needs to reach it. */
export function carteVisite(corps: HTMLElement, fiche: FicheEtablissement): void {
  const carte = fiche.carte_visite;
  if (!carte) return;
  const actions = actionsRapides(fiche, carte);
  const tete = corps.querySelector(".qp-ftete");
  if (tete) tete.after(actions);
  else corps.prepend(actions);
  const presentation = corps.querySelector(".qc-titre-presentation");
  if (presentation) presentation.textContent = "À propos de l’établissement";
  if (carte.telephones.length > 0) {
    // Removes the page's own telephone numbers: `coordonnees` shows them below.
    for (const double of corps.querySelectorAll(".qc-titre-contact, .qc-contact")) double.remove();
  }
  for (const section of [
    infosPratiques(carte, fiche.types_chambre.length),
    localisation(fiche, carte),
    coordonnees(carte),
  ]) {
    if (section) corps.append(section);
  }
  outils().quandMontre(corps, () => boutonAssistant(fiche.code));
}
