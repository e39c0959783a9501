import { el } from "../../../commun/elements.ts";

/** This file holds small elements that the blocks of the detail share. */

export const note = (texte: string): HTMLElement => el("p", "qs-note", texte);

export function zoneTexte(lignes: number, max: number, invite: string, nom: string): HTMLTextAreaElement {
  const zone = el("textarea", "champ");
  zone.rows = lignes;
  zone.maxLength = max;
  zone.placeholder = invite;
  zone.setAttribute("aria-label", nom);
  return zone;
}

export function panneau(titre: string, id?: string): HTMLElement {
  const bloc = el("section", "panneau");
  if (id) bloc.id = id;
  bloc.append(el("h2", null, titre));
  return bloc;
}

/** Lets a block take the focus: screen readers then read its title. */
export function rendreJoignable(bloc: HTMLElement): void {
  bloc.tabIndex = -1;
  bloc.setAttribute("role", "group");
  bloc.ariaLabel = bloc.querySelector("h2, h3")?.textContent ?? "";
}

/** A line of steps: the first that is not done is the current one. */
export function etapes(pas: readonly (readonly [nom: string, fait: boolean])[]): HTMLElement {
  const ligne = el("ol", "qs-etapes");
  const courante = pas.findIndex(([, fait]) => !fait);
  pas.forEach(([nom, fait], rang) => {
    const element = el("li", fait ? "fait" : rang === courante ? "ici" : null);
    if (rang === courante) element.setAttribute("aria-current", "step");
    element.append(el("i"), el("em", null, fait ? "✓" : rang + 1), nom);
    ligne.append(element);
  });
  return ligne;
}
