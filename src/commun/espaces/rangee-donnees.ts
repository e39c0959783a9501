import { activable } from "../activable.ts";
import { bouton, el, lien } from "../elements.ts";

/** What an empty cell shows. */
export const VIDE = "—";

export interface Colonne<L> {
  nom: string;
  lire: (ligne: L) => string | number | Node | null | undefined;
  /** Of its cells. */
  classe: string;
  /** On a card that reads as a text, its head is said too. */
  nommee: boolean;
  /** It stands above the others on a card. */
  enTete: boolean;
}

/** What a tap on a row opens: an address, or else a window. */
interface Ouverture {
  lien?: string | null | undefined;
  action?: (rangee: HTMLTableRowElement) => void;
  /** Read out in place of the row, or of its first cell when that is the way in. */
  libelle?: string;
}

export interface OptionsRangee<L> {
  /** Of each row. */
  classe?: string;
  /** By which a row is found again. */
  attrs?: (ligne: L) => Readonly<Record<string, string>>;
  ouvrir?: (ligne: L) => Ouverture;
  /** On a phone a row reads as a text, which its first cell opens. */
  enTexte?: boolean;
}

/** The way into the row through its first cell, by the keyboard too. */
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

/** A tap anywhere in a row takes the row's own way in, which whoever guards the addresses sees. */
export function suivreRangee({ target }: MouseEvent): void {
  if (!(target instanceof Element) || target.closest("a, button")) return;
  const acces = target
    .closest("tr.cliquable")
    ?.querySelector<HTMLElement>(".tb-caisse-dt-ref > :is(a, button)");
  // The finger has given the focus to the frame: what opens gives it back to the row.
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
