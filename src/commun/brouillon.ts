import { EtatCompte } from "./etat-compte.ts";
import { estCase } from "./formulaires/champ.ts";
import { visiteDe } from "./vivant.ts";

/**
 * Keeps what a traveller has typed on a screen, even after they leave it. Each address and each account has its own
 * draft. The screen must empty the draft once it is sent.
 */
export class Brouillon<T> {
  readonly #naissance: () => T;
  /** Drafts by address; its parameters don't count. */
  readonly #etats = new EtatCompte(() => new Map<string, T>());

  constructor(naissance: () => T) {
    this.#naissance = naissance;
  }

  /** Returns the draft of the screen that contains `zone`. */
  de(zone: Element): T {
    const { courant } = this.#etats;
    const [chemin = ""] = visiteDe(zone).adresse?.split("?") ?? [];
    const etat = courant.get(chemin) ?? this.#naissance();
    courant.set(chemin, etat);
    return etat;
  }
}

/** Values of a form's fields, in order: the text typed, or whether a box is ticked. */
export type Saisies = (string | boolean)[];

/** Fills the fields from `saisies`, then writes each change of a field into `saisies`. */
export function suivreSaisies(
  saisies: Saisies,
  ...champs: readonly (HTMLInputElement | HTMLTextAreaElement)[]
): void {
  for (const [rang, champ] of champs.entries()) {
    const saisie = saisies[rang];
    if (estCase(champ)) champ.checked = saisie === true;
    else if (typeof saisie === "string") champ.value = saisie;
    champ.addEventListener("input", () => {
      saisies[rang] = estCase(champ) ? champ.checked : champ.value;
    });
  }
}
