/** Milliseconds that a pressed card stays down, so that a quick tap is visible. */
const ENFONCE = 140;

/** Runs the action when a card is tapped, once the card has been seen pressed. The keyboard runs it at once. */
export function auToucher(element: HTMLElement, action: () => void): void {
  let presse = Number.NEGATIVE_INFINITY;
  let attendue: ReturnType<typeof setTimeout> | undefined;
  const depuis = () => performance.now() - presse;
  element.addEventListener("pointerdown", () => {
    presse = performance.now();
    element.classList.add("appui");
  });
  for (const fin of ["pointerup", "pointercancel", "pointerleave"]) {
    element.addEventListener(fin, () => {
      setTimeout(() => element.classList.remove("appui"), Math.max(0, ENFONCE - depuis()));
    });
  }
  element.addEventListener("click", () => {
    const attente = ENFONCE - depuis();
    // A second tap that comes before the action has run replaces the first: the action runs once.
    clearTimeout(attendue);
    if (attente > 0) attendue = setTimeout(parGeste, attente, action);
    else action();
  });
}

/**
 * Whether a tap or a key is opening this window. Only then may a button in it get the focus: if a window opens by
 * itself, somebody who is typing would press that button with the space bar.
 */
export const surGeste = (): boolean => window.event !== undefined && !window.event.type.startsWith("load");

/**
 * Runs the action as if a tap had called it: `surGeste` is then true. For an action that follows a tap after a short
 * delay, or the phone's Back key.
 */
export function parGeste(action: () => void): void {
  const geste = new EventTarget();
  geste.addEventListener("geste", action);
  geste.dispatchEvent(new Event("geste"));
}

/** Milliseconds that something must have been visible before a tap on it is deliberate. */
const VU = 600;

/**
 * Lets taps pass through an element for a moment. Call it on anything that appears without a tap, such as a bubble: a
 * finger may be on its way to the page below.
 */
export function laisserVoir(element: HTMLElement): void {
  element.classList.add("inapercu");
  setTimeout(() => element.classList.remove("inapercu"), VU);
}

/**
 * Ignores taps on an element for a moment. Call it on anything that replaces something else without a tap: the finger
 * was aiming at what stood there.
 */
export function retenirAppuis(element: HTMLElement): void {
  const retenir = (appui: Event) => {
    appui.preventDefault();
    appui.stopPropagation();
  };
  element.addEventListener("click", retenir, true);
  setTimeout(() => element.removeEventListener("click", retenir, true), VU);
}
