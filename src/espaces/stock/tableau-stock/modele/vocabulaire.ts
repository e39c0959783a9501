import type { Ton } from "../../../../commun/espaces/catalogue.ts";
import type { Traitement } from "../../../../commun/espaces/ravitaillement.ts";
import type {
  DemandeRavitaillement,
  DemandeStock,
  DonneesStock,
  RoleDemande,
} from "../../demo-stock/publie.ts";

export type EtatArticle = "Disponible" | "Critique" | "Rupture";

export const TON: Readonly<Record<EtatArticle, Ton>> = {
  Disponible: "actif",
  Critique: "alerte",
  Rupture: "alerte",
};

export const TON_TRANSFERT: Readonly<Record<DemandeStock["etat"], Ton>> = {
  "En attente": "attente",
  Expédié: "actif",
  Reçu: "ok",
  "En cours": "actif",
  Reçue: "ok",
  Annulée: "neutre",
};

export const ETATS_RAVITAILLEMENT = ["En attente", "En cours", "Reçue", "Annulée"] as const;

/** What the storekeeper can do with a supply request, by its state. */
export const ACTIONS: Readonly<Record<DemandeRavitaillement["etat"], readonly Traitement[]>> = {
  "En attente": ["en-cours", "annulation"],
  "En cours": ["reception", "annulation"],
  Reçue: [],
  Annulée: [],
};

/** Fewest characters in the reason for a cancellation. */
export const MOTIF_MIN = 5;

/** Roles that may ask for supplies, as written after a person's name. */
export const ROLES_CREATION: Readonly<Record<RoleDemande, string>> = {
  gestionnaire: "gestionnaire de stock",
  gerant: "gérant",
};

export const gestionnaire = ({ gestionnaire: nom }: DonneesStock): string => nom || "GESTIONNAIRE DÉMO";
