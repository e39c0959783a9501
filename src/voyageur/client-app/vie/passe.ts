import type { Reponse } from "../echange.ts";
import { E } from "../etat.ts";

type Lecture = Promise<Reponse>;

/** Maximum age of the answers that the next pass may reuse. */
const FRAICHEUR = 60_000;

/**
 * One rebuild of the screen, and the server calls that its copy waits for before it is merged. Calls made by other code
 * don't count: they are so frequent that a copy would wait for ever on a slow network.
 */
export class Passe {
  enVol = 0;
  /** The server failed to answer a call: if this is a refresh, it is dropped. */
  manquee = false;
  #debut = performance.now();
  readonly #voyageur = E.voyageur;
  #lectures = new Map<string, Lecture>();

  /** `fond`: a refresh. Otherwise the traveller asked for the screen again. */
  constructor(
    readonly adresse: string,
    readonly fond: boolean,
  ) {}

  lire(route: string, demander: () => Lecture): Lecture {
    const lecture = this.#lectures.get(route) ?? demander();
    this.#lectures.set(route, lecture);
    return lecture;
  }

  /**
   * Reuses the answers of a refresh that a tap interrupted. Otherwise, on a slow network, a few taps would prevent
   * every refresh.
   */
  reprendre(interrompue: Passe): void {
    const { adresse, manquee } = interrompue;
    if (manquee || adresse !== this.adresse || performance.now() - interrompue.#debut > FRAICHEUR) return;
    if (interrompue.#voyageur !== this.#voyageur) return;
    this.#debut = interrompue.#debut;
    this.#lectures = interrompue.#lectures;
  }
}

let courante: Passe | null = null;

/** The pass that the running code belongs to, if any. */
export const passeCourante = (): Passe | null => courante;

/** Runs `action` with `passe` as the current pass. What follows from it before the next event belongs to it too. */
export function pourPasse(passe: Passe | null, action: () => void): void {
  if (!passe) return action();
  courante = passe;
  try {
    action();
  } finally {
    void rendre(passe);
  }
}

/**
 * Ends the current pass after 64 microtasks, so that the code that awaits an answer still belongs to it. No timer can
 * run in between.
 */
async function rendre(passe: Passe): Promise<void> {
  for (let tour = 0; tour < 64; tour++) await null;
  if (courante === passe) courante = null;
}
