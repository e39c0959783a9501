import { el, phrase } from "./elements.ts";
import { dessinerIcone } from "./icone.ts";
import { allure } from "./mouvement.ts";
import { info } from "./traces.ts";

/** Error lines of forms, and buttons that are disabled while their request is on its way. */

/** Creates the line where a form shows its error. Without a message, it is hidden. */
export function ligneErreur(message = ""): HTMLElement {
  const ligne = el(
    "p",
    "ligne-erreur",
    dessinerIcone(info, 18, { classe: "qc-ic" }),
    el("span", "ligne-texte", ...phrase(message)),
  );
  ligne.setAttribute("role", "alert");
  ligne.hidden = !message;
  return ligne;
}

/**
 * Marks a field as wrong, or as right again. While the field is wrong, screen readers read the error line with it, and
 * with the pills that may replace the field on the screen.
 */
export function marquerFaute(
  champ: Element & { readonly aPastilles?: Element },
  ligne: Element,
  fautif: boolean,
): void {
  if (fautif) champ.setAttribute("aria-invalid", "true");
  else champ.removeAttribute("aria-invalid");
  const autres = (champ.getAttribute("aria-describedby") ?? "").split(" ").filter((id) => id !== ligne.id);
  const lues = [...autres, fautif ? ligne.id : ""].join(" ").trim();
  for (const lu of [champ, champ.aPastilles]) {
    if (lues) lu?.setAttribute("aria-describedby", lues);
    else lu?.removeAttribute("aria-describedby");
  }
}

export const estFautif = (champ: Element): boolean => champ.getAttribute("aria-invalid") === "true";

/** Shows an error line, or hides it and frees its space. */
export function montrerLigne(ligne: HTMLElement, montree: boolean): void {
  ligne.hidden = !montree;
  ligne.style.visibility = "";
}

/** These values are kept on elements because each script has its own copy of this file. */
declare global {
  interface Element {
    /** On an error line: the field that it is about, or the whole form. */
    quorvelFautif?: Element | undefined;
    /** On a disabled button or block: the element that had the focus before. Disabling takes the focus away. */
    quorvelAncienFocus?: Element | undefined;
  }
}

function liberer(ligne: Element): void {
  if (ligne.quorvelFautif) marquerFaute(ligne.quorvelFautif, ligne, false);
  ligne.quorvelFautif = undefined;
}

/**
 * Hides an error line once the field has changed, but keeps the line's space, so that nothing moves under the finger.
 * `rendrePlaces` frees this space when the form shows another step.
 */
export function effacerSurPlace(ligne: HTMLElement): void {
  ligne.style.visibility = "hidden";
  liberer(ligne);
}

/** Removes the blank lines that `effacerSurPlace` has left in a form. */
export function rendrePlaces(formulaire: Element): void {
  for (const ligne of formulaire.querySelectorAll<HTMLElement>(".message-erreur, .ligne-erreur")) {
    if (ligne.style.visibility === "hidden") montrerLigne(ligne, false);
  }
}

/**
 * Shows a message on an error line; an empty message clears the line. `champ` is the field at fault, which is marked,
 * or the whole form. The next change in `champ` clears the message.
 */
export function dire(ligne: Element | null, message: string, champ?: Element | null): void {
  if (!(ligne instanceof HTMLElement)) return;
  if (ligne.textContent !== message) {
    (ligne.querySelector(".ligne-texte") ?? ligne).replaceChildren(...phrase(message));
  }
  montrerLigne(ligne, Boolean(message));
  // In a window, the row of buttons at the bottom may cover the line.
  if (message && ligne.closest('[aria-modal="true"]')) ligne.scrollIntoView({ block: "nearest" });
  liberer(ligne);
  if (!message || !champ) return;
  if (!(champ instanceof HTMLFormElement)) marquerFaute(champ, ligne, true);
  ligne.quorvelFautif = champ;
  const corriger = () => {
    if (ligne.quorvelFautif === champ) effacerSurPlace(ligne);
  };
  champ.addEventListener("input", corriger, { once: true });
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
