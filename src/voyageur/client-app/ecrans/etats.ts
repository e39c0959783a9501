import { bouton, el } from "../../../commun/elements.ts";

export const INJOIGNABLE = "Serveur injoignable : vérifiez votre connexion.";

/** While a screen waits for its data. */
export function enAttente(texte: string): HTMLElement {
  const attente = el("div", "qc-chargement", texte);
  attente.setAttribute("role", "status");
  return attente;
}

/** A screen that could not be had, and why; trying again is offered where it may help. */
export function indisponible(message: string, reessayer?: () => void): HTMLElement {
  const bloc = el("div", "etat-ecran erreur");
  const image = el("img");
  image.alt = "";
  image.src = "images/etats/reseau.svg";
  const texte = el("p", null, message);
  texte.setAttribute("role", "alert");
  bloc.append(image, texte);
  if (reessayer) bloc.append(bouton("Réessayer", "demarrage-bouton secondaire", reessayer));
  return bloc;
}
