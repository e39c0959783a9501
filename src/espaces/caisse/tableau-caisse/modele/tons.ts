import type { Ton } from "../../../../commun/espaces/catalogue.ts";
import type { DonneesCaisse, EtatSession, StatutCloture, StatutComptage } from "../../demo-caisse/publie.ts";
import { statutDe } from "./registre.ts";

/** The tone of each state and status on badges. */

export const tonStatut = (C: DonneesCaisse, statut: string): Ton => statutDe(C, statut)?.ton ?? "neutre";

export function tonSession(etat: EtatSession): Ton {
  if (etat === "Ouverte") return "ok";
  return etat === "En attente de validation" ? "attente" : "neutre";
}

export function tonCloture(statut: StatutCloture): Ton {
  if (statut === "Validée") return "ok";
  return statut === "Rejetée" ? "alerte" : "attente";
}

export function tonComptage(statut: StatutComptage): Ton {
  if (statut === "Compté (démonstration)") return "ok";
  return statut === "Remplacé (démonstration)" ? "neutre" : "alerte";
}
