import type { EtapeCuisine, Ton } from "./catalogue.ts";

/** Names of the steps of a kitchen order. */
export const LIBELLES_CUISINE = {
  EN_ATTENTE: "En attente",
  EN_PREPARATION: "En préparation",
  CONTROLE_QUALITE: "Contrôle qualité",
  PRETE: "Prête",
  SERVIE: "Servie",
  RUPTURE: "Rupture",
} as const satisfies Record<EtapeCuisine, string>;

export const TON_CUISINE: Readonly<Record<EtapeCuisine, Ton>> = {
  EN_ATTENTE: "attente",
  EN_PREPARATION: "actif",
  CONTROLE_QUALITE: "actif",
  PRETE: "ok",
  SERVIE: "neutre",
  RUPTURE: "alerte",
};

/** Label of the button that leads to the next step. The last steps have none. */
export const ETAPE_CUISINE: Readonly<Partial<Record<EtapeCuisine, string>>> = {
  EN_ATTENTE: "Préparer",
  EN_PREPARATION: "Contrôle qualité",
  CONTROLE_QUALITE: "Tout prêt",
  PRETE: "Servi",
};

/** Steps at which a dish may still be declared missing. */
export const RUPTURE_POSSIBLE: readonly EtapeCuisine[] = ["EN_ATTENTE", "EN_PREPARATION"];
