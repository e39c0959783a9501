import { el } from "../../../commun/elements.ts";
import { retenirValeur } from "../../../commun/formulaires/champ.ts";

/** Fields side by side. Leaving the page asks first when one was changed. */
export const grille = (...groupes: HTMLElement[]): HTMLElement =>
  el("div", "pc-champs formulaire", ...groupes);

/** A labelled field; `large` takes a full row of the form. */
export function groupe(
  libelle: string,
  champ: HTMLInputElement | HTMLSelectElement,
  id: string,
  large = false,
): HTMLElement {
  const bloc = el("div", large ? "groupe large" : "groupe");
  const etiquette = el("label", "etiquette", libelle);
  etiquette.htmlFor = id;
  champ.id = id;
  champ.classList.add("champ");
  retenirValeur(champ);
  bloc.append(etiquette, champ);
  return bloc;
}

export function saisie(
  valeur: string,
  attributs: Readonly<Record<string, string | number>>,
): HTMLInputElement {
  const champ = el("input");
  for (const [nom, texte] of Object.entries(attributs)) champ.setAttribute(nom, String(texte));
  champ.value = valeur;
  return champ;
}

export function liste(valeur: string, choix: readonly (readonly [string, string])[]): HTMLSelectElement {
  return el(
    "select",
    null,
    ...choix.map(([code, libelle]) => new Option(libelle, code, code === valeur, code === valeur)),
  );
}
