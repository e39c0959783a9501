import { el } from "../elements.ts";
import { allure } from "../mouvement.ts";

declare global {
  interface Element {
    /**
     * Set on a disabled button or block: the element that had the focus before, since disabling takes the focus away.
     * Kept on the element because each script has its own copy of this file.
     */
    quorvelAncienFocus?: Element | undefined;
  }
}

/**
 * Groups the button that sends a form with the form's fields, and with buttons such as "Annuler". While the request is
 * on its way, `occuper` disables them all: a change made then would seem to have been sent.
 */
export const blocEnvoi = (...contenu: readonly (Node | null)[]): HTMLFieldSetElement =>
  el("fieldset", "bloc-envoi", ...contenu);

const blocDe = (element: Element): HTMLFieldSetElement | null => element.closest("fieldset.bloc-envoi");

type Verrouillable = HTMLFieldSetElement | HTMLButtonElement;

function verrouiller(bloc: Verrouillable, verrou: boolean): void {
  if (bloc.disabled === verrou) return;
  const { activeElement } = document;
  bloc.disabled = verrou;
  if (verrou && activeElement && bloc.contains(activeElement)) bloc.quorvelAncienFocus = activeElement;
  if (verrou) return;
  const ancienFocus = bloc.quorvelAncienFocus;
  bloc.quorvelAncienFocus = undefined;
  // Gives the focus back, unless the traveller has moved it to another control.
  if (ancienFocus instanceof HTMLElement && activeElement?.contains(ancienFocus))
    ancienFocus.focus({ preventScroll: true });
}

/**
 * Disables a button, and its `blocEnvoi` if it has one, while its request is on its way. With false, enables them
 * again.
 */
export function occuper(bouton: Element | null, occupe: boolean): void {
  if (!(bouton instanceof HTMLButtonElement)) return;
  verrouiller(bouton, occupe);
  if (occupe) bouton.setAttribute("aria-busy", "true");
  else bouton.removeAttribute("aria-busy");
  const bloc = blocDe(bouton);
  if (bloc) verrouiller(bloc, occupe);
}

/** Moves the focus to the field at fault, unless the traveller is typing in another form. Returns whether it did. */
export function menerAuChamp(champ: HTMLElement): boolean {
  const { activeElement } = document;
  if (activeElement?.matches("input, textarea, select") && blocDe(activeElement) !== blocDe(champ))
    return false;
  champ.focus({ preventScroll: true });
  champ.scrollIntoView({ behavior: allure(), block: "center" });
  return true;
}
