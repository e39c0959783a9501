import type { Reponse } from "../echange.ts";
import { E } from "../etat.ts";

type Lecture = Promise<Reponse>;

/** Maximum age, in milliseconds, of the answers that the next refresh may reuse. */
const FRAICHEUR = 60_000;

/**
 * One rebuild of the screen: a hidden copy is drawn, then merged into the page once the server calls made to draw it
 * have ended. Other calls don't count: on a slow network, one of them is nearly always under way.
 */
export class Passe {
  enVol = 0;
  /** True if the server failed to answer a call: a refresh is then dropped. */
  manquee = false;
  #debut = performance.now();
  readonly #voyageur = E.voyageur;
  #lectures = new Map<string, Lecture>();

  /** `fond`: the screen refreshes by itself. Otherwise, the traveller asked for it again. */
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

/** The rebuild of the screen that the running code belongs to, if any. */
export const passeCourante = (): Passe | null => courante;

/**
 * Runs `action` for a rebuild of the screen: the rebuild waits for the server calls that `action` makes, except those
 * after an `await`.
 */
export function pourPasse(passe: Passe | null, action: () => void): void {
  const avant = courante;
  courante = passe;
  try {
    action();
  } finally {
    courante = avant;
  }
}
