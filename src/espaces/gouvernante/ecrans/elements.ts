import { el, phrase } from "../../../commun/elements.ts";
import { ETAT_CHAMBRE, type EtatChambre } from "../../../commun/espaces/chambres.ts";
import { annonceRetour } from "../../../commun/espaces/elements.ts";

export type LigneDetail = readonly [libelle: string, valeur: string | Node];

/** Rows of a window, empty values included. A value may be an element. */
export const details = (lignes: readonly LigneDetail[]): HTMLDListElement =>
  el(
    "dl",
    "fiche",
    ...lignes.flatMap(([libelle, valeur]) => [
      el("dt", null, libelle),
      el("dd", null, ...(typeof valeur === "string" ? phrase(valeur) : [valeur])),
    ]),
  );

export const section = (titre: string, ...contenu: readonly (Node | null)[]): HTMLElement =>
  el("section", "gouvernante-section", el("h3", "gouvernante-section-titre", titre), ...contenu);

/** The maids in charge, one chip each. */
export const puces = (filles: readonly string[] | undefined): HTMLElement =>
  el(
    "span",
    "gouvernante-puces",
    ...(filles?.length
      ? filles.map((fille) => el("span", "gouvernante-puce", fille))
      : [el("span", "gouvernante-puce vide", "Non affectée")]),
  );

/** A room's number, drawn as its door plate. */
export const plaque = (numero: string, etat: string): HTMLElement =>
  el("span", `gouvernante-numero tb-plan-${etat}`, numero);

/** A room's state, in the colours of its door plate. */
export const etatChambre = (etat: EtatChambre): HTMLElement =>
  el("span", `gouvernante-etat tb-plan-${etat}`, ETAT_CHAMBRE[etat]);

/** An error about the whole view. Screen readers read it as soon as it appears. */
export function alerte(texte: string): HTMLElement {
  const ligne = el("p", "message-erreur", texte);
  ligne.setAttribute("role", "alert");
  ligne.tabIndex = -1;
  return ligne;
}

/** A message that says what was just done. It can take the focus, as the button pressed may be gone. */
export function succes(texte: string): HTMLElement {
  const ligne = annonceRetour(texte);
  ligne.tabIndex = -1;
  return ligne;
}

interface ChoixCoche {
  valeur: string;
  coche: boolean;
  titre: string | Node;
  detail?: string | Node;
  /** Shown before the texts, such as an avatar. */
  tete?: Node | null;
}

/** A tick box in a tile: a tap anywhere on the tile ticks it. */
export function caseACocher(
  { valeur, coche, titre, detail, tete }: ChoixCoche,
  surChoix?: (coche: boolean) => void,
): HTMLLabelElement {
  const controle = el("input");
  controle.type = "checkbox";
  controle.value = valeur;
  controle.defaultChecked = coche;
  controle.addEventListener("change", () => surChoix?.(controle.checked));
  return el(
    "label",
    "gouvernante-case",
    controle,
    tete,
    el("span", null, el("b", null, titre), " ", detail ? el("small", null, detail) : null),
  );
}
