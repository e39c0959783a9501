import { outils } from "../../../commun/coque.ts";
import { bouton, el } from "../../../commun/elements.ts";
import type { ReponseApi } from "../../../commun/serveur/reponse.ts";
import { SANS_RESEAU } from "../../../commun/textes.ts";
import { estCopie, vivant } from "../../../commun/vivant.ts";

const ABSENT = "Ce contenu n’est pas (ou plus) publié.";

const squelette = (): HTMLElement => el("div", "qp-squelette grand");

/** Starts a page of the portal, with a top bar when it has a title, and returns the body to fill. */
export function ecran(titre?: string): HTMLElement {
  const { page, entete } = outils();
  const section = page("explorer");
  if (titre) section.append(entete(titre, "#/catalogue"));
  const corps = el("div", "qp-fiche", squelette());
  section.append(corps);
  return corps;
}

/** Why a page could not be had, in place of all it showed; no reply at all is the network's fault. */
export function erreur(corps: HTMLElement, reponse?: ReponseApi): void {
  const texte = reponse?.http === 404 ? ABSENT : reponse?.message || SANS_RESEAU;
  corps.replaceChildren(el("p", "qc-vide", texte));
}

/**
 * Asks the server for what a page shows. `suite` gets the body as it stands when the reply comes, and is not
 * called once the traveller has left. Without a reply, `reessayer` is offered.
 */
export async function demander(
  route: string,
  corps: HTMLElement,
  suite: (reponse: ReponseApi, corps: HTMLElement) => void,
  reessayer?: (corps: HTMLElement) => void,
): Promise<void> {
  const reponse = await outils()
    .appeler("GET", route)
    .catch(() => null);
  const montre = vivant(corps);
  if (!montre) return;
  if (reponse) return suite(reponse, montre);
  erreur(montre);
  if (!reessayer) return;
  const offre = bouton("Réessayer", "demarrage-bouton secondaire", () => {
    offre.remove();
    reessayer(vivant(montre) ?? montre);
  });
  montre.after(offre);
}

/** A page that one reply fills whole. */
export function charger(
  route: string,
  rendre: (data: unknown, corps: HTMLElement) => void,
  zone = ecran(),
): void {
  const recevoir = (reponse: ReponseApi, corps: HTMLElement) => {
    if (!reponse.success) return erreur(corps, reponse);
    corps.replaceChildren();
    rendre(reponse.data, corps);
    if (!estCopie(corps)) scrollTo(0, 0);
  };
  void demander(route, zone, recevoir, (corps) => {
    corps.replaceChildren(squelette());
    charger(route, rendre, corps);
  });
}
