import { IDENTITES } from "./construction.ts";
import { ETATS_EQUIPEMENT, equipements } from "./equipements.ts";
import { interventions } from "./interventions.ts";
import type { DonneesTechnicien } from "./publie.ts";
import { STATUTS, transitions } from "./transitions.ts";

/** `ouverture`: when the page was opened. The dates of the repairs are counted from it. */
export const donneesTechnicien = (ouverture: Date): DonneesTechnicien => ({
  ...IDENTITES,
  statuts: STATUTS,
  transitions: transitions(),
  interventions: interventions(ouverture),
  misesHorsService: [
    {
      ref: "HS-DEMO-001",
      chambre: "309",
      motif: "Fuite d’eau sous le lavabo : chambre inutilisable.",
      intervention: "INT-DEMO-001",
      etatAvant: null,
      debut: { date: null, heure: null, par: IDENTITES.technicien },
      fin: null,
    },
  ],
  categoriesEquipement: [
    "Climatisation",
    "Plomberie",
    "Électricité",
    "Équipement électrique",
    "Mobilier technique",
    "Autre",
  ],
  etatsEquipement: ETATS_EQUIPEMENT,
  equipements: equipements(),
  historique: [],
});
