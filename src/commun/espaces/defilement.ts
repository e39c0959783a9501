/** What a window shows has changed: it is read from its first line again, though the focus stands further down. */
export function remonter(contenu: Element | undefined): void {
  for (let boite = contenu?.parentElement; boite; boite = boite.parentElement) {
    if (boite === document.body) return;
    boite.scrollTop = 0;
  }
}
