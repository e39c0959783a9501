import { type Controle, estCase } from "../../../commun/formulaires/champ.ts";
import { PAGE } from "../page.ts";

const CHAMPS = '.champ, [type="checkbox"], [type="radio"]';

/** What is on its way isn't lost, nor what only searches or chooses a view. */
const SANS_PERTE = '.bloc-envoi:disabled *, [type="search"], [role="search"] *, [data-vue]';

const estControle = (element: Element): element is Controle =>
  /^(INPUT|SELECT|TEXTAREA)$/.test(element.tagName);

/** A field that doesn't say its first value counts; a tick knows its own. */
const modifie = (champ: HTMLElement & { value?: unknown }): boolean =>
  estCase(champ) ? champ.checked !== champ.defaultChecked : champ.value !== champ.dataset.initiale;

/** The fields of these zones that hold something else than at first. */
const champsModifies = (zones: readonly ParentNode[]): HTMLElement[] =>
  zones
    .flatMap((zone) => Array.from(zone.querySelectorAll<HTMLElement>(CHAMPS)))
    .filter((champ) => !champ.matches(SANS_PERTE) && modifie(champ));

/** The forms of the page; what stands outside one isn't typed to be sent. */
const formulaires = (): HTMLElement[] => Array.from(PAGE.contenu.querySelectorAll(".formulaire"));

/** Whether leaving the page would lose something, typed there or in its window. */
export const saisieModifiee = (): boolean => champsModifies([...formulaires(), PAGE.dialogue]).length > 0;

/** Whether closing the window would. A form marked `data-garde` is found again as it was left. */
export const fenetreModifiee = (): boolean =>
  !PAGE.dialogue.querySelector("[data-garde]") && champsModifies([PAGE.dialogue]).length > 0;

/** Keeps what is being typed, and its step, while the page is drawn again: call this before, and what it returns after. */
export function tenirSaisie(): () => void {
  const tenus = champsModifies(formulaires()).filter(estControle);
  return () => {
    for (const tenu of tenus) {
      const champ = document.getElementById(tenu.id);
      if (!champ || !estControle(champ) || champ.type !== tenu.type || champ === tenu) continue;
      if (estCase(champ) && estCase(tenu)) champ.checked = tenu.checked;
      else champ.value = tenu.value;
      // What follows the field learns of it, as when it was typed.
      for (const type of ["input", "change"]) champ.dispatchEvent(new Event(type, { bubbles: true }));
    }
    // Then the step that was being read: the last one sums up the others.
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
