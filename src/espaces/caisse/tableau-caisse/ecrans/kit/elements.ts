import { montant } from "../../../../../commun/argent.ts";
import { el, lien, phrase } from "../../../../../commun/elements.ts";
import type { Composants } from "../../../../../commun/espaces/composants.ts";
import { NON_DISPONIBLE } from "../../../../../commun/textes.ts";
import type { PageCaisse } from "../../modele/vocabulaire.ts";

export const enFcfaOuRien = (somme: number | null | undefined): string =>
  typeof somme === "number" ? montant(somme) : NON_DISPONIBLE;

/** A management page of the cash desk, with `blocs` as its content. */
export function racine(UI: Composants, { id }: PageCaisse, ...blocs: readonly (Node | null)[]): HTMLElement {
  const page = UI.tableau("tb-caisse-page");
  page.id = `caisse-page-${id}`;
  for (const bloc of blocs) if (bloc) page.append(bloc);
  return page;
}

/** Line that says that the data on the page are fictitious. */
export function bandeau(texte: string): HTMLElement {
  const element = el("p", "tb-caisse-fictif", texte);
  element.setAttribute("role", "note");
  return element;
}

/** Line that screen readers read out each time its text changes. */
export function annonce(classe: string, id: string): HTMLElement {
  const element = el("p", classe);
  element.id = id;
  element.ariaLive = "polite";
  return element;
}

export const lienSecondaire = (texte: string, adresse: string): HTMLAnchorElement =>
  lien(adresse, "bouton secondaire", texte);

type Valeur = string | Node | null | undefined;
export type LigneConsultation = readonly [libelle: string, valeur: Valeur];

/** Read-only list of labels and values. An empty value reads "Non renseigné". */
export function ficheConsultation(lignes: readonly LigneConsultation[], id = ""): HTMLDListElement {
  const fiche = el(
    "dl",
    "fiche",
    ...lignes.flatMap(([libelle, valeur]) => [
      el("dt", null, libelle),
      el("dd", null, ...(valeur instanceof Node ? [valeur] : phrase(valeur || "Non renseigné"))),
    ]),
  );
  if (id) fiche.id = id;
  return fiche;
}
