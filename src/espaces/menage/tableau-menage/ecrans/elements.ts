import { el, phrase } from "../../../../commun/elements.ts";
import type { ConfirmerQuestion } from "../../../../commun/espaces/contexte.ts";

/** The heading of a block that takes the focus when it is shown. */
export function titreBloc(texte: string): HTMLHeadingElement {
  const titre = el("h2", "tb-caisse-ouverture-titre", texte);
  titre.tabIndex = -1;
  return titre;
}

export interface ZoneResultat {
  zone: HTMLElement;
  /** Tells what was recorded, under a title that takes the focus. */
  montrer: (titre: string, texte: string, ...suite: readonly (Node | null)[]) => void;
  cacher: () => void;
}

export function zoneResultat(id: string): ZoneResultat {
  const zone = el("section", "tb-caisse-resultat");
  zone.id = id;
  zone.setAttribute("role", "status");
  zone.hidden = true;
  return {
    zone,
    montrer: (titre, texte, ...suite) => {
      const entete = titreBloc(titre);
      const nouveaux = [entete, el("p", "tb-caisse-resultat-texte", ...phrase(texte)), ...suite];
      zone.replaceChildren(...nouveaux.filter((noeud) => noeud !== null));
      zone.hidden = false;
      entete.focus();
    },
    cacher: () => {
      zone.hidden = true;
      zone.replaceChildren();
    },
  };
}

/** Asks before an action of this form. Only the last question asked can act, and once, however often it is answered. */
export function uneSeuleFois(confirmer: ConfirmerQuestion): ConfirmerQuestion {
  let attendue: object | null = null;
  return (titre, texte, action) => {
    const question = {};
    attendue = question;
    confirmer(titre, texte, () => {
      if (attendue !== question) return;
      attendue = null;
      action();
    });
  };
}
