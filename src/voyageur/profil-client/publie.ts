import type { CompteClient } from "../../commun/serveur/compte.ts";

/** The profile photo, kept on the phone and painted on every avatar. */
export interface ServicePhoto {
  /** The stored photo, or the empty text. */
  get(): string;
  /** Stores a photo, or forgets it when empty, and paints the page. */
  set(photo: string): void;
  appliquer(racine?: ParentNode): void;
  /** Brings the stored photo in line with the account just loaded. */
  synchroniser(compte: CompteClient): void;
  /** Camera or gallery: hands over the value of a file field's `capture`, null for the gallery. */
  source(face: "user" | "environment" | undefined, suite: (capture: string | null) => void): void;
}

declare global {
  interface Window {
    QUORVEL_PHOTO?: ServicePhoto;
  }
}
