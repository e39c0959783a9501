import { el } from "../../../commun/elements.ts";
import type { Espace } from "../../../commun/espaces/catalogue.ts";
import { contenuIndisponible, enteteModule } from "./entete.ts";
import { essayer, type PageGestion } from "./espaces/ecran.ts";

/** The bar names the page: to the eye, a panel of that name needs only its note. */
function taireRedite(contenu: HTMLElement, titre: string): HTMLElement {
  const redite = contenu.querySelector(".tb-panneau-titre");
  if (redite?.textContent === titre && redite.nextElementSibling) redite.classList.add("masque-visuel");
  return contenu;
}

/** A page of a space that isn't one of its modules. */
export function ecranGestion(espace: Espace, page: PageGestion): HTMLElement {
  const contenu = essayer(page, undefined) ?? contenuIndisponible(page.explication);
  return el(
    "section",
    "ecran",
    enteteModule({ espace, titre: page.titre, type: page.type }),
    taireRedite(contenu, page.titre),
  );
}
