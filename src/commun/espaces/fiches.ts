/** Up to this width a row is a card, whatever its columns: a phone has nothing to measure. */
const TELEPHONE = 600;

/** The rows are cards, which scroll with the page, until the columns fit their frame. */
export function mettreEnFiches(table: HTMLTableElement, cadre: HTMLElement): void {
  cadre.classList.add("court");
  table.classList.add("en-fiches");
  let largeur = 0;
  const ajuster = () => {
    table.classList.remove("en-fiches");
    table.classList.toggle("en-fiches", largeur < TELEPHONE || table.offsetWidth > largeur);
  };
  new ResizeObserver(() => {
    if (cadre.clientWidth === largeur) return;
    largeur = cadre.clientWidth;
    // Not at once: the frame's height follows, which the observer would have to report again.
    requestAnimationFrame(ajuster);
  }).observe(cadre);
}
