import { allure } from "../../../commun/mouvement.ts";

/** The phone's keyboard takes half of the screen: it must not cover the field being filled in. */
const DELAI = 300;

/** The traveller's own pages look after their fields themselves. */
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

/** When the keyboard comes, the search of a list is as much in its way. */
export const recentrerChamp = (): void => champActif("input, textarea")?.scrollIntoView({ block: "center" });
