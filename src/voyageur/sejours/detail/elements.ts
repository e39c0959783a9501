import { el, phrase } from "../../../commun/elements.ts";

/** Small elements that the blocks of the detail share. */

export const note = (texte: string): HTMLElement => el("p", "qs-note", ...phrase(texte));

/** A titled panel of the detail. */
export function panneau(titre: string, id?: string): HTMLElement {
  const bloc = el("section", "panneau");
  if (id) bloc.id = id;
  bloc.append(el("h2", null, titre));
  return bloc;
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

/** Where a form says what is wrong; nothing is shown while there is nothing to say. */
export function ligneErreur(): HTMLElement {
  const ligne = el("p", "ligne-erreur");
  ligne.setAttribute("role", "alert");
  ligne.hidden = true;
  return ligne;
}

export function dire(ligne: Element | null, message: string): void {
  if (!(ligne instanceof HTMLElement)) return;
  if (ligne.textContent !== message) ligne.textContent = message;
  ligne.hidden = !message;
}

/** A primary button while what it sends is on its way. */
export function occuper(bouton: Element | null, occupe: boolean): void {
  if (!(bouton instanceof HTMLButtonElement)) return;
  bouton.disabled = occupe;
  if (occupe) bouton.setAttribute("aria-busy", "true");
  else bouton.removeAttribute("aria-busy");
}
