/**
 * Element that holds the hidden copies of the screen. With `content-visibility: hidden`, the browser lays out a copy
 * only if the code measures it. The element stays on the page, because adding or removing it makes the browser check
 * the whole page again.
 */
let coulisse: HTMLElement | null = null;

function ouvrirCoulisse(): HTMLElement {
  if (!coulisse) {
    coulisse = document.createElement("div");
    Object.assign(coulisse.style, { position: "absolute", top: "0", contentVisibility: "hidden" });
    document.body.append(coulisse);
  }
  return coulisse;
}

/** Opens an empty copy of `vrai`, as wide but out of sight, in which the screen is drawn again. */
export function ouvrirCopie(vrai: HTMLElement): HTMLElement {
  const copie = document.createElement(vrai.localName);
  copie.className = vrai.className;
  copie.setAttribute("aria-hidden", "true");
  copie.quorvelVisite = vrai.quorvelVisite ?? {};
  Object.assign(copie.style, {
    position: "absolute",
    top: "0",
    left: "-200vw",
    width: `${vrai.offsetWidth || 380}px`,
    visibility: "hidden",
    pointerEvents: "none",
  });
  ouvrirCoulisse().append(copie);
  return copie;
}
