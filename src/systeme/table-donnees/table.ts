import { bouton } from "../../commun/elements.ts";
import type { OptionsTable } from "../../commun/espaces/table-donnees.ts";
import { creerCommandes } from "./commandes.ts";
import { type EtatTable, etatDe } from "./etat.ts";
import { lignesDe, paginer, ranger } from "./lignes.ts";

export function activerTable(
  enveloppe: HTMLElement,
  table: HTMLTableElement,
  options: OptionsTable = {},
): HTMLElement {
  const corps = table.tBodies[0] ?? table.createTBody();
  const etat = etatDe(table.id, options);
  const commandes = options.simple ? null : creerCommandes(table.id, etat, options, changer);
  const titres = Array.from(table.tHead?.rows[0]?.cells ?? []);
  /** Rows seen already. The observer below reacts only to new ones: sorting moves rows, which it sees as added. */
  const connues = new WeakSet<Node>();

  function changer(changement: Partial<EtatTable>): void {
    Object.assign(etat, changement);
    const lignes = ranger(corps, lignesDe(corps), etat);
    for (const ligne of lignes) connues.add(ligne);
    for (const [col, titre] of titres.entries()) {
      titre.setAttribute("aria-sort", col !== etat.col ? "none" : etat.sens > 0 ? "ascending" : "descending");
    }
    if (commandes) paginer(lignes, etat, commandes, options);
  }

  for (const [col, titre] of titres.entries()) {
    const tri = bouton("", "tb-dt-tri", () =>
      changer({ page: 1, col, sens: etat.col === col && etat.sens > 0 ? -1 : 1 }),
    );
    tri.append(...titre.childNodes);
    titre.append(tri);
  }
  if (commandes) {
    etat.f = commandes.filtres.map(({ value }) => value);
    enveloppe.prepend(commandes.outils);
    enveloppe.append(options.rechercheSeule ? commandes.position : commandes.pied);
  }
  new MutationObserver((changements) => {
    const arrivees = changements.flatMap(({ addedNodes }) => Array.from(addedNodes));
    if (arrivees.some((noeud) => noeud instanceof Element && !connues.has(noeud))) changer({ page: 1 });
  }).observe(corps, { childList: true });
  changer({});
  return enveloppe;
}
