import { bouton, el, faits, phrase } from "../../../../commun/elements.ts";
import type { Ton } from "../../../../commun/espaces/catalogue.ts";
import type { ActionFiche, OuvrirFiche } from "../../../../commun/espaces/contexte.ts";
import { badge } from "../../../../commun/espaces/elements.ts";
import { fiche as lignesFiche } from "../../../../commun/fiche.ts";

/** A row of a list of articles: what it shows, and the window that a tap opens. */
export interface OptionsLigne {
  titre: string;
  image?: string;
  /** Letters shown in the picture's place when there is no `image`. */
  icone?: string;
  /** The main figure, such as a price. */
  principal?: string;
  secondaires?: readonly (string | null | undefined)[];
  etat?: string;
  ton?: Ton;
  /** Key of the row, written as its `data-cle`. */
  cle?: string;
  actions?: readonly ActionFiche[];
  detail?: () => readonly Node[];
}

export interface ContexteArticles {
  fiche?: OuvrirFiche;
}

function vignette(image: string | undefined, texte: string | undefined): HTMLElement {
  if (!image) return el("span", "carte-image cui-vignette", texte);
  const element = el("img", "carte-image");
  element.alt = "";
  element.width = element.height = 96;
  element.loading = "lazy";
  element.decoding = "async";
  element.src = image;
  return element;
}

export function ligneArticle(o: OptionsLigne, ctx: ContexteArticles): HTMLButtonElement {
  const { titre, image, icone, principal, etat, ton, cle, actions = [], detail } = o;
  const secondaires = (o.secondaires ?? []).flatMap((texte) => texte || []);
  const valeur = principal ? el("span", "cui-valeur", principal) : null;
  const ligne = bouton("", "carte carte-avec-image cui-ligne", () => {
    if (detail) ctx.fiche?.(titre, detail(), actions);
  });
  if (cle) ligne.dataset.cle = cle;
  ligne.ariaLabel = `${[titre, principal, ...secondaires, etat].filter(Boolean).join(", ")}. Voir la fiche`;
  ligne.append(
    vignette(image, icone),
    el(
      "span",
      "cui-ligne-corps",
      el(
        "span",
        "cui-ligne-haut",
        el("span", "carte-titre", ...phrase(titre)),
        etat ? badge(etat, ton) : valeur,
      ),
      etat ? valeur : null,
      ...secondaires.map((texte) => el("span", "carte-sous", ...faits(texte))),
    ),
  );
  return ligne;
}

/** Content of an article's window: a large picture, then its details. Rows without a value are left out. */
export function fiche(
  image: string | null | undefined,
  lignes: readonly (readonly [libelle: string, valeur: string | number | null | undefined])[],
  alt = "",
): HTMLElement[] {
  const liste = lignesFiche(lignes.map(([libelle, valeur]) => [libelle, String(valeur ?? "")]));
  return image ? [illustration(image, alt), liste] : [liste];
}

export function illustration(image: string, alt: string): HTMLElement {
  const dessin = el("img");
  dessin.alt = alt;
  dessin.width = dessin.height = 300;
  dessin.src = image;
  return el("figure", "consultation-image", dessin);
}
