/** Two buttons that go through a range, one each way: at either end the one that goes out hands the focus over. */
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
