/**
 * When the Tab key reaches a control that is partly beyond the side of the screen, scrolls it fully into view. By
 * itself, the browser may leave half a card outside. Call it once for the whole page.
 */
export function montrerArrets(): void {
  addEventListener("keyup", ({ key, target }) => {
    if (key !== "Tab" || !(target instanceof Element)) return;
    const { left, right } = target.getBoundingClientRect();
    // Scrolls to where the row's scroll snap would stop anyway.
    if (left < 0 || right > document.documentElement.clientWidth) {
      target.scrollIntoView({ block: "nearest", inline: "start" });
    }
  });
}
