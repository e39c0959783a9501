import { outils } from "../../../commun/coque.ts";
import { el } from "../../../commun/elements.ts";
import { remplir } from "../../../commun/remplir.ts";
import { estCopie } from "../../../commun/vivant.ts";

export const squelette = (): HTMLElement => el("div", "qp-squelette grand");

/** Error text that the portal's pages share. */
export const MANQUES = { absent: "Ce contenu n’est pas (ou plus) publié." };

/** Starts a page of the portal and returns the element to fill. Without `titre`, the page has no top bar. */
export function ecran(titre?: string): HTMLElement {
  const { page, entete } = outils();
  const section = page("explorer");
  if (titre) section.append(entete(titre, "#/catalogue"));
  const corps = el("div", "qp-fiche");
  section.append(corps);
  return corps;
}

/** Draws a page whose whole content comes in one answer of the server. */
export function charger<T>(
  route: string,
  lire: (data: unknown) => T,
  rendre: (lu: T, corps: HTMLElement) => void,
): void {
  remplir(ecran(), {
    route,
    attente: squelette(),
    lire,
    dessiner: (corps, lu) => {
      rendre(lu, corps);
      if (!estCopie(corps)) scrollTo(0, 0);
    },
    ...MANQUES,
  });
}
