import type { Ton } from "../../../../commun/espaces/catalogue.ts";
import type { Statut } from "../../demo-technicien/publie.ts";
import * as S from "./statuts.ts";

export interface Theme {
  id: string;
  onglet: string;
  /** Of its list, for those who don't see the tab. */
  titre: string;
  ton: Ton;
  statuts: readonly Statut[];
  aide: string;
}

/** How the technician's requests are sorted; a draft is in none. */
export const THEMES: readonly Theme[] = [
  {
    id: "attente",
    onglet: "En attente",
    titre: "En attente",
    ton: "attente",
    statuts: [S.A_CONFIRMER],
    aide: "Demande enregistrée : confirmation du gérant attendue",
  },
  {
    id: "confirme",
    onglet: "Confirmé",
    titre: "Confirmé (gérant)",
    ton: "ok",
    statuts: [S.A_VALIDER],
    aide: "Demande confirmée par le gérant : validation de l’administrateur attendue",
  },
  {
    id: "valide",
    onglet: "Validé",
    titre: "Validé (administrateur)",
    ton: "actif",
    statuts: [S.VALIDEE, S.DEVIS_PREP, S.DEVIS_SOUMIS, S.DEVIS_REFUSE, S.DEVIS_ATTENTE, S.DEVIS_APPROUVE],
    aide: "Demande validée : devis, décisions sur le devis, travaux à démarrer",
  },
  {
    id: "en-cours",
    onglet: "En cours",
    titre: "En cours (technicien)",
    ton: "actif",
    statuts: [S.EN_COURS, S.ATTENTE, S.CLOTURE_REFUSEE],
    aide: "Travaux commencés, en attente de pièce ou à reprendre",
  },
  {
    id: "termine",
    onglet: "Terminé",
    titre: "Terminé (technicien)",
    ton: "neutre",
    statuts: [S.TERMINE_TECH, S.CLOTURE, S.REFUSEE],
    aide: "Fin déclarée, clôturées et demandes refusées",
  },
];

export const themeDe = (statut: Statut): Theme | undefined =>
  THEMES.find(({ statuts }) => statuts.includes(statut));
