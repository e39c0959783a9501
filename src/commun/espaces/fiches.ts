/** If the frame is narrower than this, in pixels, each row is a card, even if the columns would fit. */
const TELEPHONE = 600;

/** Shows each row of a table as a card when the frame is narrow, or when the columns don't fit it. */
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
    // Waits for the next animation frame: `ajuster` changes the height of `cadre`, and an observer mustn't resize what
    // it observes.
    requestAnimationFrame(ajuster);
  }).observe(cadre);
}
