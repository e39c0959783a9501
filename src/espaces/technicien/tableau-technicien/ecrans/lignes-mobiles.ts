import { unSeulAppui } from "../../../../commun/double-appui.ts";
import { bouton, el } from "../../../../commun/elements.ts";
import {
  alerteErreur,
  type Controle,
  champTemoin,
  retenirValeur,
} from "../../../../commun/formulaires/champ.ts";

/** This file holds the numbered rows of a quote or of a report, and their fields. */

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

/** The whole number typed. NaN: the field is empty, or holds anything but digits. */
export const lireEntier = ({ value }: HTMLInputElement): number =>
  /^\d+$/.test(value.trim()) ? Number(value) : Number.NaN;

interface ChampNumerote<C extends Controle> {
  groupe: HTMLElement;
  controle: C;
  /** Changes the field's `id` and label, which contain its row's number. */
  nommer: (id: string, libelle: string) => void;
}

/** A field of a numbered row: its label changes when the row gets another number. */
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

/** A row's error line. A running number makes its `id` unique: the row's own number may change. */
export const alerteLigne = () => alerteErreur(`technicien-ligne-erreur-${++alertes}`);

export interface LigneMobile {
  element: HTMLElement;
  /** Puts the row's number into its labels; `rang` counts from 0. */
  numeroter: (rang: number) => void;
  /** Shows what is wrong with the row, or clears its message. */
  verifier: () => void;
  /** If the row shows an error, checks the row again: the error may be gone. */
  revoir: () => void;
}

interface LignesMobiles<L, D> {
  /** Rows in the order in which they are shown. */
  lignes: readonly L[];
  ajouter: HTMLButtonElement;
  remplir: (donnees: readonly D[]) => void;
}

/** Numbered rows, and a button that adds one. When a row is removed, the others are renumbered. */
export function lignesMobiles<L extends LigneMobile, D>(
  corps: HTMLElement,
  {
    libelle,
    max,
    creer,
    premier,
    surChange,
  }: {
    /** Label of the button that adds a row. */
    libelle: string;
    max: number;
    creer: (donnee: D | undefined, retirer: (appui: MouseEvent) => void) => L;
    /** The field that takes the focus in a new row. */
    premier: (ligne: L) => HTMLElement;
    surChange?: () => void;
  },
): LignesMobiles<L, D> {
  const lignes: L[] = [];
  /** Marks the form as changed when a saved row is removed: the row's own fields are gone. */
  const temoin = champTemoin();
  // After any change, messages are checked again: the error may be gone, or the row may have a new number.
  corps.addEventListener("input", () => {
    for (const { revoir } of lignes) revoir();
  });
  const numeroter = () => {
    for (const [rang, ligne] of lignes.entries()) ligne.numeroter(rang);
    // Adding or removing a row counts as typing in the form.
    corps.dispatchEvent(new Event("input", { bubbles: true }));
    ajouter.disabled = lignes.length >= max;
    surChange?.();
  };
  const poser = (donnee?: D) => {
    const ligne = creer(donnee, (appui) => {
      // The next row moves under the finger: a double tap must not remove that one too.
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
