import { el } from "../../../commun/elements.ts";

/** While a screen waits for its data. */
export function enAttente(texte: string): HTMLElement {
  const attente = el("div", "qc-chargement", texte);
  attente.setAttribute("role", "status");
  return attente;
}
