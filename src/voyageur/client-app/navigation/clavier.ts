/** The phone's keyboard shortens the page: what is fixed at its foot would cover the field being filled in. */

/** More than the browser's own bars take when they come back, less than any keyboard. */
const CLAVIER = 150;
const SANS_CLAVIER = "[type=checkbox], [type=radio], [type=file], [type=date], [readonly]";

/** The tallest that the page has been at each width while a field was in use. */
const hauteurs = new Map<number, number>();

function champActif(): Element | null {
  const actif = document.activeElement;
  return actif?.matches("input, textarea") && !actif.matches(SANS_CLAVIER) ? actif : null;
}

/** The conversation holds its field at the foot of the screen itself, and the workspaces look after theirs. */
const sienne = (): boolean =>
  "ecran" in document.documentElement.dataset && !document.documentElement.classList.contains("qk-plein");

/** With its label above it, and what it brings (suggestions, an error, the button) below. */
function montrer(champ: Element): void {
  (champ.closest(".qc-champ, .groupe") ?? champ).scrollIntoView({ block: "start" });
}

/** The focus comes before the keyboard, so the page is still whole then. */
function clavierOuvert(): boolean {
  const hauteur = Math.max(hauteurs.get(innerWidth) ?? 0, innerHeight);
  hauteurs.set(innerWidth, hauteur);
  return hauteur - innerHeight > CLAVIER;
}

function accorder(): void {
  const champ = champActif();
  const racine = document.documentElement;
  // Without a field the page isn't measured: that would lay it out, and it is "resized" as it opens. But a button takes
  // the focus before the keyboard goes, and its click: bars that came back then would push it from under the finger.
  const ouvert = (champ !== null || "clavier" in racine.dataset) && clavierOuvert();
  racine.toggleAttribute("data-clavier", ouvert);
  if (champ && ouvert && sienne()) montrer(champ);
}

export function suivreClavier(): void {
  addEventListener("resize", accorder);
  // From one field to the next the keyboard stays.
  document.addEventListener("focusin", accorder);
}
