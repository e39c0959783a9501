/** How long a pressed card stays down, so that a quick tap is seen. */
const ENFONCE = 140;
/** A longer press was hesitation: its click acts at once. */
const LONG = 600;

/** Shows that a card is pressed, and acts once this has been seen. The keyboard acts at once. */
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
    const attente = depuis() < LONG ? ENFONCE - depuis() : 0;
    // Tapped twice, it acts once.
    clearTimeout(attendue);
    if (attente > 0) attendue = setTimeout(parGeste, attente, action);
    else action();
  });
}

/**
 * Whether a window opens on a gesture, and may give its first button the focus. One that opens by itself, with a late
 * answer or once a photo is read, keeps it for its box: whoever is typing would press that button with the next space.
 */
export const surGeste = (): boolean => window.event !== undefined && !window.event.type.startsWith("load");

/** For what a gesture leads to without its event (it acts a little later, or is the phone's Back key): gives it one. */
export function parGeste(action: () => void): void {
  const geste = new EventTarget();
  geste.addEventListener("geste", action);
  geste.dispatchEvent(new Event("geste"));
}

/** How long something must have been in sight to be tapped on purpose. */
const VU = 600;

/** For what comes by itself, perhaps under a finger on its way to the page: until it can be seen, taps pass through. */
export function laisserVoir(element: HTMLElement): void {
  element.classList.add("inapercu");
  setTimeout(() => element.classList.remove("inapercu"), VU);
}

/** For what takes the place of something else under a finger on its way there: until it can be seen, taps do nothing. */
export function retenirAppuis(element: HTMLElement): void {
  const retenir = (appui: Event) => {
    appui.preventDefault();
    appui.stopPropagation();
  };
  element.addEventListener("click", retenir, true);
  setTimeout(() => element.removeEventListener("click", retenir, true), VU);
}
