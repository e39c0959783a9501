import { bouton } from "../../commun/elements.ts";
import type { OptionsTable } from "../../commun/espaces/table-donnees.ts";
import { sansPerte } from "../../commun/formulaires/champ.ts";
import { type Commandes, creerCommandes } from "./commandes.ts";
import { type EtatTable, etatDe } from "./etat.ts";
import { lignesDe, paginer, ranger } from "./lignes.ts";

type Changer = (changement: Partial<EtatTable>) => void;

export function activerTable(
  enveloppe: HTMLElement,
  table: HTMLTableElement,
  options: OptionsTable = {},
): HTMLElement {
  const corps = table.tBodies[0] ?? table.createTBody();
  const etat = etatDe(table.id, options);
  const commandes = options.simple ? null : creerCommandes(table.id, etat, options);
  const titres = Array.from(table.tHead?.rows[0]?.cells ?? []);
  /** The rows counted so far: they tell those that the page brings from those that the sort moves. */
  const connues = new WeakSet<Node>();

  const changer: Changer = (changement) => {
    Object.assign(etat, changement);
    const lignes = ranger(corps, lignesDe(corps), etat);
    for (const ligne of lignes) connues.add(ligne);
    for (const [col, titre] of titres.entries()) {
      titre.setAttribute("aria-sort", col !== etat.col ? "none" : etat.sens > 0 ? "ascending" : "descending");
    }
    if (commandes) paginer(lignes, etat, commandes, options);
  };

  for (const [col, titre] of titres.entries()) {
    const tri = bouton("", "tb-dt-tri", () =>
      changer({ page: 1, col, sens: etat.col === col && etat.sens > 0 ? -1 : 1 }),
    );
    tri.append(...titre.childNodes);
    titre.append(tri);
  }
  if (commandes) {
    etat.f = commandes.filtres.map(({ value }) => value);
    relier(commandes, etat, changer);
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

function relier(commandes: Commandes, etat: EtatTable, changer: Changer): void {
  const { recherche, taille, filtres, precedente, suivante } = commandes;
  for (const commande of [recherche, ...(taille ? [taille] : []), ...filtres]) {
    sansPerte(commande);
  }
  recherche.addEventListener("input", () => changer({ page: 1, q: recherche.value }));
  taille?.addEventListener("change", () => changer({ page: 1, taille: Number(taille.value) }));
  for (const filtre of filtres) {
    filtre.addEventListener("change", () => changer({ page: 1, f: filtres.map(({ value }) => value) }));
  }
  precedente.addEventListener("click", () => changer({ page: etat.page - 1 }));
  suivante.addEventListener("click", () => changer({ page: etat.page + 1 }));
}
