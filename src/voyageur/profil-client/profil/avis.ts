import { outils } from "../../../commun/coque.ts";
import { el } from "../../../commun/elements.ts";
import type { Commence } from "./champs.ts";

const DUREE = 4000;

export interface Avis {
  /** Says what has just happened, or what is wrong with what was typed. */
  avertir(texte: string, erreur?: boolean): void;
  /** Says that something didn't get through, and why, to whoever has left the page too. */
  manquer(titre: string, raison: string): void;
}

/** One line that says what has just happened, then hides; a new notice takes the place of the last. */
export function ligneAvis(commence: Commence): Avis & { element: HTMLElement } {
  const element = el("p");
  element.setAttribute("role", "status");
  element.hidden = true;
  let minuteur: ReturnType<typeof setTimeout> | undefined;
  const avertir = (texte: string, erreur = false) => {
    clearTimeout(minuteur);
    commence.manque = "";
    element.className = erreur ? "ligne-erreur" : "ligne-succes";
    element.textContent = texte;
    element.hidden = false;
    minuteur = setTimeout(() => {
      element.hidden = true;
      if (element.isConnected) commence.manque = "";
    }, DUREE);
  };
  return {
    element,
    avertir,
    manquer: (titre, raison) => {
      if (element.isConnected) avertir(raison, true);
      else {
        outils().annoncerManque({
          titre,
          raison,
          adresse: "#/e/client/profil",
          retour: "Revenir à mon profil",
        });
      }
      commence.manque = titre;
    },
  };
}

/** An error's own sentence, or the one given. */
export const phraseErreur = (erreur: unknown, defaut: string): string =>
  (erreur instanceof Error && !(erreur instanceof TypeError) && erreur.message) || defaut;
