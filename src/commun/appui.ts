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
