import { el } from "../../commun/elements.ts";
import type { Espace, Ton } from "../../commun/espaces/catalogue.ts";
import { icone } from "../../commun/icones-metier.ts";
import { INSECABLE } from "../../commun/typographie.ts";
import { APP_CLIENT } from "./etat.ts";

export const badge = (texte: string, ton: Ton = "neutre"): HTMLElement => el("span", `badge ${ton}`, texte);

/** A space's emblem on its colour. */
export function pastille({ id, couleur }: Pick<Espace, "id" | "couleur">, petite = false): HTMLElement {
  const element = el("span", petite ? "pastille petite" : "pastille", icone(id, petite ? 18 : 22));
  element.style.backgroundColor = couleur;
  return element;
}

/** Travellers are only told of what isn't available. */
export function etiquetteStatut(disponible: boolean): HTMLElement {
  if (!disponible) return el("span", "statut indispo", "Non disponible dans QUORVEL");
  const element = el("span", "statut demo", APP_CLIENT ? null : "Démonstration");
  element.hidden = APP_CLIENT;
  return element;
}

const GROUPE = /(\d) (?=\d{3}(?:\D|$))/g;
const UNITE = /(\d) (?=%|(?:FCFA|nuits?|unités|sacs|bidons|lots|articles|agents?|chambres)(?!\w))/g;

/** Binds the groups of a number, and a number with its unit. */
export const insecables = (texte: unknown): string =>
  String(texte).replace(GROUPE, `$1${INSECABLE}`).replace(UNITE, `$1${INSECABLE}`);

export const guillemets = (texte: string): string => `«${INSECABLE}${texte}${INSECABLE}»`;
