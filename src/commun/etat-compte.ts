import { outils } from "./coque.ts";

/**
 * Keeps values that must outlive their screen, or the end of a session. When someone else signs in, `courant` starts
 * anew: they never see the values of the account before.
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
