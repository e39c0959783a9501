import { bouton, el, photo } from "./elements.ts";

/** A screen that could not be had, and why; what may help is offered under it: trying again, mostly. */
export function indisponible(message: string, action?: () => void, texte = "Réessayer"): HTMLElement {
  const raison = el("p", null, message);
  raison.setAttribute("role", "alert");
  return el(
    "div",
    "etat-ecran erreur",
    photo("images/etats/reseau.svg"),
    raison,
    action && bouton(texte, "demarrage-bouton secondaire", action),
  );
}
