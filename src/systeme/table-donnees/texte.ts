import { phrase } from "../../commun/elements.ts";
import { type Colonne, VIDE } from "../../commun/espaces/rangee-donnees.ts";

/** How many letters a phone's card holds on its first line. */
const TETE = 34;

/**
 * Prepares a row to be read as sentences on a phone's card. Adds the column's name where a value alone says too little,
 * and a dot (·) between two texts. Hides a value that is empty, or that the next one repeats.
 */
export function mettreEnTexte(
  rangee: HTMLTableRowElement,
  colonnes: readonly Omit<Colonne<never>, "lire">[],
): void {
  const tete = Array.from(rangee.cells, ({ textContent }, rang) =>
    colonnes[rang]?.enTete ? textContent : "",
  );
  rangee.classList.toggle("tb-dt-tete-longue", tete.join("").length > TETE);
  const faits = Array.from(rangee.cells).flatMap((cellule, rang) => {
    const colonne = colonnes[rang];
    return colonne && !colonne.enTete ? [{ ...colonne, cellule, texte: cellule.textContent ?? "" }] : [];
  });
  let precedent: HTMLTableCellElement | undefined;
  for (const [rang, { nom, nommee, cellule, texte }] of faits.entries()) {
    if (texte === VIDE || (!nommee && faits[rang + 1]?.texte.startsWith(texte))) {
      cellule.classList.add("tb-dt-fiche-sans");
      continue;
    }
    if (nommee && !texte.toLowerCase().startsWith(nom.toLowerCase())) cellule.dataset.libelle = nom;
    const enTexte = cellule.firstElementChild === null;
    if (enTexte) {
      precedent?.classList.add("tb-dt-fiche-suivi");
      cellule.replaceChildren(...phrase(texte));
    }
    precedent = enTexte ? cellule : undefined;
  }
}
