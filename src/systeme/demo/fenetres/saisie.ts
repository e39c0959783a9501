import { type Controle, estCase } from "../../../commun/formulaires/champ.ts";
import { PAGE } from "../page.ts";

const CHAMPS = '.champ, [type="checkbox"], [type="radio"]';

/**
 * Fields whose content isn't lost on leaving: it is being sent, or only serves a search, a filter or a choice of view.
 */
const SANS_PERTE = '.bloc-envoi:disabled *, [type="search"], [role="search"] *, [data-vue]';

const estControle = (element: Element): element is Controle =>
  /^(INPUT|SELECT|TEXTAREA)$/.test(element.tagName);

/**
 * Whether a field has changed since it was drawn. A text field or a list without `data-initiale` always counts as
 * changed.
 */
const modifie = (champ: HTMLElement & { value?: unknown }): boolean =>
  estCase(champ) ? champ.checked !== champ.defaultChecked : champ.value !== champ.dataset.initiale;

/** Fields of these zones whose content would be lost on leaving. */
const champsModifies = (zones: readonly ParentNode[]): HTMLElement[] =>
  zones
    .flatMap((zone) => Array.from(zone.querySelectorAll<HTMLElement>(CHAMPS)))
    .filter((champ) => !champ.matches(SANS_PERTE) && modifie(champ));

/** Forms of the page. Fields outside a form aren't meant to be sent: the user may leave them without a question. */
const formulaires = (): HTMLElement[] => Array.from(PAGE.contenu.querySelectorAll(".formulaire"));

/** Whether leaving the page would lose something typed there or in its window. */
export const saisieModifiee = (): boolean => champsModifies([...formulaires(), PAGE.dialogue]).length > 0;

/**
 * Whether closing the window would lose something typed. A form marked `data-garde` is filled in again when it reopens.
 */
export const fenetreModifiee = (): boolean =>
  !PAGE.dialogue.querySelector("[data-garde]") && champsModifies([PAGE.dialogue]).length > 0;

/** Keeps what is being typed, and the step shown, during a redraw. Call it before, and the returned function after. */
export function tenirSaisie(): () => void {
  const tenus = champsModifies(formulaires()).filter(estControle);
  return () => {
    for (const tenu of tenus) {
      const champ = document.getElementById(tenu.id);
      if (!champ || !estControle(champ) || champ.type !== tenu.type || champ === tenu) continue;
      if (estCase(champ) && estCase(tenu)) champ.checked = tenu.checked;
      else champ.value = tenu.value;
      // Fires the same events as typing, so that what depends on the field is updated.
      for (const type of ["input", "change"]) champ.dispatchEvent(new Event(type, { bubbles: true }));
    }
    // Shows the step that was open, once all fields are filled: the last step sums them up.
    for (const tenu of tenus) {
      const etape = tenu.closest<HTMLElement>(".formulaire")?.dataset.etape;
      document
        .getElementById(tenu.id)
        ?.closest(".formulaire")
        ?.querySelector(`.etape[data-etape="${etape}"]`)
        ?.dispatchEvent(new CustomEvent("quorvel-montrer-champ", { bubbles: true }));
    }
  };
}
