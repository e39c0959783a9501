import { bloc, bouton, el, photo, phrase } from "../../../commun/elements.ts";

export const INJOIGNABLE = "Serveur injoignable : vérifiez votre connexion.";

/** While a screen waits for its data. */
export function enAttente(texte: string): HTMLElement {
  const attente = el("div", "qc-chargement", texte);
  attente.setAttribute("role", "status");
  return attente;
}

/** A screen that could not be had, and why; trying again is offered where it may help. */
export function indisponible(message: string, reessayer?: () => void): HTMLElement {
  const texte = bloc("p", null, ...phrase(message));
  texte.setAttribute("role", "alert");
  const zone = bloc("div", "etat-ecran erreur", photo("images/etats/reseau.svg"), texte);
  if (reessayer) zone.append(bouton("Réessayer", "demarrage-bouton secondaire", reessayer));
  return zone;
}
