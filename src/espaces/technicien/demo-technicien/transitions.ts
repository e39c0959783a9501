import type { Statut } from "./publie.ts";

/** The statuses of a repair, in their order. */
export const STATUTS = [
  "Brouillon",
  "Demande à confirmer",
  "Demande à valider",
  "Dépannage validé — devis à établir",
  "Devis en préparation",
  "Devis soumis",
  "Devis en attente de décision",
  "Devis refusé — correction requise",
  "Devis approuvé — travaux à démarrer",
  "Travaux en cours",
  "En attente de pièce",
  "Fin des travaux déclarée",
  "Clôture refusée — reprise nécessaire",
  "Clôturée",
  "Demande refusée",
] as const;

/** Statuses that each status may lead to. The keys must be in the order of `STATUTS`. */
export const transitions = (): Record<Statut, Statut[]> => ({
  Brouillon: [],
  "Demande à confirmer": ["Demande à valider", "Demande refusée"],
  "Demande à valider": ["Dépannage validé — devis à établir", "Demande refusée"],
  "Dépannage validé — devis à établir": ["Devis en préparation"],
  "Devis en préparation": ["Devis soumis"],
  "Devis soumis": ["Devis en attente de décision", "Devis refusé — correction requise"],
  "Devis en attente de décision": [
    "Devis approuvé — travaux à démarrer",
    "Devis refusé — correction requise",
  ],
  "Devis refusé — correction requise": ["Devis en préparation"],
  "Devis approuvé — travaux à démarrer": ["Travaux en cours"],
  "Travaux en cours": ["En attente de pièce", "Fin des travaux déclarée"],
  "En attente de pièce": ["Travaux en cours"],
  "Fin des travaux déclarée": ["Clôturée", "Clôture refusée — reprise nécessaire"],
  "Clôture refusée — reprise nécessaire": ["Travaux en cours"],
  Clôturée: [],
  "Demande refusée": [],
});
