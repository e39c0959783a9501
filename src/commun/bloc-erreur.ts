import { bouton, el, photo } from "./elements.ts";

/** Shown instead of something that couldn't be loaded: the reason, and a button that runs `action`. */
export function blocErreur(message: string, action?: () => void, texte = "Réessayer"): HTMLElement {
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
