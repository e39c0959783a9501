import { allure } from "../../../commun/mouvement.ts";

/** The phone's keyboard takes half of the screen: it must not cover the field being filled in. */
const DELAI = 300;

/** The traveller's own pages look after their fields themselves. */
function champActif(): Element | null {
  const actif = document.activeElement;
  return actif?.matches(".champ") && !document.documentElement.dataset.ecran ? actif : null;
}

export function montrerChamp({ target }: FocusEvent): void {
  if (target !== champActif()) return;
  setTimeout(() => {
    if (target === champActif()) champActif()?.scrollIntoView({ block: "center", behavior: allure() });
  }, DELAI);
}

export const recentrerChamp = (): void => champActif()?.scrollIntoView({ block: "center" });
