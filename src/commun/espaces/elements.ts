import { el, phrase } from "../elements.ts";
import { dessinerIcone } from "../icone.ts";
import { liste } from "../traces.ts";
import { insecables } from "../typographie.ts";
import type { Ton } from "./catalogue.ts";

/** What the screens of every workspace are made of. */

export const badge = (texte: string, ton: Ton = "neutre"): HTMLElement => el("span", `badge ${ton}`, texte);

/** What explains a page, below it. */
export const noteEcran = (texte: string): HTMLElement => el("p", "tb-note", texte);

/** What the last operation did, read out as soon as it shows. */
export function annonceRetour(
  texte: string,
  classe: "menage-retour" | "stock-retour" = "menage-retour",
): HTMLElement {
  const annonce = el("p", classe, texte);
  annonce.setAttribute("role", "status");
  return annonce;
}

/** A frame in which a table scrolls: the keyboard reaches it, and both say what they hold. */
export function cadreDefilant(table: HTMLTableElement, libelle: string, classe: string): HTMLElement {
  table.ariaLabel = libelle;
  const cadre = el("div", classe, table);
  cadre.tabIndex = 0;
  cadre.setAttribute("role", "region");
  cadre.ariaLabel = `${libelle} (tableau défilant)`;
  return cadre;
}

/** In place of a list that holds nothing; `dessin` is the outline of an icon. */
export const etatVide = (titre: string, texte: string, dessin = liste): HTMLElement =>
  el(
    "div",
    "etat-vide",
    el("span", "etat-vide-icone", dessinerIcone(dessin, 26)),
    el("span", "etat-vide-titre", titre),
    ...phrase(texte),
  );

/** A cell of a sheet in two columns. A wide one takes both; what a summary above shows already is only read out. */
export type Case = readonly [libelle: string, valeur: string, classe?: "large" | "repris"];

export const detail = (cases: readonly Case[]): HTMLDListElement =>
  el(
    "dl",
    "fiche tb-caisse-detail",
    ...cases.map(([libelle, valeur, classe = ""]) =>
      el("div", `tb-caisse-detail-case ${classe}`.trim(), el("dt", null, libelle), el("dd", null, valeur)),
    ),
  );

/** The same, of rows to fill: one without a value is left out, a long one takes both columns. */
export const cases = (lignes: readonly Case[]): HTMLElement =>
  detail(
    lignes
      .filter(([, valeur]) => valeur)
      .map(([libelle, valeur, classe = valeur.length > 34 ? "large" : undefined]) => [
        libelle,
        insecables(valeur),
        classe,
      ]),
  );
