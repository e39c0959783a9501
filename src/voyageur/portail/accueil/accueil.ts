import { outils } from "../../../commun/coque.ts";
import { bouton, el } from "../../../commun/elements.ts";
import { affiche, defilerVers } from "../../../commun/mouvement.ts";
import { partieDe } from "../../../commun/partie.ts";
import { lireAccueil, type SectionPortail } from "../../../commun/serveur/portail.ts";
import { estCopie, vivant } from "../../../commun/vivant.ts";
import { adresseCollection } from "../cartes/adresses.ts";
import { carte } from "../cartes/carte.ts";
import { ic } from "../dessin/icones.ts";
import { vitrineHotel } from "../vitrine/hotel.ts";
import { sectionVitrine } from "../vitrine/section.ts";
import { vitrineVille } from "../vitrine/ville.ts";
import { parleDuWeekEnd, texteVitrine, weekEnd } from "../vitrine/week-end.ts";
import { section, titreSection } from "./section.ts";

/** Element that holds the published sections of the home page: `recherche` hides it. */
let zoneAccueil: HTMLElement | null = null;

function squelette(): HTMLElement {
  return el("div", "qp-squelette", el("i"), el("i"));
}

/** Draws rows of towns or establishments with the cards of `vitrine/`, and any other section in its own layout. */
function sectionAccueil(publiee: SectionPortail): HTMLElement {
  const { disposition, type_contenu, description, elements } = publiee;
  if (!["carrousel", ""].includes(disposition) || !["ville", "etablissement"].includes(type_contenu)) {
    const bloc = section(publiee);
    bloc.classList.add("qv-bloc");
    return bloc;
  }
  const sejour = parleDuWeekEnd(description) ? weekEnd() : {};
  return sectionVitrine(
    titreSection(publiee),
    texteVitrine(description),
    elements.map((element, rang) => {
      if (element.element === "ville") return vitrineVille(element);
      if (element.element === "etablissement") return vitrineHotel(element, sejour);
      return carte(element, rang);
    }),
    publiee.voir_tout ? adresseCollection(publiee.slug) : null,
  );
}

/** Section that a refresh draws again only if its record or the next weekend has changed. */
const partieAccueil = (zone: HTMLElement, publiee: SectionPortail): HTMLElement =>
  partieDe(zone, { publiee, weekEnd: weekEnd() }, () => sectionAccueil(publiee));

/** Fills the home page with the published sections, or calls `repli` if there are none to show. */
export async function accueil(zone: HTMLElement, repli?: () => void): Promise<void> {
  if (!window.QUORVEL_APP_CLIENT) return;
  if (!estCopie(zone)) zoneAccueil = zone;
  zone.append(squelette(), squelette(), squelette());
  const reponse = await outils()
    .appeler("GET", "portail/accueil")
    .catch(() => null);
  const montree = vivant(zone);
  if (!montree) return;
  const { publie, sections } = lireAccueil(reponse?.data);
  montree.replaceChildren();
  if (!reponse?.success || !publie || sections.length === 0) return repli?.();
  montree.classList.add("qv-accueil");
  if (estCopie(montree)) return montree.append(...sections.map((publiee) => partieAccueil(montree, publiee)));
  // Draws section by section: the home page is ten screens long, and its top must show and answer at once.
  for (const [rang, publiee] of sections.entries()) {
    if (rang > 0) await affiche();
    const actuelle = vivant(montree);
    // The traveller has left, or a refresh has already drawn all sections.
    if (actuelle?.childElementCount !== rang) return;
    actuelle.append(partieAccueil(actuelle, publiee));
  }
}

/** Hides the home page's sections to show search results, with a button that brings them back. */
export function recherche(): void {
  const zone = zoneAccueil && vivant(zoneAccueil);
  if (!zone) return;
  zone.hidden = true;
  const resultats = document.getElementById("qc-resultats");
  if (!resultats) return;
  document.querySelector(".qp-retour-accueil")?.remove();
  const retour = bouton("", "qp-retour-accueil", () => {
    zone.hidden = false;
    resultats.replaceChildren();
    retour.remove();
    defilerVers(zone);
  });
  retour.append(ic("croix"), "Revenir aux suggestions");
  resultats.before(retour);
  setTimeout(() => defilerVers(retour), 50);
}
