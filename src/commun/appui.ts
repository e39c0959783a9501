/** How long a pressed card stays down, so that a quick tap is seen. */
const ENFONCE = 140;
/** A longer press was hesitation: its click acts at once. */
const LONG = 600;

/** Shows that a card is pressed, and acts once this has been seen. The keyboard acts at once. */
export function auToucher(element: HTMLElement, action: () => void): void {
  let presse = Number.NEGATIVE_INFINITY;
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
    const attente = depuis() < LONG ? ENFONCE - depuis() : 0;
    if (attente > 0) setTimeout(action, attente);
    else action();
  });
}

/**
 * Whether a window opens on a gesture, and may give its first button the focus. One that opens by itself, with a late
 * answer, keeps it for its box: whoever is typing would press that button with the next space.
 */
export const surGeste = (): boolean => window.event !== undefined;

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
export function memeGeste(premier: Event | undefined, second: MouseEvent): boolean {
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
export const APPUIS = ["mousedown", "click"] as const;

/**
 * For a tap that brings something else under the finger, such as a window, the next step or the next line: the second
 * half of a double tap reaches nothing of it. Lasts until the next tap, or until the answer is called.
 */
export function unSeulAppui(premier: Event | undefined): () => void {
  const cesser = () => {
    for (const type of APPUIS) removeEventListener(type, ignorer, true);
  };
  const ignorer = (second: MouseEvent) => {
    if (memeGeste(premier, second)) {
      second.preventDefault();
      second.stopPropagation();
    } else if (second.type === "click") cesser();
  };
  // On the window, ahead of every handler of the page.
  for (const type of APPUIS) addEventListener(type, ignorer, true);
  return cesser;
}
