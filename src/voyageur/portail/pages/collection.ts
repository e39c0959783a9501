import { bouton, el } from "../../../commun/elements.ts";
import { indisponible } from "../../../commun/indisponible.ts";
import { partieDe } from "../../../commun/partie.ts";
import { remplir } from "../../../commun/remplir.ts";
import { lireSection, type SectionPortail } from "../../../commun/serveur/portail.ts";
import { EtatVisite, vivant } from "../../../commun/vivant.ts";
import { carte } from "../cartes/carte.ts";
import { pluriel } from "../dessin/texte.ts";
import { ecran, MANQUES, squelette } from "./cadre.ts";

const PAR_PAGE = 50;

/** How many pages of cards the traveller has asked for: a rebuilt copy draws as many. */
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

/** A published catalogue, whole: a page of cards, then more when asked for. */
export function collection(slug: string): void {
  const corps = ecran("Sélection");
  const etat = ETAT.de(corps);
  let contenant: HTMLElement | null = null;

  const charger = (page: number): void =>
    remplir(corps, {
      route: `portail/catalogues/${encodeURIComponent(slug)}?page=${page}`,
      attente: page === 1 ? squelette() : null,
      lire: lireSection,
      dessiner: (montre, section) => recevoir(page, section, montre),
      ...MANQUES,
      // What was shown has given way: it is all asked for again.
      echec: (message, reessayer) => indisponible(message, reessayer && (() => charger(1))),
    });

  const recevoir = (page: number, section: SectionPortail, montre: HTMLElement) => {
    if (page === 1) contenant = commencer(section, montre);
    const cartes = contenant && vivant(contenant);
    const nouvelles = cartes
      ? section.elements.map((element, rang) =>
          partieDe(cartes, element, () => carte(element, (page - 1) * PAR_PAGE + rang, "liste")),
        )
      : [];
    cartes?.append(...nouvelles);
    const demandees = montre.querySelector(".qp-plus");
    demandees?.remove();
    // The button is gone: who reads by keyboard or by ear goes on at the first new card.
    if (demandees) nouvelles[0]?.focus({ preventScroll: true });
    if (page < etat.page) return charger(page + 1);
    if (etat.page * PAR_PAGE < section.total) {
      const plus = bouton("Afficher plus", "demarrage-bouton secondaire qc-bouton-clair qp-plus", () => {
        // A second tap would ask for a page too far.
        plus.disabled = true;
        charger(++etat.page);
      });
      montre.append(plus);
    }
  };

  charger(1);
}
