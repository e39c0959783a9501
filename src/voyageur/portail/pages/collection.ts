import { blocErreur } from "../../../commun/bloc-erreur.ts";
import { bouton, el } from "../../../commun/elements.ts";
import { ligneErreur } from "../../../commun/formulaires/erreurs.ts";
import { partieDe } from "../../../commun/partie.ts";
import { enAttente, remplir } from "../../../commun/remplir.ts";
import { lireSection, type SectionPortail } from "../../../commun/serveur/portail.ts";
import { focaliserSuite } from "../../../commun/suite.ts";
import { EtatVisite, estCopie, vivant } from "../../../commun/vivant.ts";
import { carte } from "../cartes/carte.ts";
import { pluriel } from "../dessin/texte.ts";
import { ecran, MANQUES, squelette } from "./cadre.ts";

const PAR_PAGE = 50;

/** Number of pages of cards that the traveller has asked for. A refresh draws as many. */
const ETAT = new EtatVisite(() => ({ page: 1 }));

const CONTENANTS = new Map(
  Object.entries({
    etablissement: "qp-pile",
    type_chambre: "qp-pile",
    ville: "qp-grille2 qp-type-ville",
    lieu: "qp-grille2 qp-type-lieu",
    service: "qp-pile qp-type-service",
  }),
);

function commencer(section: SectionPortail, corps: HTMLElement): HTMLElement {
  const barre = corps.parentElement?.querySelector(".qc-entete-titre");
  if (barre) barre.textContent = section.titre;
  const tete = el("header", "qp-collection-tete", el("h1", null, section.titre));
  if (section.description) tete.append(el("p", null, section.description));
  tete.append(el("p", "qp-compte", pluriel(section.total, "résultat")));
  const cartes = el("div", CONTENANTS.get(section.type_contenu) ?? "qp-grille2");
  corps.append(tete, cartes);
  return cartes;
}

const boutonSuite = (texte: string, action: () => void): HTMLElement =>
  bouton(texte, "demarrage-bouton secondaire qc-bouton-clair qp-plus", action);

/** Error shown in place of "Afficher plus", where the traveller is looking. */
const suiteManquee = (message: string, reessayer?: () => void): HTMLElement =>
  el("div", "qp-suite-manquee", ligneErreur(message), reessayer && boutonSuite("Réessayer", reessayer));

/** Page of a published list: its first cards, then more when the traveller asks. */
export function collection(slug: string): void {
  const corps = ecran("Sélection");
  const etat = ETAT.de(corps);

  /**
   * Loads a page of cards. `avant` holds the earlier cards, which stay if the server fails. Absent: this is the first
   * page.
   */
  const charger = (page: number, zone: HTMLElement, avant?: HTMLElement): void =>
    remplir(zone, {
      route: `portail/catalogues/${encodeURIComponent(slug)}?page=${page}`,
      attente: avant ? enAttente() : squelette(),
      lire: lireSection,
      dessiner: (montree, section) => recevoir(page, section, montree, avant),
      ...MANQUES,
      echec: (message, reessayer) => {
        if (avant && (reessayer || estCopie(zone))) return suiteManquee(message, reessayer);
        if (avant) {
          // A refusal concerns the whole list, so the earlier cards go too.
          etat.page = page - 1;
          vivant(corps)?.replaceChildren(vivant(zone) ?? zone);
        }
        return blocErreur(message, reessayer);
      },
    });

  const recevoir = (page: number, section: SectionPortail, montree: HTMLElement, avant?: HTMLElement) => {
    const cartes = avant ? vivant(avant) : commencer(section, montree);
    if (!cartes) return;
    const nouvelles = section.elements.map((element, rang) =>
      partieDe(cartes, element, () => carte(element, (page - 1) * PAR_PAGE + rang, "liste")),
    );
    cartes.append(...nouvelles);
    if (avant) focaliserSuite(nouvelles[0]);
    const suite = avant ? montree : el("div");
    if (!avant) montree.append(suite);
    if (page < etat.page) return charger(page + 1, suite, cartes);
    if (etat.page * PAR_PAGE < section.total) {
      suite.append(boutonSuite("Afficher plus", () => charger(++etat.page, suite, cartes)));
    }
  };

  charger(1, corps);
}
