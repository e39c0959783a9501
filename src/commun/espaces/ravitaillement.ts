import type { ArticleARavitailler } from "./contexte.ts";

/** Quantity to ask for: the stock should reach twice its alert threshold. */
export const aDemander = ({ seuil, stock }: Pick<ArticleARavitailler, "seuil" | "stock">): number =>
  Math.max(1, seuil * 2 - stock);

export const DEMANDER = "Demander un ravitaillement";

/** What the storekeeper can do with a supply request. */
export const TRAITEMENTS = {
  "en-cours": "Passer en cours",
  reception: "Enregistrer une réception",
  annulation: "Annuler la demande",
} as const;

export type Traitement = keyof typeof TRAITEMENTS;
