import { el, lien } from "../../../commun/elements.ts";
import type { ElementPortail, SectionPortail } from "../../../commun/serveur/portail.ts";
import { adresseCollection } from "../cartes/adresses.ts";
import { carte } from "../cartes/carte.ts";
import type { Variante } from "../cartes/hotel.ts";
import { ic } from "../dessin/icones.ts";
import { corpsCarte } from "./carte-geo.ts";

export const titreSection = (section: SectionPortail): string => section.nom || section.titre;

/**
 * Class of the container for each layout. For "carte" and "mixte", see `corpsSection`; any other layout is a row that
 * scrolls sideways.
 */
const CONTENANTS = new Map(
  Object.entries({
    grille2: "qp-grille2",
    grille_adaptative: "qp-grille-adaptative",
    liste: "qp-liste",
    editorial: "qp-editorial",
    galerie: "qp-galerie",
    banniere: "qp-banniere",
  }),
);

const cartes = (elements: ElementPortail[], variante?: Variante): HTMLElement[] =>
  elements.map((element, rang) => carte(element, rang, variante));

function corpsSection({ disposition, type_contenu, elements }: SectionPortail): HTMLElement {
  const contenant = (classe: string) => el("div", `${classe} qp-type-${type_contenu}`);
  if (disposition === "carte") {
    const zone = contenant("qp-carte-zone");
    zone.append(...corpsCarte(elements, cartes(elements)));
    return zone;
  }
  const [premier, ...autres] = elements;
  if (disposition === "mixte" && premier && autres.length > 0) {
    const bloc = contenant("qp-mixte");
    const rail = el("div", "qp-carrousel", ...cartes(autres));
    bloc.append(carte(premier, 0, "large"), rail);
    return bloc;
  }
  const bloc = contenant(CONTENANTS.get(disposition) ?? "qp-carrousel");
  bloc.append(...cartes(elements, disposition === "liste" ? "liste" : undefined));
  return bloc;
}

function lienVoirTout(titre: string, slug: string): HTMLAnchorElement {
  const element = lien(adresseCollection(slug), "qp-voir-tout", "Voir tout");
  element.setAttribute("aria-label", `Voir tout : ${titre}`);
  element.append(ic("chevron", 16));
  return element;
}

/** Section that shows a published list, in its layout. */
export function section(publiee: SectionPortail, options: { sansVoirTout?: boolean } = {}): HTMLElement {
  const bloc = el("section", "qp-section");
  bloc.dataset.disposition = publiee.disposition;
  bloc.dataset.catalogue = publiee.slug;
  const titre = titreSection(publiee);
  const tete = el("header", "qp-section-tete", el("h2", "qp-section-titre", titre));
  if (publiee.description) tete.append(el("p", "qp-section-texte", publiee.description));
  if (publiee.voir_tout && !options.sansVoirTout) tete.append(lienVoirTout(titre, publiee.slug));
  bloc.append(tete, corpsSection(publiee));
  return bloc;
}
