import { outils } from "./coque.ts";
import { el } from "./elements.ts";
import type { Raisons } from "./serveur/reponse.ts";

/** While a zone waits for its data. */
export function enAttente(texte = "Chargement…"): HTMLElement {
  const attente = el("div", "qc-chargement", texte);
  attente.setAttribute("role", "status");
  return attente;
}

/** A failure in a part of a screen: a line in its place. */
export const ligneVide = (message: string): HTMLElement => el("p", "qc-vide", message);

export interface Lecture<T> extends Raisons {
  route: string;
  /** What the zone shows until the answer comes. */
  attente?: HTMLElement;
  /** Checks what came; what it keeps is kept even when the traveller has left meanwhile. */
  lire(data: unknown): T;
  /** Fills the zone, as it stands when the answer comes. */
  dessiner(zone: HTMLElement, lu: T): void;
  /** Said when the server knows of no such thing, whatever its own words. */
  absent?: string;
  /** Draws a failure; `reessayer` asks again, and is given when the server hasn't refused. */
  echec?(message: string, reessayer?: () => void): HTMLElement;
}

/**
 * Asks the server for what a zone shows, and draws it there, or says why not. What it failed to give is asked for again:
 * by whoever waits for it, and by itself, with the refresh of the screen or, where none comes, without one.
 */
export const remplir = <T>(zone: HTMLElement, lecture: Lecture<T>): void => outils().remplir(zone, lecture);
