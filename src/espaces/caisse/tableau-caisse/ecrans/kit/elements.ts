import { montant } from "../../../../../commun/argent.ts";
import { el, lien, phrase } from "../../../../../commun/elements.ts";
import type { Composants } from "../../../../../commun/espaces/composants.ts";
import { NON_DISPONIBLE } from "../../../../../commun/textes.ts";
import type { PageCaisse } from "../../modele/vocabulaire.ts";

/** The small pieces that the cash desk's pages share. */

export const enFcfaOuRien = (somme: number | null | undefined): string =>
  typeof somme === "number" ? montant(somme) : NON_DISPONIBLE;

/** A page of the management, to fill. */
export function racine(UI: Composants, { id }: PageCaisse, ...blocs: readonly (Node | null)[]): HTMLElement {
  const page = UI.tableau("tb-caisse-page");
  page.id = `caisse-page-${id}`;
  for (const bloc of blocs) if (bloc) page.append(bloc);
  return page;
}

/** Says that nothing on the page is real. */
export function bandeau(texte: string): HTMLElement {
  const element = el("p", "tb-caisse-fictif", texte);
  element.setAttribute("role", "note");
  return element;
}

/** A sentence that follows what the page shows, read out when it changes. */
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

/** A sheet to read: what isn't known is said. */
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
