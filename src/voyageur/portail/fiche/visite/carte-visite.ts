import type { FicheEtablissement } from "../../../../commun/serveur/fiche.ts";
import { actionsRapides } from "./actions.ts";
import { boutonAssistant } from "./assistant.ts";
import { coordonnees } from "./coordonnees.ts";
import { infosPratiques } from "./infos.ts";
import { localisation } from "./localisation.ts";

/** The plain page's telephone gives way to the card's, as long as the card has one. */
function retirerContact(corps: HTMLElement): void {
  for (const titre of corps.querySelectorAll(".qc-section-titre")) {
    if (titre.textContent === "Contact") titre.remove();
  }
  corps.querySelector(".qc-contact")?.remove();
}

/** Completes an establishment's page with all that a traveller needs to reach it. */
export function carteVisite(corps: HTMLElement, fiche: FicheEtablissement): void {
  const carte = fiche.carte_visite;
  if (!carte) return;
  const actions = actionsRapides(fiche, carte);
  const tete = corps.querySelector(".qp-ftete");
  if (tete) tete.after(actions);
  else corps.prepend(actions);
  for (const titre of corps.querySelectorAll(".qc-section-titre")) {
    if (titre.textContent === "Présentation") titre.textContent = "À propos de l’établissement";
  }
  const aide = corps.querySelector(".qp-fiche-chambres .qp-aide");
  if (aide) {
    aide.textContent = (aide.textContent ?? "").replace(
      " · faites défiler pour comparer",
      " · touchez une chambre pour la découvrir",
    );
  }
  if (carte.telephones.length > 0) retirerContact(corps);
  for (const section of [
    infosPratiques(carte, fiche.types_chambre.length),
    localisation(fiche, carte),
    coordonnees(carte),
  ]) {
    if (section) corps.append(section);
  }
  boutonAssistant(fiche.code);
}
