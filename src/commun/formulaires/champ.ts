import { el, phrase } from "../elements.ts";
import { effacerSurPlace, marquerFaute, montrerLigne } from "./erreurs.ts";

export type Controle = HTMLInputElement | HTMLSelectElement | HTMLTextAreaElement;

/** Whether a field is a checkbox or a radio button: it is then read with `checked`, not `value`. */
export const estCase = (champ: Element): champ is HTMLInputElement =>
  champ instanceof HTMLInputElement && /^(checkbox|radio)$/.test(champ.type);

/**
 * Makes the field count as unchanged, with the value that it now has: leaving the screen then asks no question. Call it
 * after a success that leaves the fields on the screen.
 */
export function retenirValeur(controle: Controle): void {
  controle.dataset.initiale = controle.value;
  if ("checked" in controle) controle.defaultChecked = controle.checked;
}

/**
 * For a field that filters or chooses a view: runs `agir` at each change. Leaving the screen never asks about this
 * field.
 */
export function surChoix<C extends Controle>(controle: C, agir: () => void): C {
  controle.dataset.vue = "";
  controle.addEventListener("change", agir);
  return controle;
}

/** Attributes of a field, such as `type` or `autocomplete`. */
export type Attributs = Readonly<Record<string, string | number>>;

export function saisie(attributs: Attributs, valeur = ""): HTMLInputElement {
  const champ = el("input");
  for (const [nom, texte] of Object.entries(attributs)) champ.setAttribute(nom, String(texte));
  champ.value = valeur;
  return champ;
}

/** Creates a search field. `chercher` runs at each letter. */
export function saisieRecherche(indication: string, chercher: (saisie: string) => void): HTMLInputElement {
  const champ = el("input");
  champ.type = champ.enterKeyHint = "search";
  champ.placeholder = indication;
  champ.autocomplete = "off";
  champ.addEventListener("input", () => chercher(champ.value));
  return champ;
}

/**
 * Creates a hidden field that stands for values without a field, such as photos. Write these values into it as a text:
 * once the text has changed, the user is asked before leaving the form.
 */
export function champTemoin(): HTMLInputElement {
  const temoin = el("input", "champ");
  temoin.type = "hidden";
  retenirValeur(temoin);
  return temoin;
}

type Choix = readonly (readonly [valeur: string, texte: string])[];

/** Creates a drop-down list. If `valeur` isn't among the options, the first one is chosen. */
export function listeDe(options: Choix, valeur = ""): HTMLSelectElement {
  const liste = el("select", null, ...options.map(([code, texte]) => new Option(texte, code)));
  liste.value = valeur;
  if (liste.selectedIndex < 0) liste.selectedIndex = 0;
  return liste;
}

/** Like `listeDe`, but shows `invitation` until an option is chosen. The invitation itself can't be chosen. */
export function listeChoix(invitation: string, options: Choix, valeur = ""): HTMLSelectElement {
  const liste = listeDe([["", invitation], ...options], valeur);
  liste.options[0]?.setAttribute("hidden", "");
  return liste;
}

/** Gives the focus to a field, or to the pills that replace it on the screen. */
export function focaliser(controle: HTMLElement): void {
  if (controle instanceof HTMLSelectElement && controle.aPastilles) controle.aPastilles.focaliser();
  else controle.focus();
}

type Erreur = string | null | undefined;

interface LigneErreur {
  ligne: HTMLElement;
  /** Shows an error; without one, clears the line. */
  signaler: (erreur: Erreur) => void;
  /** Sets the function that checks the fields again when one changes. Without it, any change clears the error. */
  suivre: (controler: () => Erreur) => void;
  /** If an error is shown, checks the fields again, as after a change. */
  revoir: () => void;
}

/**
 * Creates the error line of these fields. While it shows an error, each change checks the fields again, and clears the
 * line once they are right.
 */
function ligneDesChamps(id: string, champs: readonly Controle[]): LigneErreur {
  const ligne = el("p", "message-erreur");
  ligne.id = id;
  ligne.hidden = true;
  const marquer = (fautif: boolean) => {
    for (const champ of champs) marquerFaute(champ, ligne, fautif);
  };
  let dite = false;
  const signaler = (erreur: Erreur) => {
    dite = Boolean(erreur);
    ligne.replaceChildren(...phrase(erreur ?? ""));
    montrerLigne(ligne, dite);
    marquer(dite);
  };
  let controler = (): Erreur => null;
  const revoir = () => {
    if (!dite) return;
    const erreur = controler();
    if (erreur) return signaler(erreur);
    dite = false;
    effacerSurPlace(ligne);
    marquer(false);
  };
  for (const champ of champs) champ.addEventListener("input", revoir);
  return {
    ligne,
    signaler,
    suivre: (autre) => {
      controler = autre;
    },
    revoir,
  };
}

/**
 * Like `ligneDesChamps`, but screen readers read the error as soon as it appears. The error may be about several
 * fields, or about none.
 */
export function alerteErreur(id: string, ...champs: readonly Controle[]): LigneErreur {
  const alerte = ligneDesChamps(id, champs);
  alerte.ligne.setAttribute("role", "alert");
  return alerte;
}

export interface GroupeChamp<C extends Controle = Controle> extends Omit<LigneErreur, "ligne" | "revoir"> {
  groupe: HTMLElement;
  controle: C;
}

/** Creates a field with its label and, if given, its help. It has no error line of its own: `groupeChamp` adds one. */
export function champEtiquete(
  controle: Controle,
  id: string,
  libelle: string,
  aide?: HTMLElement | null,
): HTMLElement {
  controle.classList.add("champ");
  controle.id = id;
  retenirValeur(controle);
  const etiquette = el("label", "etiquette", libelle);
  etiquette.htmlFor = id;
  if (aide) {
    aide.id = `${id}-aide`;
    controle.setAttribute("aria-describedby", aide.id);
  }
  return el("div", "groupe", etiquette, controle, aide);
}

/**
 * `champEtiquete` with an error line: `signaler` shows an error, and `suivre` sets the function that checks the field
 * again.
 */
export function groupeChamp<C extends Controle>(
  controle: C,
  { id, libelle, aide }: { id: string; libelle: string; aide?: string },
): GroupeChamp<C> {
  const groupe = champEtiquete(controle, id, libelle, aide ? el("p", "aide-champ", aide) : null);
  const { ligne, signaler, suivre } = ligneDesChamps(`${id}-erreur`, [controle]);
  groupe.append(ligne);
  return { groupe, controle, signaler, suivre };
}
