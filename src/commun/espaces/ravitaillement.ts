import type { ArticleARavitailler } from "./contexte.ts";

/** What a supply request asks for: an article should have twice its alert threshold. */
export const aDemander = ({ seuil, stock }: Pick<ArticleARavitailler, "seuil" | "stock">): number =>
  Math.max(1, seuil * 2 - stock);

export const DEMANDER = "Demander un ravitaillement";

/** What the storekeeper does with a request. */
export const TRAITEMENTS = {
  "en-cours": "Passer en cours",
  reception: "Enregistrer une réception",
  annulation: "Annuler la demande",
} as const;

export type Traitement = keyof typeof TRAITEMENTS;
