import { outils } from "./coque.ts";
import { el } from "./elements.ts";
import type { Raisons } from "./serveur/reponse.ts";

/** Shown in a zone that waits for its data. */
export function enAttente(texte = "Chargement…"): HTMLElement {
  const attente = el("div", "qc-chargement", texte);
  attente.setAttribute("role", "status");
  return attente;
}

/** A line shown instead of an empty list, or of a part of a screen that couldn't be loaded. */
export const ligneVide = (message: string): HTMLElement => el("p", "qc-vide", message);

export interface Lecture<T> extends Raisons {
  route: string;
  /** Shown until the answer comes. Absent: "Chargement…". */
  attente?: HTMLElement;
  /** Checks the answer. Runs even if the traveller has left meanwhile, so it may also store what it reads. */
  lire(data: unknown): T;
  /** Draws the answer into `zone`, the element that is on the page by then. */
  dessiner(zone: HTMLElement, lu: T): void;
  /** Message for a 404, instead of the server's own. */
  absent?: string;
  /**
   * Draws a failure, instead of `blocErreur`. `reessayer` asks the server again. It is absent after a refusal, when
   * asking again is no use.
   */
  echec?(message: string, reessayer?: () => void): HTMLElement;
}

/**
 * Asks the server for what a zone shows, then draws the answer, or says why there is none. If the server has failed, a
 * button asks again ("Réessayer"), and so does the application by itself.
 */
export const remplir = <T>(zone: HTMLElement, lecture: Lecture<T>): void => outils().remplir(zone, lecture);
