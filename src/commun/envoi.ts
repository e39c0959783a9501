import { el, phrase } from "./elements.ts";
import { dessinerIcone } from "./icone.ts";
import { allure } from "./mouvement.ts";
import { info } from "./traces.ts";

/** What a form shows of what it sends: what is wrong, and that it is on its way. */

/** Where a form says what is wrong; nothing is shown while there is nothing to say. */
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
 * Marks a field as at fault, or as right again: the line that tells why is read out with it, after its help. The pills
 * that stand for a list are what is read.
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

/** Shows a message, or gives its place back. */
export function montrerLigne(ligne: HTMLElement, montree: boolean): void {
  ligne.hidden = !montree;
  ligne.style.visibility = "";
}

/** Every script has its own copy of this file: what they must agree on hangs on the elements. */
declare global {
  interface Element {
    /** On a line that tells what is wrong: the field that it speaks of. */
    quorvelFautif?: Element | undefined;
    /** On what no longer answers: what had the focus there, or was the button. The browser takes it away. */
    quorvelMain?: Element | undefined;
  }
}

function liberer(ligne: Element): void {
  if (ligne.quorvelFautif) marquerFaute(ligne.quorvelFautif, ligne, false);
  ligne.quorvelFautif = undefined;
}

/**
 * Takes a message away once it is answered. Its place stays empty until the form is sent or shows another step: what the
 * finger aims at below doesn't move.
 */
export function effacerSurPlace(ligne: HTMLElement): void {
  ligne.style.visibility = "hidden";
  liberer(ligne);
}

/** Gives back the places that answered messages have left in a form. */
export function rendrePlaces(formulaire: Element): void {
  for (const ligne of formulaire.querySelectorAll<HTMLElement>(".message-erreur, .ligne-erreur")) {
    if (ligne.style.visibility === "hidden") montrerLigne(ligne, false);
  }
}

/**
 * Says something on a form's line, or clears it. About one field, it is marked, and its first change clears all; about
 * the form, given in its place, any change does.
 */
export function dire(ligne: Element | null, message: string, champ?: Element | null): void {
  if (!(ligne instanceof HTMLElement)) return;
  if (ligne.textContent !== message) {
    (ligne.querySelector(".ligne-texte") ?? ligne).replaceChildren(...phrase(message));
  }
  montrerLigne(ligne, Boolean(message));
  // The foot of a sheet stands over the end of what scrolls.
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
 * Disabled as a whole while its button sends: the fields sent, and what would undo the sending ("Annuler"). Otherwise a
 * change made meanwhile would seem to have been sent.
 */
export const blocEnvoi = (...contenu: readonly (Node | null)[]): HTMLFieldSetElement =>
  el("fieldset", "bloc-envoi", ...contenu);

const blocDe = (element: Element): HTMLFieldSetElement | null => element.closest("fieldset.bloc-envoi");

type Verrouillable = HTMLFieldSetElement | HTMLButtonElement;

function verrouiller(bloc: Verrouillable, verrou: boolean): void {
  if (bloc.disabled === verrou) return;
  const { activeElement } = document;
  bloc.disabled = verrou;
  if (verrou && activeElement && bloc.contains(activeElement)) bloc.quorvelMain = activeElement;
  if (verrou) return;
  const main = bloc.quorvelMain;
  bloc.quorvelMain = undefined;
  // Unless the traveller has gone on elsewhere: a tap on what doesn't answer only reaches what it stands in.
  if (main instanceof HTMLElement && activeElement?.contains(main)) main.focus({ preventScroll: true });
}

/** A button, and what travels with it, while it is on its way. */
export function occuper(bouton: Element | null, occupe: boolean): void {
  if (!(bouton instanceof HTMLButtonElement)) return;
  verrouiller(bouton, occupe);
  if (occupe) bouton.setAttribute("aria-busy", "true");
  else bouton.removeAttribute("aria-busy");
  const bloc = blocDe(bouton);
  if (bloc) verrouiller(bloc, occupe);
}

/** Leads to a field at fault, but never out of one that is being filled in elsewhere. Tells whether it did. */
export function menerAuChamp(champ: HTMLElement): boolean {
  const { activeElement } = document;
  if (activeElement?.matches("input, textarea, select") && blocDe(activeElement) !== blocDe(champ))
    return false;
  champ.focus({ preventScroll: true });
  champ.scrollIntoView({ behavior: allure(), block: "center" });
  return true;
}
