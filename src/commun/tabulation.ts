/**
 * The rule of the page, set once: what the Tab key leads to is whole in sight. By itself the browser is content with the
 * edge of a card, or of a column, that sticks out at the side.
 */
export function montrerArrets(): void {
  addEventListener("keyup", ({ key, target }) => {
    if (key !== "Tab" || !(target instanceof Element)) return;
    const { left, right, width } = target.getBoundingClientRect();
    const place = document.documentElement.clientWidth;
    // A row too long for the screen is read from its start.
    const inline = width > place ? "start" : "nearest";
    if (left < 0 || right > place) target.scrollIntoView({ block: "nearest", inline });
  });
}
