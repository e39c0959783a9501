import type { Ton } from "../../../../commun/espaces/catalogue.ts";
import type {
  CodeStatut,
  DonneesCaisse,
  EtatSession,
  StatutCloture,
  StatutComptage,
} from "../../demo-caisse/publie.ts";
import { statutDe } from "./registre.ts";

/** This file gives the badge colour of each state and status. */

export const tonStatut = (C: DonneesCaisse, statut: CodeStatut): Ton => statutDe(C, statut)?.ton ?? "neutre";

const SESSION: Readonly<Record<EtatSession, Ton>> = {
  "Non ouverte": "neutre",
  Ouverte: "ok",
  "En attente de validation": "attente",
  Clôturée: "neutre",
};

const CLOTURE: Readonly<Record<StatutCloture, Ton>> = {
  "En attente de validation": "attente",
  Validée: "ok",
  Rejetée: "alerte",
};

const COMPTAGE: Readonly<Record<StatutComptage, Ton>> = {
  "Compté (démonstration)": "ok",
  "Remplacé (démonstration)": "neutre",
  "Écarté (clôture rejetée)": "alerte",
};

export const tonSession = (etat: EtatSession): Ton => SESSION[etat];
export const tonCloture = (statut: StatutCloture): Ton => CLOTURE[statut];
export const tonComptage = (statut: StatutComptage): Ton => COMPTAGE[statut];
