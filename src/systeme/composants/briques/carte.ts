import { bouton, el, lien } from "../../../commun/elements.ts";
import type { CaseBande, OptionsCarte } from "../../../commun/espaces/composants.ts";
import { INSECABLE } from "../../../commun/typographie.ts";
import { elementCible } from "../cible.ts";
import { icone } from "../icones.ts";
import { image } from "./image.ts";

export function bande(cases: CaseBande[]): HTMLElement {
  return el(
    "dl",
    "a-bande",
    ...cases.map(({ libelle, valeur }) =>
      el("div", "a-bande-case", el("dt", "a-bande-libelle", libelle), el("dd", "a-bande-valeur", valeur)),
    ),
  );
}

/** With `lien`, the whole card is a link and its buttons are left out: a link can't hold any. */
export function carte(options: OptionsCarte): HTMLElement {
  const element = options.lien ? lien(options.lien, "a-carte") : el("article", "a-carte");
  const illustration = imageCarte(options);
  if (illustration) element.append(illustration);
  element.append(corps(options));
  return element;
}

function imageCarte(options: OptionsCarte): HTMLElement | null {
  if (!options.image) return null;
  const { badges = [], compteur } = options;
  return el(
    "div",
    "a-carte-image",
    image(options.image),
    badges.length > 0
      ? el("div", "a-carte-badges", ...badges.map((badge) => el("span", "a-carte-badge", badge)))
      : null,
    compteur ? el("span", "a-carte-compteur", compteur) : null,
    options.lien ? null : actionImage(options.actionImage),
  );
}

function actionImage(options: OptionsCarte["actionImage"]): HTMLElement | null {
  if (!options) return null;
  const element = bouton("", "a-carte-action", () => options.action());
  element.setAttribute("aria-label", options.libelle);
  const signe = icone(options.icone || "chevron", 20);
  if (signe) element.append(signe);
  return element;
}

function corps({
  montant,
  unite,
  titre,
  lieu,
  bande: cases = [],
  bouton: suite,
  lien: adresse,
}: OptionsCarte) {
  const element = el(
    "div",
    "a-carte-corps",
    montant
      ? el("p", "a-carte-montant", montant, unite ? el("span", "a-carte-unite", INSECABLE + unite) : null)
      : null,
    titre ? el("h3", "a-carte-titre", titre) : null,
    lieu ? el("p", "a-carte-lieu", lieu) : null,
    cases.length > 0 ? bande(cases) : null,
  );
  if (suite && !adresse) {
    const commande = elementCible(suite, "bouton");
    commande.textContent = suite.texte;
    element.append(commande);
  }
  return element;
}

export function defile(libelle: string, cartes: Element[]): HTMLElement {
  const element = el("div", "a-defile", ...cartes);
  element.setAttribute("role", "group");
  element.setAttribute("aria-label", libelle);
  return element;
}
