import { el, phrase } from "../elements.ts";
import { dessinerIcone } from "../icone.ts";
import { liste } from "../traces.ts";
import { insecables } from "../typographie.ts";
import type { Ton } from "./catalogue.ts";

/** This file holds small elements that the pages of all workspaces use. */

export const badge = (texte: string, ton: Ton = "neutre"): HTMLElement => el("span", `badge ${ton}`, texte);

/** A note that explains a page, at its end. */
export const noteEcran = (texte: string): HTMLElement => el("p", "tb-note", texte);

/** The line that tells the result of an operation. Screen readers read it as soon as it appears. */
export function annonceRetour(
  texte: string,
  classe: "menage-retour" | "stock-retour" = "menage-retour",
): HTMLElement {
  const annonce = el("p", classe, texte);
  annonce.setAttribute("role", "status");
  return annonce;
}

/** Puts a table into a frame that scrolls, which the keyboard can reach. `libelle` names both for screen readers. */
export function cadreDefilant(table: HTMLTableElement, libelle: string, classe: string): HTMLElement {
  table.ariaLabel = libelle;
  const cadre = el("div", classe, table);
  cadre.tabIndex = 0;
  cadre.setAttribute("role", "region");
  cadre.ariaLabel = `${libelle} (tableau défilant)`;
  return cadre;
}

/** Shown instead of an empty list. `dessin` is an outline of `traces.ts`. */
export const etatVide = (titre: string, texte: string, dessin = liste): HTMLElement =>
  el(
    "div",
    "etat-vide",
    el("span", "etat-vide-icone", dessinerIcone(dessin, 26)),
    el("span", "etat-vide-titre", titre),
    ...phrase(texte),
  );

/**
 * A label and its value, for a list in two columns. "large": takes both columns. "repris": for screen readers only,
 * since the page shows it above.
 */
export type Case = readonly [libelle: string, valeur: string, classe?: "large" | "repris"];

export const detail = (cases: readonly Case[]): HTMLDListElement =>
  el(
    "dl",
    "fiche tb-caisse-detail",
    ...cases.map(([libelle, valeur, classe = ""]) =>
      el("div", `tb-caisse-detail-case ${classe}`.trim(), el("dt", null, libelle), el("dd", null, valeur)),
    ),
  );

/**
 * Like `detail`, but leaves out what has no value, and gives both columns to long values and to long e-mail addresses.
 */
export const cases = (lignes: readonly Case[]): HTMLElement =>
  detail(
    lignes
      .filter(([, valeur]) => valeur)
      .map(([libelle, valeur, classe = /.{35}|\S{21}/.test(valeur) ? "large" : undefined]) => [
        libelle,
        insecables(valeur),
        classe,
      ]),
  );
