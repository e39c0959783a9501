import { outils } from "../../../commun/coque.ts";
import { el } from "../../../commun/elements.ts";
import { objet, texte } from "../../../commun/lecture.ts";
import { siPerdue } from "../../../commun/reprise.ts";
import type { ReponseApi } from "../../../commun/serveur/reponse.ts";
import { NON_ABOUTIE, nonParti } from "../../../commun/textes.ts";
import { commence, type Saisies } from "./commence.ts";

const DUREE = 4000;

export interface Avis {
  /** Shows a message for a few seconds. `erreur`: it says that something is wrong. */
  avertir(texte: string, erreur?: boolean): void;
  /**
   * Says why something wasn't saved, even if the traveller is on another screen. If `raison` is empty, this page says
   * `defaut`, and another screen says a general sentence.
   */
  manquer(titre: string, raison: string | undefined, defaut?: string): void;
  /**
   * Replaces the record of `route` with what a form holds. If the answer is lost, looks whether the server has saved
   * the form. If saving fails after the traveller has left, their next visit shows what they typed.
   */
  envoyer(
    saisies: Saisies,
    route: string,
    corps: Readonly<Record<string, string | null>>,
  ): Promise<ReponseApi | null>;
  /** After a new sign-in, says what wasn't saved when the session ended. `phrase`: replaces the usual sentence. */
  rappeler(titre: string, phrase?: string): void;
}

/** A line that shows a message, then hides. A new message replaces the one before. */
export function ligneAvis(): Avis & { element: HTMLElement } {
  const element = el("p");
  element.setAttribute("role", "status");
  element.hidden = true;
  const rappels = new Map<string, string>();
  let minuteur: ReturnType<typeof setTimeout> | undefined;
  /** `manque`: title of the failure that `texte` explains. */
  const avertir = (texte: string, erreur = false, manque = "") => {
    clearTimeout(minuteur);
    commence().manque = manque;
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
      if (element.isConnected) return avertir(raison || defaut, true, titre);
      const dite = outils().annoncerManque({
        titre,
        raison: raison || NON_ABOUTIE,
        adresse: "#/e/client/profil",
        retour: "Revenir à mon profil",
      });
      if (dite) commence().interrompu = false;
      else commence().manque = titre;
    },
    envoyer: async (saisies, route, corps) => {
      const { enRoute, aRevoir } = commence();
      enRoute.add(saisies);
      const recue = await outils()
        .appeler("PUT", route, corps)
        .catch(() => null);
      const reponse = await siPerdue(recue, route, (data) => {
        // The data hold the personal information itself, but the identity document inside `piece`.
        const lue = objet(data);
        const tenue = objet(lue.piece ?? lue);
        return Object.entries(corps).every(([nom, valeur]) => texte(tenue[nom]) === (valeur ?? ""));
      });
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
