/** The two buttons that step through a range: at either end one is disabled, and leaves the focus to the other. */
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
