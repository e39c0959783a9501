/**
 * Disables the button that steps back at the start of a range, and the one that steps forward at its end. The other
 * button then takes the focus.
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
