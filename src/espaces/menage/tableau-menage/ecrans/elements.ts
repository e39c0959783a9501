import { el, phrase } from "../../../../commun/elements.ts";
import type { ConfirmerQuestion } from "../../../../commun/espaces/contexte.ts";

/** Heading that can take the focus when its block is shown. */
export function titreBloc(texte: string): HTMLHeadingElement {
  const titre = el("h2", "tb-caisse-ouverture-titre", texte);
  titre.tabIndex = -1;
  return titre;
}

export interface ZoneResultat {
  zone: HTMLElement;
  /** Shows what was recorded, under a title that gets the focus. */
  montrer: (titre: string, texte: string, ...suite: readonly (Node | null)[]) => void;
  remplacerTexte: (texte: string) => void;
  cacher: () => void;
}

export function zoneResultat(id: string): ZoneResultat {
  const zone = el("section", "tb-caisse-resultat");
  zone.id = id;
  zone.setAttribute("role", "status");
  zone.hidden = true;
  const dit = el("p", "tb-caisse-resultat-texte");
  const remplacerTexte = (texte: string) => dit.replaceChildren(...phrase(texte));
  return {
    zone,
    montrer: (titre, texte, ...suite) => {
      const entete = titreBloc(titre);
      remplacerTexte(texte);
      const nouveaux = [entete, dit, ...suite];
      zone.replaceChildren(...nouveaux.filter((noeud) => noeud !== null));
      zone.hidden = false;
      entete.focus();
    },
    remplacerTexte,
    cacher: () => {
      zone.hidden = true;
      zone.replaceChildren();
    },
  };
}

/** Wraps `confirmer`: only the last question asked can run its action, and only once. */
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
