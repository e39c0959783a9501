import { annonceRetour } from "./elements.ts";

/** Keeps the result of an operation until its page is drawn again, which shows it once. */
export class Retour {
  #fait: string | null = null;

  /** Stores a sentence, or the `message` of a successful result. After a failure, nothing is left to show. */
  noter(fait: string | { ok: boolean; message?: string | undefined }): void {
    this.#fait = (typeof fait === "string" ? fait : fait.ok && fait.message) || null;
  }

  prendre(): string | null {
    const fait = this.#fait;
    this.#fait = null;
    return fait;
  }

  /** Returns the line to show; null: nothing was stored. `suite` is added to the sentence. */
  annoncer(suite = "", classe?: Parameters<typeof annonceRetour>[1]): HTMLElement | null {
    const fait = this.prendre();
    return fait ? annonceRetour(`${fait} ${suite}`.trimEnd(), classe) : null;
  }
}
