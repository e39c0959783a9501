/**
 * Moves the focus to the first new result, for keyboards and screen readers: the button that asked for more has gone.
 * Does nothing if the focus has already been moved elsewhere.
 */
export function focaliserSuite(suite: Element | null | undefined): void {
  if (document.activeElement !== document.body) return;
  const commande = suite?.querySelector("a") ?? suite;
  if (commande instanceof HTMLElement) commande.focus({ preventScroll: true });
}
