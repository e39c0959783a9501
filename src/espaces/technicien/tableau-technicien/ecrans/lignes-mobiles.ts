import { unSeulAppui } from "../../../../commun/double-appui.ts";
import { bouton, el } from "../../../../commun/elements.ts";
import {
  alerteErreur,
  type Controle,
  champTemoin,
  retenirValeur,
} from "../../../../commun/formulaires/champ.ts";

/** The rows of a quote or of a report, each with its fields. */

export function champNombre(min: number, max: number, valeur: string): HTMLInputElement {
  const champ = el("input");
  champ.type = "number";
  champ.inputMode = "numeric";
  champ.min = String(min);
  champ.max = String(max);
  champ.step = "1";
  champ.value = valeur;
  return champ;
}

/** Digits alone make a number. */
export const lireEntier = ({ value }: HTMLInputElement): number =>
  /^\d+$/.test(value.trim()) ? Number(value) : Number.NaN;

interface ChampNumerote<C extends Controle> {
  groupe: HTMLElement;
  controle: C;
  /** The label follows the row's place, and the identifier with it. */
  nommer: (id: string, libelle: string) => void;
}

/** A field of a row that can move among others. */
export function champNumerote<C extends Controle>(controle: C): ChampNumerote<C> {
  controle.classList.add("champ");
  retenirValeur(controle);
  const etiquette = el("label", "etiquette");
  return {
    groupe: el("div", "groupe", etiquette, controle),
    controle,
    nommer: (id, libelle) => {
      controle.id = id;
      etiquette.htmlFor = id;
      etiquette.textContent = libelle;
    },
  };
}

let alertes = 0;

/** What is wrong with a row: its place may change, the identifier that its fields point at doesn't. */
export const alerteLigne = () => alerteErreur(`technicien-ligne-erreur-${++alertes}`);

export interface LigneMobile {
  element: HTMLElement;
  /** Names its fields after its place, counted from 0. */
  numeroter: (rang: number) => void;
  /** Tells what is wrong with it, or clears what was told. */
  verifier: () => void;
  /** Checks again what was told of it. */
  revoir: () => void;
}

interface LignesMobiles<L, D> {
  /** In the order of the screen. */
  lignes: readonly L[];
  ajouter: HTMLButtonElement;
  remplir: (donnees: readonly D[]) => void;
}

/** Rows that are added below and removed anywhere; the others take their numbers. */
export function lignesMobiles<L extends LigneMobile, D>(
  corps: HTMLElement,
  {
    libelle,
    max,
    creer,
    premier,
    surChange,
  }: {
    /** Of the button that adds one. */
    libelle: string;
    max: number;
    creer: (donnee: D | undefined, retirer: (appui: MouseEvent) => void) => L;
    /** Takes the focus in a new row. */
    premier: (ligne: L) => HTMLElement;
    surChange?: () => void;
  },
): LignesMobiles<L, D> {
  const lignes: L[] = [];
  /** A row that was there at first leaves no field behind. */
  const temoin = champTemoin();
  // What was told of a row stands under its present number, and no longer than it is true.
  corps.addEventListener("input", () => {
    for (const { revoir } of lignes) revoir();
  });
  const numeroter = () => {
    for (const [rang, ligne] of lignes.entries()) ligne.numeroter(rang);
    // A row that comes or goes changes the form as typing does.
    corps.dispatchEvent(new Event("input", { bubbles: true }));
    ajouter.disabled = lignes.length >= max;
    surChange?.();
  };
  const poser = (donnee?: D) => {
    const ligne = creer(donnee, (appui) => {
      // The next row takes the place of this one.
      unSeulAppui(appui);
      lignes.splice(lignes.indexOf(ligne), 1);
      ligne.element.remove();
      if (donnee) {
        temoin.value = "retirée";
        corps.after(temoin);
      }
      numeroter();
      ajouter.focus();
    });
    lignes.push(ligne);
    corps.append(ligne.element);
    return ligne;
  };
  const ajouter = bouton(libelle, "bouton secondaire", (appui) => {
    unSeulAppui(appui);
    if (lignes.length >= max) return;
    const ligne = poser();
    numeroter();
    premier(ligne).focus();
    ligne.element.scrollIntoView({ block: "nearest" });
  });
  return {
    lignes,
    ajouter,
    remplir: (donnees) => {
      for (const donnee of donnees) poser(donnee);
      numeroter();
    },
  };
}
