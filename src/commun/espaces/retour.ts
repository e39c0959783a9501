import { annonceRetour } from "./elements.ts";

/** What an operation did, kept for the next drawing of the screen that tells it, once. */
export class Retour {
  #fait: string | null = null;

  /** A sentence, or the result that holds it: a failure has nothing to tell later. */
  noter(fait: string | { ok: boolean; message?: string | undefined }): void {
    this.#fait = (typeof fait === "string" ? fait : fait.ok && fait.message) || null;
  }

  prendre(): string | null {
    const fait = this.#fait;
    this.#fait = null;
    return fait;
  }

  /** Null when there is nothing to tell; `suite` ends the sentence of what there is. */
  annoncer(suite = "", classe?: Parameters<typeof annonceRetour>[1]): HTMLElement | null {
    const fait = this.prendre();
    return fait ? annonceRetour(`${fait} ${suite}`.trimEnd(), classe) : null;
  }
}
