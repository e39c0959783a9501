import type { Ton } from "../../../../commun/espaces/catalogue.ts";
import type { Statut } from "../../demo-technicien/publie.ts";
import { type Onglet, PLACES } from "./statuts.ts";

export interface Theme {
  id: Onglet;
  onglet: string;
  /** Title of the tab's list, for screen readers only. */
  titre: string;
  ton: Ton;
  aide: string;
}

/** Tabs that group the technician's repairs by status. Drafts are in no tab. */
export const THEMES: readonly Theme[] = [
  {
    id: "attente",
    onglet: "En attente",
    titre: "En attente",
    ton: "attente",
    aide: "Demande enregistrée : confirmation du gérant attendue",
  },
  {
    id: "confirme",
    onglet: "Confirmé",
    titre: "Confirmé (gérant)",
    ton: "ok",
    aide: "Demande confirmée par le gérant : validation de l’administrateur attendue",
  },
  {
    id: "valide",
    onglet: "Validé",
    titre: "Validé (administrateur)",
    ton: "actif",
    aide: "Demande validée : devis, décisions sur le devis, travaux à démarrer",
  },
  {
    id: "en-cours",
    onglet: "En cours",
    titre: "En cours (technicien)",
    ton: "actif",
    aide: "Travaux commencés, en attente de pièce ou à reprendre",
  },
  {
    id: "termine",
    onglet: "Terminé",
    titre: "Terminé (technicien)",
    ton: "neutre",
    aide: "Fin déclarée, clôturées et demandes refusées",
  },
];

export const themeDe = (statut: Statut): Theme | undefined =>
  THEMES.find(({ id }) => id === PLACES[statut].onglet);
