import { EtatCompte } from "./etat-compte.ts";
import { estCase } from "./formulaires/champ.ts";
import { visiteDe } from "./vivant.ts";

/**
 * What a screen's traveller has begun: unlike an `EtatVisite`, it outlives the visit. Whoever has looked elsewhere finds
 * it again at the same address, with the same account, until it is sent.
 */
export class Brouillon<T> {
  readonly #naissance: () => T;
  /** By address, its parameters aside. */
  readonly #etats = new EtatCompte(() => new Map<string, T>());

  constructor(naissance: () => T) {
    this.#naissance = naissance;
  }

  /** `zone` is any element that already stands inside the screen. */
  de(zone: Element): T {
    const { courant } = this.#etats;
    const [chemin = ""] = visiteDe(zone).adresse?.split("?") ?? [];
    const etat = courant.get(chemin) ?? this.#naissance();
    courant.set(chemin, etat);
    return etat;
  }
}

/** What is typed or ticked in a form, in the order of its fields. */
export type Saisies = (string | boolean)[];

/** Gives the fields of a form back what `saisies` holds of them, and keeps there what is typed from now on. */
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
