import { reculer } from "../../../commun/adresse.ts";
import { outils } from "../../../commun/coque.ts";
import { bouton, el } from "../../../commun/elements.ts";
import type { ElementPortail, PhotoPortail, TextePortail } from "../../../commun/serveur/portail.ts";
import { pluriel } from "../../../commun/typographie.ts";
import { carte } from "../cartes/carte.ts";
import { puce } from "../dessin/blocs.ts";
import { ic, type NomIcone } from "../dessin/icones.ts";
import { imageFond } from "../dessin/image.ts";
import { visionneuse } from "../galerie/visionneuse.ts";

/** Fields of a record that the top of its page shows. */
interface Sujet {
  nom: string;
  couverture: PhotoPortail | null;
  /** Kind of the record. Absent: it is a town. */
  element?: string;
  categorie?: string;
  ville?: { nom: string } | null;
  region?: string;
  pays?: { nom: string } | null;
}

export function ajouter(parent: HTMLElement, bloc: HTMLElement | null): void {
  if (bloc) parent.append(bloc);
}

function contexte(sujet: Sujet): string {
  const parties = sujet.element ? [sujet.categorie, sujet.ville?.nom] : [sujet.region, sujet.pays?.nom];
  return parties.filter(Boolean).join(" · ");
}

/** Top of a page, with its picture and its name. Also returns the page's photos, the cover first. */
export function heros(
  sujet: Sujet,
  galerie: PhotoPortail[],
  retour = "#/catalogue",
): { bloc: HTMLElement; photos: PhotoPortail[] } {
  const { couverture } = sujet;
  const photos = couverture
    ? [couverture, ...galerie.filter(({ id }) => !id || id !== couverture.id)]
    : galerie;
  const bloc = el("header", "qp-heros");
  const arriere = bouton("", "qp-heros-retour", () => reculer(retour, outils().aller));
  arriere.setAttribute("aria-label", "Retour");
  arriere.append(ic("chevron", 20));
  bloc.append(imageFond(photos[0], "grande", "qp-heros-media"), arriere);
  if (photos.length > 1) {
    const ouvrir = bouton("", "qp-heros-galerie", () => visionneuse(photos));
    ouvrir.append(ic("photo"), `${photos.length} photos`);
    bloc.append(ouvrir);
  }
  const texte = el("div", "qp-heros-texte");
  const situation = contexte(sujet);
  if (situation) texte.append(puce("pin", situation, "qp-verre"));
  texte.append(el("h1", null, sujet.nom));
  bloc.append(texte);
  return { bloc, photos };
}

/** Row of thumbnails below the top picture. */
export function bandeauGalerie(photos: PhotoPortail[]): HTMLElement | null {
  if (photos.length < 2) return null;
  const bande = el("div", "qp-bande");
  photos.forEach((photo, rang) => {
    const vignette = bouton("", "qp-bande-vignette", () => visionneuse(photos, rang));
    vignette.setAttribute("aria-label", `Agrandir la photo ${rang + 1}`);
    vignette.append(imageFond(photo, "miniature", ""));
    bande.append(vignette);
  });
  return bande;
}

/** Text sections that open and close, the first one open. */
export function textes(sections: TextePortail[]): HTMLElement | null {
  if (sections.length === 0) return null;
  const bloc = el("div", "qp-textes");
  sections.forEach(({ titre, texte }, rang) => {
    const section = el("details", "qp-texte");
    section.open = rang === 0;
    const sommaire = el("summary", null, titre, ic("chevron", 16));
    const paragraphes = texte.split(/(?:\r?\n\s*){2,}/).filter((paragraphe) => paragraphe.trim());
    section.append(sommaire, ...paragraphes.map((paragraphe) => el("p", null, paragraphe.trim())));
    bloc.append(section);
  });
  return bloc;
}

/** A titled row of cards. */
export function rangee(
  titre: string,
  sousTitre: string | null,
  elements: ElementPortail[],
  classe = "qp-carrousel",
): HTMLElement | null {
  if (elements.length === 0) return null;
  const section = el("section", "qp-section");
  const tete = el("header", "qp-section-tete", el("h2", "qp-section-titre", titre));
  if (sousTitre) tete.append(el("p", "qp-section-texte", sousTitre));
  const rang = el("div", classe);
  const variante = classe === "qp-pile" ? "liste" : undefined;
  rang.append(...elements.map((element, place) => carte(element, place, variante)));
  section.append(tete, rang);
  return section;
}

/** Key figures, each with its icon and its word in the singular and the plural. A figure of 0 is left out. */
export function chiffresCles(
  chiffres: [icone: NomIcone, valeur: number, un: string, plusieurs?: string][],
): HTMLElement | null {
  const presents = chiffres.filter(([, valeur]) => valeur > 0);
  if (presents.length === 0) return null;
  const bloc = el("div", "qp-chiffres");
  for (const [icone, valeur, ...mots] of presents) {
    const libelle = el("span", null, pluriel(valeur, ...mots));
    bloc.append(el("div", "qp-chiffre", ic(icone), el("b", null, valeur), libelle));
  }
  return bloc;
}
