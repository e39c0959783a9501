import { el, phrase } from "./elements.ts";
import { dessinerIcone } from "./icone.ts";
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
  champ.ariaInvalid = fautif ? "true" : null;
  const autres = (champ.getAttribute("aria-describedby") ?? "").split(" ").filter((id) => id !== ligne.id);
  const lues = [...autres, fautif ? ligne.id : ""].join(" ").trim();
  for (const lu of [champ, champ.aPastilles]) {
    if (lues) lu?.setAttribute("aria-describedby", lues);
    else lu?.removeAttribute("aria-describedby");
  }
}

/** The field that a line speaks of. */
const fautifs = new WeakMap<Element, Element>();

/**
 * Says something on a form's line, or clears it. About one field, it is marked, and its first change clears all; about
 * the form, given in its place, any change does.
 */
export function dire(ligne: Element | null, message: string, champ?: Element | null): void {
  if (!(ligne instanceof HTMLElement)) return;
  if (ligne.textContent !== message) {
    (ligne.querySelector(".ligne-texte") ?? ligne).replaceChildren(...phrase(message));
  }
  ligne.hidden = !message;
  // The foot of a sheet stands over the end of what scrolls.
  if (message && ligne.closest('[aria-modal="true"]')) ligne.scrollIntoView({ block: "nearest" });
  const ancien = fautifs.get(ligne);
  if (ancien) marquerFaute(ancien, ligne, false);
  fautifs.delete(ligne);
  if (!message || !champ) return;
  if (!(champ instanceof HTMLFormElement)) marquerFaute(champ, ligne, true);
  fautifs.set(ligne, champ);
  const corriger = () => {
    if (fautifs.get(ligne) === champ) dire(ligne, "");
  };
  champ.addEventListener("input", corriger, { once: true });
}

/** A button while what it sends is on its way. */
export function occuper(bouton: Element | null, occupe: boolean): void {
  if (!(bouton instanceof HTMLButtonElement)) return;
  bouton.disabled = occupe;
  if (occupe) bouton.setAttribute("aria-busy", "true");
  else bouton.removeAttribute("aria-busy");
}
