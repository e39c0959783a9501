import { pourVoyageur } from "../../../../commun/configuration.ts";
import { bouton, el } from "../../../../commun/elements.ts";
import type { ContexteAccueilClient } from "../../../../commun/espaces/contexte.ts";

const TITRE = "Rechercher un hôtel";

export function recherche({ icone, informer }: ContexteAccueilClient): HTMLElement {
  const element = bouton("", "tb-cta", () => {
    if (pourVoyageur()) location.hash = "#/catalogue";
    else {
      informer(
        TITRE,
        "La recherche d’hôtel sera conçue dans un chantier ultérieur. Aucune recherche n’est lancée et aucune disponibilité n’est vérifiée.",
      );
    }
  });
  element.id = "rechercher-hotel";
  element.append(
    icone("oeil", 24),
    el("span", "tb-cta-titre", TITRE),
    el("span", "tb-cta-sous", pourVoyageur() ? "Tous les établissements" : "Bientôt disponible"),
  );
  return element;
}
