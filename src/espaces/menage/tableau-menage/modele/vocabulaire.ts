import type { Ton } from "../../../../commun/espaces/catalogue.ts";
import type { Priorite } from "../../../../commun/espaces/entretien.ts";
import type { EtatTache, StatutDemande, StatutObjet, TypeEvenement } from "../../demo-menage/publie.ts";

export const TON: Readonly<Record<EtatTache, Ton>> = {
  "À nettoyer": "attente",
  "En cours": "actif",
  Terminée: "ok",
};

export const REDIGER = "Rédiger le compte rendu";
export const VOIR = "Voir le compte rendu";
export const SIGNALER = "Signaler une anomalie";
export const REAPPRO = "Demander un réapprovisionnement";

/** An action that moves a task to its next state: start or finish the cleaning. */
export interface ParcoursTache {
  cible: EtatTache;
  titre: string;
  question: (chambre: string) => string;
  succes: (chambre: string) => string;
}

const COMMENCER = "Commencer";
const TERMINER = "Terminer le nettoyage";

export const PARCOURS: Readonly<Record<string, ParcoursTache>> = {
  [COMMENCER]: {
    cible: "En cours",
    titre: "Commencer le nettoyage",
    question: (chambre) =>
      `Commencer le nettoyage de la chambre ${chambre}\u00a0? La tâche passera « En cours ».`,
    succes: (chambre) => `Nettoyage commencé : la chambre ${chambre} est maintenant « En cours ».`,
  },
  [TERMINER]: {
    cible: "Terminée",
    titre: "Terminer le nettoyage",
    question: (chambre) =>
      `Terminer le nettoyage de la chambre ${chambre}\u00a0? La tâche passera « Terminée » et ne pourra pas être recommencée.`,
    succes: (chambre) => `Nettoyage terminé : la chambre ${chambre} est maintenant « Terminée ».`,
  },
};

export const ACTIONS: Readonly<Record<EtatTache, readonly string[]>> = {
  "À nettoyer": [COMMENCER, SIGNALER],
  "En cours": [TERMINER, SIGNALER],
  Terminée: [SIGNALER],
};

export const OBS_MIN = 3;
export const OBS_MAX = 500;

export const TON_PRIORITE: Readonly<Record<Priorite, Ton>> = {
  Faible: "neutre",
  Normale: "attente",
  Urgente: "alerte",
};
export const STATUT_SIGNALEMENT = "Enregistré localement — non transmis";
export const DESC_MIN = 10;
export const DESC_MAX = 500;

export const TYPES_LIEU = ["Chambre", "Espace commun", "Autre lieu"] as const;
export const ESPACES_COMMUNS: readonly string[] = [
  "Hall d’accueil",
  "Couloir",
  "Escalier",
  "Ascenseur",
  "Restaurant",
  "Extérieur",
];
/** Statuses of a found object, in the only order in which it can take them. */
export const STATUTS_OBJET = ["Déclaré", "Remis au responsable (déclaré)", "Restitué (déclaré)"] as const;
export const TON_OBJET: Readonly<Record<StatutObjet, Ton>> = {
  Déclaré: "attente",
  "Remis au responsable (déclaré)": "actif",
  "Restitué (déclaré)": "ok",
};
export const OBJ_DESC_MIN = 5;
export const OBJ_DESC_MAX = 300;
export const CONS_MIN = 3;
export const CONS_MAX = 150;
export const PREC_MIN = 3;

export const STATUT_DEMANDE: StatutDemande = "En attente";
export const TON_DEMANDE: Readonly<Record<StatutDemande, Ton>> = {
  "En attente": "attente",
  Annulée: "neutre",
  Refusée: "alerte",
  Réussie: "ok",
};
/** Highest quantity of one article in a request. */
export const QTE_MAX = 1000;

export const TYPES_EVT: Readonly<Record<TypeEvenement, string>> = {
  "tache-debut": "Démarrage de tâche",
  "tache-fin": "Fin de tâche",
  "compte-rendu": "Compte rendu enregistré",
  signalement: "Anomalie signalée",
  objet: "Objet trouvé déclaré",
  "objet-statut": "Statut d’objet modifié",
  demande: "Réapprovisionnement demandé",
  "demande-statut": "Statut de demande modifié",
};
export const TON_EVT: Readonly<Record<TypeEvenement, Ton>> = {
  "tache-debut": "actif",
  "tache-fin": "ok",
  "compte-rendu": "ok",
  signalement: "alerte",
  objet: "attente",
  "objet-statut": "actif",
  demande: "attente",
  "demande-statut": "actif",
};
