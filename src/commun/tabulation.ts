/**
 * The rule of the page, set once: what the Tab key leads to is whole in sight. By itself the browser is content with the
 * edge of a card, or of a column, that sticks out at the side.
 */
export function montrerArrets(): void {
  addEventListener("keyup", ({ key, target }) => {
    if (key !== "Tab" || !(target instanceof Element)) return;
    const { left, right } = target.getBoundingClientRect();
    // At the start of its strip, where the strip would stop by itself.
    if (left < 0 || right > document.documentElement.clientWidth) {
      target.scrollIntoView({ block: "nearest", inline: "start" });
    }
  });
}
