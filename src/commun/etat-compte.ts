import { outils } from "./coque.ts";

/**
 * What outlives a screen, but belongs to its account: it lasts through the end of a session, and the next account on the
 * same phone finds none of it.
 */
export class EtatCompte<T> {
  readonly #naissance: () => T;
  #compte: string | null = null;
  #etat: T;

  constructor(naissance: () => T) {
    this.#naissance = naissance;
    this.#etat = naissance();
  }

  get courant(): T {
    const compte = outils().compte();
    if (compte && compte !== this.#compte) {
      this.#compte = compte;
      this.#etat = this.#naissance();
    }
    return this.#etat;
  }
}
