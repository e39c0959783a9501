import { outils } from "../../../commun/coque.ts";
import { el } from "../../../commun/elements.ts";
import type { ReponseApi } from "../../../commun/serveur/reponse.ts";
import { NON_ABOUTIE, nonParti } from "../../../commun/textes.ts";
import { commence, type Saisies } from "./champs.ts";

const DUREE = 4000;

export interface Avis {
  /** Says what has just happened, or what is wrong with what was typed. */
  avertir(texte: string, erreur?: boolean): void;
  /**
   * Says that something didn't get through, to whoever has left the page too. Where no reason is known, the page says
   * `defaut`.
   */
  manquer(titre: string, raison: string | undefined, defaut?: string): void;
  /** Gives the answer to a form. Whoever leaves before it comes finds again what it refuses. */
  attendre(saisies: Saisies, appel: Promise<ReponseApi>): Promise<ReponseApi | null>;
  /** Says, after the sign-in, what hadn't left when the session ended; `phrase` when it isn't a form. */
  rappeler(titre: string, phrase?: string): void;
}

/** One line that says what has just happened, then hides; a new notice takes the place of the last. */
export function ligneAvis(): Avis & { element: HTMLElement } {
  const element = el("p");
  element.setAttribute("role", "status");
  element.hidden = true;
  const rappels = new Map<string, string>();
  let minuteur: ReturnType<typeof setTimeout> | undefined;
  const avertir = (texte: string, erreur = false) => {
    clearTimeout(minuteur);
    commence().manque = "";
    element.className = erreur ? "ligne-erreur" : "ligne-succes";
    element.textContent = texte;
    element.hidden = false;
    minuteur = setTimeout(() => {
      element.hidden = true;
      if (element.isConnected) commence().manque = "";
    }, DUREE);
  };
  return {
    element,
    avertir,
    manquer: (titre, raison, defaut = NON_ABOUTIE) => {
      if (element.isConnected) avertir(raison || defaut, true);
      else {
        const dite = outils().annoncerManque({
          titre,
          raison: raison || NON_ABOUTIE,
          adresse: "#/e/client/profil",
          retour: "Revenir à mon profil",
        });
        if (dite) {
          commence().interrompu = false;
          return;
        }
      }
      commence().manque = titre;
    },
    attendre: async (saisies, appel) => {
      const { enRoute, aRevoir } = commence();
      enRoute.add(saisies);
      const reponse = await appel.catch(() => null);
      enRoute.delete(saisies);
      if (!reponse?.success && !element.isConnected) aRevoir.add(saisies);
      return reponse;
    },
    rappeler: (titre, phrase = nonParti(titre)) => {
      if (!commence().interrompu) return;
      rappels.set(titre, phrase);
      avertir(Array.from(rappels.values()).join(" "), true);
    },
  };
}

/** An error's own sentence, if it has one for the traveller. */
export const phraseErreur = (erreur: unknown): string =>
  erreur instanceof Error && !(erreur instanceof TypeError) ? erreur.message : "";
