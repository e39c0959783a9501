import { bouton, el } from "../../../commun/elements.ts";
import { partieDe } from "../../../commun/partie.ts";
import { lireSection, type SectionPortail } from "../../../commun/serveur/portail.ts";
import type { ReponseApi } from "../../../commun/serveur/reponse.ts";
import { EtatVisite, estCopie, vivant } from "../../../commun/vivant.ts";
import { carte } from "../cartes/carte.ts";
import { pluriel } from "../dessin/texte.ts";
import { demander, ecran, erreur } from "./cadre.ts";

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
  corps.replaceChildren(tete, cartes);
  return cartes;
}

/** A published catalogue, whole: a page of cards, then more when asked for. */
export function collection(slug: string): void {
  const corps = ecran("Sélection");
  const etat = ETAT.de(corps);
  let contenant: HTMLElement | null = null;

  const charger = (page: number) =>
    demander(`portail/catalogues/${encodeURIComponent(slug)}?page=${page}`, corps, (reponse, montre) =>
      recevoir(page, reponse, montre),
    );

  const recevoir = (page: number, reponse: ReponseApi, montre: HTMLElement) => {
    if (!reponse.success) return erreur(montre, reponse);
    const section = lireSection(reponse.data);
    contenant ??= commencer(section, montre);
    const cartes = vivant(contenant);
    cartes?.append(
      ...section.elements.map((element, rang) =>
        partieDe(cartes, element, () => carte(element, (page - 1) * PAR_PAGE + rang, "liste")),
      ),
    );
    montre.querySelector(".qp-plus")?.remove();
    if (estCopie(montre) && page < etat.page) return void charger(page + 1);
    if (etat.page * PAR_PAGE < section.total) {
      const plus = bouton("Afficher plus", "demarrage-bouton secondaire qc-bouton-clair qp-plus", () => {
        // A second tap would ask for a page too far.
        plus.disabled = true;
        void charger(++etat.page);
      });
      montre.append(plus);
    }
  };

  void charger(1);
}
