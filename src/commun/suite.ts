/**
 * The button that asked for more is gone: who reads by keyboard or by ear goes on at what came in its place. Whoever has
 * moved on meanwhile is left there.
 */
export function lireLaSuite(suite: Element | null | undefined): void {
  if (document.activeElement !== document.body) return;
  const commande = suite?.querySelector("a") ?? suite;
  if (commande instanceof HTMLElement) commande.focus({ preventScroll: true });
}
