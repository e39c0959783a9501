import { bouton, el, lien } from "../../../commun/elements.ts";
import { icone, type NomIcone } from "../../../commun/icones-metier.ts";
import { fermerMenu } from "./ouverture.ts";

/** This file draws the parts of the side menu. A tap on any entry closes the menu first. */

export const titreSection = (titre: string): HTMLElement => el("p", "tiroir-section", titre);

const pastilleNeutre = (nom: NomIcone): HTMLElement => el("span", "pastille petite neutre", icone(nom, 18));

interface OptionsEntree {
  /** Attribute, with its value, by which tests and style sheets find the entry. */
  marque?: readonly [attribut: string, valeur: string];
  /** Whether the entry leads to the current page. */
  actif?: boolean;
}

/** A link to a page. `pastille`: the name of an icon, or an element to show in its place. */
export function entreeLien(
  libelle: string | HTMLElement,
  adresse: string,
  pastille: NomIcone | HTMLElement,
  { marque, actif = false }: OptionsEntree = {},
): HTMLAnchorElement {
  const element = lien(adresse, actif ? "tiroir-lien actif" : "tiroir-lien");
  element.append(
    typeof pastille === "string" ? pastilleNeutre(pastille) : pastille,
    typeof libelle === "string" ? el("span", null, libelle) : libelle,
  );
  if (actif) element.setAttribute("aria-current", "page");
  if (marque) element.setAttribute(...marque);
  element.addEventListener("click", fermerMenu);
  return element;
}

export function entreeBouton(libelle: string, nomIcone: NomIcone, agir: () => void): HTMLButtonElement {
  const element = bouton("", "tiroir-lien tiroir-bouton", () => {
    fermerMenu();
    agir();
  });
  element.append(pastilleNeutre(nomIcone), el("span", null, libelle));
  return element;
}

/** A button that opens a window, with the number of things that wait there. */
export function entreeFenetre(
  libelle: string,
  nomIcone: NomIcone,
  marque: readonly [attribut: string, valeur: string],
  ouvrir: () => void,
  nombre = 0,
  quoi = "en attente",
): HTMLButtonElement {
  const element = entreeBouton(libelle, nomIcone, ouvrir);
  element.setAttribute("aria-haspopup", "dialog");
  element.setAttribute(...marque);
  if (nombre > 0) {
    const compteur = el("span", "pastille-nombre", nombre);
    compteur.setAttribute("role", "img");
    compteur.setAttribute("aria-label", `${nombre} ${quoi}`);
    element.append(compteur);
  }
  return element;
}
