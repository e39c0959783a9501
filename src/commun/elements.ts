const SVG = "http://www.w3.org/2000/svg";

type Enfant = Node | string | number | null | undefined;

/**
 * A new element around its children, in order. Absent ones are skipped, 0 is written. A text that is all that a title, a
 * paragraph or the like holds has its lines broken as French has it.
 */
export function el<K extends keyof HTMLElementTagNameMap>(
  balise: K,
  classe?: string | null,
  ...enfants: readonly Enfant[]
): HTMLElementTagNameMap[K] {
  const element = document.createElement(balise);
  if (classe) element.className = classe;
  const [texte] = enfants;
  for (const enfant of typeof texte === "string" && enfants.length < 2 ? phrase(texte, balise) : enfants) {
    if (enfant === null || enfant === undefined || enfant === "") continue;
    element.append(typeof enfant === "number" ? String(enfant) : enfant);
  }
  return element;
}

export function bouton(
  texte: string,
  classe?: string | null,
  action?: ((evenement: MouseEvent) => void) | null,
): HTMLButtonElement {
  const element = el("button", classe, texte);
  element.type = "button";
  if (action) element.addEventListener("click", action);
  return element;
}

/** Shows whether a button, or one of several (role `radio`), is the one chosen, and says it to those who don't see. */
export function marquerChoisi(element: Element, choisi: boolean): void {
  element.classList.toggle("actif", choisi);
  const dit = element.getAttribute("role") === "radio" ? "aria-checked" : "aria-pressed";
  element.setAttribute(dit, String(choisi));
}

/** A link inside the application or out of it; the address is never markup. */
export function lien(
  adresse: string,
  classe?: string | null,
  ...enfants: readonly Enfant[]
): HTMLAnchorElement {
  const element = el("a", classe, ...enfants);
  element.href = adresse;
  return element;
}

/** More than a narrow phone's line holds, like a web address, is no use keeping whole. */
const LIGNE = 40;

export const tenir = (texte: string): string | HTMLElement =>
  texte.length > LIGNE ? texte : el("span", "d-un-tenant", texte);

/**
 * A text to append, with its lines broken as French has it; hyphenated names stay whole. The text is unchanged. Every
 * script writes some: the rules stand in one, `ui`.
 */
export const phrase = (
  texte: string,
  /** Of the element that it fills: only what holds words to read has its lines broken. */
  balise?: string,
): (string | HTMLElement)[] => window.QUORVEL_UI_COMPORTEMENTS?.couperEnFrancais(texte, balise) ?? [texte];

/** Facts to append, separated by " · " or ", " but in quotes: a line breaks between two of them rather than inside. */
export const faits = (texte: string): (string | HTMLElement)[] =>
  texte
    .split(/(?<= ·|,) (?![^«»]*»)/)
    .flatMap((fait, rang) => [
      rang > 0 ? " " : "",
      ...(fait.length > LIGNE ? phrase(fait) : [el("span", "d-un-tenant", ...phrase(fait))]),
    ]);

/**
 * The card of an establishment, a link, and the heart that lies on its picture: neither holds the other. The link is
 * called by its lines, with a pause between them.
 */
export function carteLien(
  /** By which a card is told from another. */
  code: string,
  adresse: string,
  classe: string,
  image: Element,
  corps: Element,
  coeur?: Element,
): HTMLElement {
  const carte = lien(adresse, classe, image, corps);
  carte.dataset.code = code;
  carte.ariaLabel = Array.from(corps.children, ({ textContent }) => textContent).join(", ");
  return el("div", "porte-coeur", carte, coeur);
}

/** Tells those who only hear a button or a link from the others that bear the same word. */
export function preciser<E extends Element>(commande: E, sujet: string): E {
  commande.setAttribute("aria-label", `${commande.textContent} : ${sujet}`);
  return commande;
}

/** A name that was typed in capitals throughout: only the eye has it in small letters. */
export const nomDePlat = (nom: string): HTMLElement =>
  el("span", nom === nom.toUpperCase() ? "en-capitales" : null, nom);

export function vider(element: Element): void {
  element.replaceChildren();
}

export type Ligne = readonly [libelle: string, valeur: string, classe?: string];

/** Labels and their values, one pair a line; a line without a value is left out. */
export function lignes(classe: string, paires: readonly Ligne[]): HTMLElement {
  const element = el("div", `lignes ${classe}`.trim());
  for (const [libelle, valeur, ton = null] of paires) {
    if (valeur)
      element.append(el("div", ton, el("span", null, ...phrase(libelle)), el("b", null, ...phrase(valeur))));
  }
  return element;
}

/** A drawing element with its presentation attributes (never `style`, which the page's policy ignores). */
export function svg<K extends keyof SVGElementTagNameMap>(
  balise: K,
  attributs: Readonly<Record<string, string | number>> = {},
  ...enfants: SVGElement[]
): SVGElementTagNameMap[K] {
  const element = document.createElementNS(SVG, balise);
  for (const [nom, valeur] of Object.entries(attributs)) element.setAttribute(nom, String(valeur));
  element.append(...enfants);
  return element;
}

/**
 * A picture of a card or a page: it fades in when it has arrived, and is skipped by screen readers. One that
 * can't be had leaves the ground that held its place.
 */
export function photo(adresse: string, classe = ""): HTMLImageElement {
  const image = el("img", classe ? `fondu ${classe}` : "fondu");
  image.alt = "";
  image.decoding = "async";
  image.loading = "lazy";
  image.addEventListener("load", () => image.classList.add("charge"), { once: true });
  image.src = adresse;
  return image;
}

/** An empty table under its column heads. */
export function tableau(titres: readonly string[]): HTMLTableElement {
  const table = el("table");
  const tete = table.createTHead().insertRow();
  for (const titre of titres) {
    const colonne = el("th", null, titre);
    colonne.scope = "col";
    tete.append(colonne);
  }
  return table;
}
