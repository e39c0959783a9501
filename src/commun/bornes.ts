/**
 * Disables `avant` at the start of a range, and `apres` at its end. A button that had the focus passes it to the other.
 */
export function borner(
  avant: HTMLButtonElement,
  apres: HTMLButtonElement,
  auDebut: boolean,
  aLaFin: boolean,
): void {
  const actif = document.activeElement;
  avant.disabled = auDebut;
  apres.disabled = aLaFin;
  if (actif === avant && auDebut) apres.focus({ preventScroll: true });
  if (actif === apres && aLaFin) avant.focus({ preventScroll: true });
}
