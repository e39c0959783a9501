import { el } from "../../../commun/elements.ts";

const DUREE = 4000;

export type Avertir = (texte: string, erreur?: boolean) => void;

/** One line that says what has just happened, then hides; a new notice takes the place of the last. */
export function ligneAvis(): { element: HTMLElement; avertir: Avertir } {
  const element = el("p");
  element.setAttribute("role", "status");
  element.hidden = true;
  let minuteur: ReturnType<typeof setTimeout> | undefined;
  return {
    element,
    avertir: (texte, erreur = false) => {
      clearTimeout(minuteur);
      element.className = erreur ? "ligne-erreur" : "ligne-succes";
      element.textContent = texte;
      element.hidden = false;
      minuteur = setTimeout(() => {
        element.hidden = true;
      }, DUREE);
    },
  };
}

/** An error's own sentence, or the one given. */
export const phraseErreur = (erreur: unknown, defaut: string): string =>
  (erreur instanceof Error && !(erreur instanceof TypeError) && erreur.message) || defaut;
