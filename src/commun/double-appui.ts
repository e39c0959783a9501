/** Longest time between the two halves of a double tap, in milliseconds, and longest distance, in pixels. */
const SECOND = 350;
const ECART = 30;

declare global {
  interface UIEvent {
    /** Whether a finger caused this event. Only Chromium tells. */
    readonly sourceCapabilities?: { readonly firesTouchEvents: boolean } | null;
  }
}

/**
 * Whether two events are the two halves of a double tap. Only a mouse counts its clicks (`detail`): for a finger, time
 * and distance decide.
 */
function memeGeste(premier: Event | undefined, second: MouseEvent): boolean {
  if (second.detail > 1) return true;
  if (!(premier instanceof MouseEvent)) return false;
  const touche =
    second instanceof PointerEvent
      ? second.pointerType === "touch"
      : second.sourceCapabilities?.firesTouchEvents === true;
  const suit = second.timeStamp - premier.timeStamp < SECOND;
  const proche = Math.hypot(second.clientX - premier.clientX, second.clientY - premier.clientY) < ECART;
  return touche && suit && proche;
}

/**
 * The two events of a tap: the first moves the focus, the second acts. `pointerdown` can't replace `mousedown`: on a
 * slow phone, the second tap's `pointerdown` comes before the first tap's `click`.
 */
const APPUIS = ["mousedown", "click"] as const;

const COMMANDES = "a[href], button, input, select, textarea, summary, label, .cliquable";

/** Returns the control that a tap acts on; for a label, its field. */
function commande(touche: Element): Element {
  const proche = touche.closest(COMMANDES) ?? touche;
  return (proche instanceof HTMLLabelElement && proche.control) || proche;
}

/** Controls with two states: the second half of a double tap would undo the first. */
const BASCULES =
  "summary, [type=checkbox], button[aria-expanded], [aria-pressed], [aria-checked], [aria-sort] > button";

/** Describes a control, to recognise it after a redraw: its own text, and the first text of its row or card. */
function identite(element: Element): string | null {
  if (!element.matches(COMMANDES)) return null;
  const fiche = element.closest("li, tr, article, [aria-modal]");
  const debut = fiche && document.createTreeWalker(fiche, NodeFilter.SHOW_TEXT).nextNode()?.textContent;
  const { localName, id, ariaLabel } = element;
  const nomme = (element instanceof HTMLInputElement && element.labels?.[0]) || element;
  return [localName, id, element.getAttribute("href"), ariaLabel ?? nomme.textContent, debut].join("\n");
}

/** Whether this click is the one that a label passes on to its field: it belongs to the same tap. */
const estRelais = (premier: MouseEvent, { target, timeStamp }: MouseEvent): boolean =>
  timeStamp === premier.timeStamp &&
  target !== premier.target &&
  premier.target instanceof Element &&
  premier.target.closest("label")?.control === target;

/**
 * Ignores the second half of a double tap if something else has come under the finger: nobody has read it yet. On a
 * counter's button both halves count; on a switch, only the first.
 * Call it once for the whole page.
 */
export function garderSecondAppui(): void {
  let premier: { appui: MouseEvent; touchee: Element; identite: string | null; adresse: string } | undefined;
  const estTouchee = (element: Element): boolean => {
    if (!premier || premier.adresse !== location.hash) return false;
    const { touchee } = premier;
    if (touchee.isConnected) return element === touchee;
    return premier.identite !== null && premier.identite === identite(element);
  };
  const trier = (appui: MouseEvent) => {
    // Leaves alone the clicks made by a script, such as the one that a table row passes on to its button.
    if (!appui.isTrusted || !(appui.target instanceof Element)) return;
    if (premier && estRelais(premier.appui, appui)) return;
    const touchee = commande(appui.target);
    const ignore =
      premier && memeGeste(premier.appui, appui) && (!estTouchee(touchee) || touchee.matches(BASCULES));
    if (ignore) {
      appui.preventDefault();
      appui.stopImmediatePropagation();
    }
    if (appui.type !== "click") return;
    if (ignore && premier) premier.appui = appui;
    else premier = { appui, touchee, identite: identite(touchee), adresse: location.hash };
  };
  // On `window`, to run before all other handlers of the page.
  for (const type of APPUIS) addEventListener(type, trier, true);
  // A counter's button is disabled at the end of its range: one more tap there would only lose the focus.
  addEventListener("touchend", (fin) => {
    if (fin.cancelable && fin.target instanceof Element && fin.target.closest("button:disabled")) {
      fin.preventDefault();
    }
  });
}

/**
 * Ignores the second half of the double tap that begins with `premier`, whatever it touches. `garderSecondAppui` lets
 * it pass when the same button, or an identical one, is still there: "Suivant" would then skip a step.
 */
export function unSeulAppui(premier: Event | undefined): void {
  const ignorer = (second: MouseEvent) => {
    if (memeGeste(premier, second)) {
      second.preventDefault();
      second.stopPropagation();
    } else if (second.type === "click") {
      for (const type of APPUIS) removeEventListener(type, ignorer, true);
    }
  };
  for (const type of APPUIS) addEventListener(type, ignorer, true);
}
