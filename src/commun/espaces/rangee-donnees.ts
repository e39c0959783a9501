import { activable } from "../activable.ts";
import { bouton, el, lien } from "../elements.ts";

/** Shown in an empty cell. */
export const VIDE = "—";

export interface Colonne<L> {
  nom: string;
  lire: (ligne: L) => string | number | Node | null | undefined;
  /** Class of the column's cells. */
  classe: string;
  /** On a card, the column's name is written before the value. */
  nommee: boolean;
  /** On a card, the value stands at the top. */
  enTete: boolean;
}

/** What a tap on a row does: opens `lien`, or else runs `action`. */
interface Ouverture {
  lien?: string | null | undefined;
  action?: (rangee: HTMLTableRowElement) => void;
  /** Name for screen readers, instead of the text of the row or of its first cell. */
  libelle?: string;
}

export interface OptionsRangee<L> {
  /** Class of each row. */
  classe?: string;
  /** Attributes of a row, for scripts, style sheets and tests. */
  attrs?: (ligne: L) => Readonly<Record<string, string>>;
  ouvrir?: (ligne: L) => Ouverture;
  /** On a phone, each row reads like a text. The link or button that opens it is in its first cell. */
  enTexte?: boolean;
}

/** Makes the first cell of a row a link or a button, which the keyboard can reach. */
function entrer(rangee: HTMLTableRowElement, { lien: adresse, action, libelle }: Ouverture): void {
  const [cellule] = rangee.cells;
  const acces = adresse ? lien(adresse) : action ? bouton("", "tb-dt-lien", () => action(rangee)) : null;
  if (!cellule || !acces) return;
  acces.append(...cellule.childNodes);
  if (libelle) acces.ariaLabel = libelle;
  if (!adresse) acces.ariaHasPopup = "dialog";
  cellule.append(acces);
  rangee.classList.add("cliquable");
}

/**
 * Turns a tap anywhere in a row into a click on the row's own link or button. So, as with any link, the user is asked
 * before leaving a form that they have changed.
 */
export function suivreRangee({ target }: MouseEvent): void {
  if (!(target instanceof Element) || target.closest("a, button")) return;
  const acces = target
    .closest("tr.cliquable")
    ?.querySelector<HTMLElement>(".tb-caisse-dt-ref > :is(a, button)");
  // The tap has given the focus to the table's frame. Moves the focus to the row's link or button: the window that
  // opens gives the focus back there when it closes.
  acces?.focus({ preventScroll: true });
  acces?.click();
}

export function rangeeDonnees<L>(
  ligne: L,
  colonnes: readonly Colonne<L>[],
  { classe, attrs, ouvrir, enTexte }: OptionsRangee<L>,
): HTMLTableRowElement {
  const cellules = colonnes.map((colonne) => {
    const valeur = colonne.lire(ligne);
    return el("td", colonne.classe, valeur === "" ? VIDE : (valeur ?? VIDE));
  });
  const rangee = el("tr", classe, ...cellules);
  for (const [rang, { nom, nommee, enTete }] of colonnes.entries())
    if (rang > 0 && enTete && nommee) cellules[rang]?.setAttribute("data-libelle", nom);
  const ouverture = ouvrir?.(ligne) ?? {};
  const { action, libelle = null } = ouverture;
  if (enTexte) {
    rangee.classList.add("tb-caisse-dt-ligne");
    window.QUORVEL_DT?.mettreEnTexte(rangee, colonnes);
  }
  if (enTexte || ouverture.lien) entrer(rangee, ouverture);
  else if (action) activable(rangee, libelle, () => action(rangee));
  for (const [nom, valeur] of Object.entries(attrs?.(ligne) ?? {})) rangee.setAttribute(nom, valeur);
  return rangee;
}
