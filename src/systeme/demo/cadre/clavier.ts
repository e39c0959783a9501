import { allure } from "../../../commun/mouvement.ts";

/** Milliseconds to wait while the phone's keyboard opens; the field is then scrolled into view above it. */
const DELAI = 300;

/** The field that has the focus; null on the traveller's own screens (`data-ecran`), which scroll by themselves. */
function champActif(quels = ".champ"): Element | null {
  const actif = document.activeElement;
  return actif?.matches(quels) && !document.documentElement.dataset.ecran ? actif : null;
}

export function montrerChamp({ target }: FocusEvent): void {
  if (target !== champActif()) return;
  setTimeout(() => {
    if (target === champActif()) champActif()?.scrollIntoView({ block: "center", behavior: allure() });
  }, DELAI);
}

/**
 * Scrolls the focused field to the middle of the screen. Called when the page is resized, as when the keyboard opens.
 * Fields without the class `champ` count too, such as a dashboard's search.
 */
export const recentrerChamp = (): void => champActif("input, textarea")?.scrollIntoView({ block: "center" });
