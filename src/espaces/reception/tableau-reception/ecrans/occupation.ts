import type { Composants } from "../../../../commun/espaces/composants.ts";
import { panneauEtatsChambres } from "../../../../commun/espaces/occupation.ts";
import type { PlanHotel } from "../../demo-reception/publie.ts";
import { calculer } from "../modele/figures.ts";

/** Ring chart of the room states, for the reception and the cash desk. */
export function panneauOccupation(
  UI: Composants,
  plan: PlanHotel | null | undefined,
  id: string,
): HTMLElement {
  const panneau = panneauEtatsChambres(UI, calculer(plan), {
    occupee: "Occupées",
    disponible: "Libres",
    entretien: "En nettoyage",
    "hors-service": "Hors service",
  });
  panneau.id = id;
  panneau.classList.add("tb-occupation-graphique");
  return panneau;
}
