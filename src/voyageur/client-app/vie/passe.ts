import type { Reponse } from "../echange.ts";
import { E } from "../etat.ts";

type Lecture = Promise<Reponse>;

/** How old an answer may be when the next pass takes it over. */
const FRAICHEUR = 60_000;

/**
 * A copy is merged once its own server calls have been answered. The page makes many others meanwhile (the follow-up
 * asks every few seconds), and waiting for those would hold the copy back for as long as the network is slow: each
 * call is therefore counted for the rebuild whose code makes it.
 */
export class Passe {
  enVol = 0;
  /** A call failed: a refresh that met a dead or failing network is dropped, and the screen being read stays. */
  manquee = false;
  #debut = performance.now();
  readonly #voyageur = E.voyageur;
  #lectures = new Map<string, Lecture>();

  /** `fond` tells a refresh from a rebuild that the traveller asked for. */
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
   * Goes on with the answers of a pass that a gesture has interrupted: on a slow network, whoever touches the screen now
   * and then would never see one.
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

/** Runs `action`, and whatever follows from it before the next event, on behalf of a pass. */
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
 * The continuations of a reply run as microtasks before any other event, so the pass stays current for a good
 * number of them: no timer or poller of another module can slip in between.
 */
async function rendre(passe: Passe): Promise<void> {
  for (let tour = 0; tour < 64; tour++) await null;
  if (courante === passe) courante = null;
}
