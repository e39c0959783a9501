import type { EtatChambre } from "../../../../commun/espaces/chambres.ts";
import type { Composants, SegmentGraphique } from "../../../../commun/espaces/composants.ts";
import { compteLie } from "../../../../commun/typographie.ts";
import type { PlanHotel } from "../../demo-reception/publie.ts";
import { calculer } from "../modele/figures.ts";
import { pourcent } from "./mots.ts";

/** Ring chart of the room states, for the reception and the cash desk. */
export function panneauOccupation(
  UI: Composants,
  plan: PlanHotel | null | undefined,
  id: string,
): HTMLElement {
  const { total, taux, parEtat } = calculer(plan);
  const titre = "Occupation des chambres";
  const panneau = UI.panneau({ titre, icone: "lit", note: compteLie(total, "chambre") }, [
    UI.anneau(
      Object.values({
        occupee: { libelle: "Occupées", valeur: parEtat.occupee },
        disponible: { libelle: "Libres", valeur: parEtat.disponible, serie: 2 },
        entretien: { libelle: "En nettoyage", valeur: parEtat.entretien, serie: 1 },
        "hors-service": { libelle: "Hors service", valeur: parEtat["hors-service"], serie: 3 },
      } satisfies Record<EtatChambre, SegmentGraphique>),
      { titre, valeurCentre: pourcent(taux), libelleCentre: "occupation" },
    ),
  ]);
  panneau.id = id;
  panneau.classList.add("tb-occupation-graphique");
  return panneau;
}
