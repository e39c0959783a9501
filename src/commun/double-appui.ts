/** How long after the first half of a double tap the second one may come, and how far from it. */
const SECOND = 350;
const ECART = 30;

declare global {
  interface UIEvent {
    /** Chromium's: what a mouse event comes from. */
    readonly sourceCapabilities?: { readonly firesTouchEvents: boolean } | null;
  }
}

/** A phone doesn't count taps: two that follow at the same place are one gesture. */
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
 * What a tap is made of: it moves the focus, then clicks. Its pointer is no help: on a slow phone the finger is down again
 * before the first click comes.
 */
const APPUIS = ["mousedown", "click"] as const;

const COMMANDES = "a[href], button, input, select, textarea, summary, label, .cliquable";

/** What a tap acts on: a label stands for its field. */
function commande(touche: Element): Element {
  const proche = touche.closest(COMMANDES) ?? touche;
  return (proche instanceof HTMLLabelElement && proche.control) || proche;
}

/** On or off, open or closed, one order or the other: the second half of a double tap would only undo the first. */
const BASCULES =
  "summary, [type=checkbox], button[aria-expanded], [aria-pressed], [aria-checked], [aria-sort] > button";

/** By what a control is known again once its page has been redrawn: its own words, and those that its record begins with. */
function identite(element: Element): string | null {
  if (!element.matches(COMMANDES)) return null;
  const fiche = element.closest("li, tr, article, [aria-modal]");
  const debut = fiche && document.createTreeWalker(fiche, NodeFilter.SHOW_TEXT).nextNode()?.textContent;
  const { localName, id, ariaLabel } = element;
  const nomme = (element instanceof HTMLInputElement && element.labels?.[0]) || element;
  return [localName, id, element.getAttribute("href"), ariaLabel ?? nomme.textContent, debut].join("\n");
}

/** A label passes its tap on to its field: this is still the first one. */
const estRelais = (premier: MouseEvent, { target, timeStamp }: MouseEvent): boolean =>
  timeStamp === premier.timeStamp &&
  target !== premier.target &&
  premier.target instanceof Element &&
  premier.target.closest("label")?.control === target;

/**
 * The rule of the page, set once: the second half of a double tap belongs to the control that the first one touched.
 * Whatever has come under the finger since (a window, another line, another page), nobody has read it yet. A counter
 * counts both halves; a switch, one.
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
    // A row passes its tap on to its button by `click()`.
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
  // On the window, ahead of every handler of the page.
  for (const type of APPUIS) addEventListener(type, trier, true);
  // At the end of its range a button goes out: what would then come of the second half is the loss of the focus.
  addEventListener("touchend", (fin) => {
    if (fin.cancelable && fin.target instanceof Element && fin.target.closest("button:disabled")) {
      fin.preventDefault();
    }
  });
}

/**
 * For a button that stays under the finger and leads further, as "Suivant" does: the second half of a double tap is
 * ignored even there.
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
