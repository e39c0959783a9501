const SVG = "http://www.w3.org/2000/svg";

type Enfant = Node | string | number | null | undefined;

/**
 * Creates an element with its children. Skips null and empty children, but writes 0. A title, a paragraph or the like
 * that holds only one text gets French line breaks (see `phrase`).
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
    if (enfant || enfant === 0) element.append(typeof enfant === "number" ? String(enfant) : enfant);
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

/** Shows whether a button is the chosen one, and tells screen readers. */
export function marquerChoisi(element: Element, choisi: boolean): void {
  element.classList.toggle("actif", choisi);
  const dit = element.getAttribute("role") === "radio" ? "aria-checked" : "aria-pressed";
  element.setAttribute(dit, String(choisi));
}

export function lien(
  adresse: string,
  classe?: string | null,
  ...enfants: readonly Enfant[]
): HTMLAnchorElement {
  const element = el("a", classe, ...enfants);
  element.href = adresse;
  return element;
}

/** Longest text, in letters, that is kept on one line: a narrow phone shows no more. */
const LIGNE = 40;

export const tenir = (texte: string): string | HTMLElement =>
  texte.length > LIGNE ? texte : el("span", "d-un-tenant", texte);

/**
 * Returns what to append for a text, with French line breaks. `el` already calls it for titles, paragraphs and the
 * like. Call it yourself in a `span`, or in an element that you fill later. Until the script `ui` has loaded, the text
 * is returned as it is.
 */
export const phrase = (
  texte: string,
  /** Tag of the element to fill: only titles, paragraphs and the like get French line breaks. */
  balise?: string,
): (string | HTMLElement)[] => window.QUORVEL_UI_COMPORTEMENTS?.couperEnFrancais(texte, balise) ?? [texte];

/**
 * Returns what to append for facts separated by " · " or ", ": lines then break between two facts. Commas inside « »
 * don't count.
 */
export const faits = (texte: string): (string | HTMLElement)[] =>
  texte
    .split(/(?<= ·|,) (?![^«»]*»)/)
    .flatMap((fait, rang) => [
      rang > 0 ? " " : "",
      ...(fait.length > LIGNE ? phrase(fait) : [el("span", "d-un-tenant", ...phrase(fait))]),
    ]);

/**
 * The card of an establishment: a link, with the heart on its picture. The heart stands beside the link in the page,
 * since a link can't contain a button. Screen readers pause between the card's lines.
 */
export function carteLien(
  /** Code of the establishment, by which the refresh recognises the card. */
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

/** Adds `sujet` to a button's name for screen readers, when several buttons have the same text. */
export function preciser<E extends Element>(commande: E, sujet: string): E {
  commande.setAttribute("aria-label", `${commande.textContent} : ${sujet}`);
  return commande;
}

/** Shows a dish's name. If it was typed in capitals, the style sheet shows small letters; the text itself stays. */
export const nomDePlat = (nom: string): HTMLElement =>
  el("span", nom === nom.toUpperCase() ? "en-capitales" : null, nom);

export function vider(element: Element): void {
  element.replaceChildren();
}

export type Ligne = readonly [libelle: string, valeur: string, classe?: string];

/** Draws labels with their values, one pair on each line. Pairs without a value are left out. */
export function lignes(classe: string, paires: readonly Ligne[]): HTMLElement {
  const element = el("div", `lignes ${classe}`.trim());
  for (const [libelle, valeur, ton = null] of paires) {
    if (valeur)
      element.append(el("div", ton, el("span", null, ...phrase(libelle)), el("b", null, ...phrase(valeur))));
  }
  return element;
}

/** Creates an SVG element. Don't pass `style`: the page's security policy ignores it. */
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
 * A decorative picture, which screen readers skip. It fades in once loaded; if it can't be loaded, the colour behind it
 * stays.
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

/** Creates a table that has only its column headings. */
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
