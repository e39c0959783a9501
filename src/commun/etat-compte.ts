import { outils } from "./coque.ts";

/**
 * What outlives a screen, but belongs to its account: it lasts through the end of a session, and the next account on the
 * same phone finds none of it.
 */
export class EtatCompte<T> {
  readonly #naissance: () => T;
  #voyageur = 0;
  #etat: T;

  constructor(naissance: () => T) {
    this.#naissance = naissance;
    this.#etat = naissance();
  }

  get courant(): T {
    const voyageur = outils().voyageur();
    if (voyageur !== this.#voyageur) {
      this.#voyageur = voyageur;
      this.#etat = this.#naissance();
    }
    return this.#etat;
  }
}
