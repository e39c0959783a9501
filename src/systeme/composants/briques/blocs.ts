import { el } from "../../../commun/elements.ts";
import type { ActionBarre, Cible, TuileActivite } from "../../../commun/espaces/composants.ts";
import { elementCible } from "../cible.ts";
import { icone } from "../icones.ts";

export function sectionTete(titre: string, voirTout?: Cible): HTMLElement {
  const tete = el("div", "a-section-tete", el("h2", "a-section-titre", titre));
  if (voirTout) {
    const suite = elementCible(voirTout, "a-voir-tout");
    suite.textContent = "Voir tout";
    suite.setAttribute("aria-label", `Voir tout : ${titre}`);
    tete.append(suite);
  }
  return tete;
}

export function tuiles(liste: TuileActivite[]): HTMLElement {
  return el(
    "dl",
    "a-tuiles",
    ...liste.map((tuile) =>
      el(
        "div",
        "a-tuile",
        el("dt", "a-tuile-libelle", tuile.libelle),
        el("dd", "a-tuile-valeur", tuile.valeur),
        icone(tuile.icone, 22),
      ),
    ),
  );
}

export function barreActions(actions: ActionBarre[]): HTMLElement {
  return el(
    "div",
    actions.length === 1 ? "a-barre-actions seule" : "a-barre-actions",
    ...actions.map((action, rang) => {
      const element = elementCible(action, rang === 0 && actions.length > 1 ? "bouton secondaire" : "bouton");
      element.textContent = action.texte;
      return element;
    }),
  );
}
