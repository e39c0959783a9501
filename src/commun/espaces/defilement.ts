/** Scrolls a window to its top. Call it after you have changed its content, which must be read from the first line. */
export function remonter(contenu: Element | undefined): void {
  for (let boite = contenu?.parentElement; boite; boite = boite.parentElement) {
    if (boite === document.body) return;
    boite.scrollTop = 0;
  }
}
