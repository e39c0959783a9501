import { el, phrase } from "../elements.ts";
import { dessinerIcone } from "../icone.ts";
import { info } from "../traces.ts";

/** This file holds the error lines of forms. */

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

declare global {
  interface Element {
    /**
     * Set on an error line: the field that it is about, or the whole form. Kept on the element because each script has
     * its own copy of this file.
     */
    quorvelFautif?: Element | undefined;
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
