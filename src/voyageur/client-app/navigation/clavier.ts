/** This file hides the bars at the foot of the page while the phone's keyboard is open: they would cover the field. */

/** Loss of height, in pixels, from which a keyboard counts as open. The browser's own bars take less. */
const CLAVIER = 150;
const SANS_CLAVIER = "[type=checkbox], [type=radio], [type=file], [type=date], [readonly]";

/** Greatest height of the page at each width, measured while a field had the focus. */
const hauteurs = new Map<number, number>();

function champActif(): Element | null {
  const actif = document.activeElement;
  return actif?.matches("input, textarea") && !actif.matches(SANS_CLAVIER) ? actif : null;
}

/** Whether to scroll to the field here. The chat (`qk-plein`) and the workspaces do it themselves. */
const sienne = (): boolean =>
  "ecran" in document.documentElement.dataset && !document.documentElement.classList.contains("qk-plein");

/** Scrolls the field to the top with its label. Suggestions, an error and the button then have room below. */
function montrer(champ: Element): void {
  (champ.closest(".qc-champ, .groupe") ?? champ).scrollIntoView({ block: "start" });
}

/** Whether the page is much shorter than its greatest height, measured when the focus came, before the keyboard. */
function clavierOuvert(): boolean {
  const hauteur = Math.max(hauteurs.get(innerWidth) ?? 0, innerHeight);
  hauteurs.set(innerWidth, hauteur);
  return hauteur - innerHeight > CLAVIER;
}

function accorder(): void {
  const champ = champActif();
  const racine = document.documentElement;
  // The bars stay hidden until the keyboard has closed, even if the field has lost the focus: shown earlier, they would
  // push a tapped button from under the finger. `clavierOuvert` makes the browser lay out the page, so it is called
  // only when needed.
  const ouvert = (champ !== null || "clavier" in racine.dataset) && clavierOuvert();
  racine.toggleAttribute("data-clavier", ouvert);
  if (champ && ouvert && sienne()) montrer(champ);
}

export function suivreClavier(): void {
  addEventListener("resize", accorder);
  // No `resize` event comes between two fields, since the keyboard stays open.
  document.addEventListener("focusin", accorder);
}
