/**
 * Disables `avant` at the start of a range, and `apres` at its end. If the disabled button had the focus, the other one
 * gets it.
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
