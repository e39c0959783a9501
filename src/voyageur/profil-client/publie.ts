import type { ContexteProfilClient } from "../../commun/espaces/contexte.ts";
import type { CompteClient } from "../../commun/serveur/compte.ts";

/** The profile photo: stored on the phone, and shown on every avatar. */
interface ServicePhoto {
  /** Returns the stored photo, or an empty text. */
  get(): string;
  /** Stores a photo and shows it on every avatar. Empty: removes it. */
  set(photo: string): void;
  appliquer(racine?: ParentNode): void;
  /** Stores the photo of the account just loaded. Without an account, changes nothing. */
  synchroniser(compte?: CompteClient | null): void;
  /**
   * Asks whether to use the camera or the gallery. `suite` gets the `capture` value for a file field; null: the
   * gallery.
   */
  source(face: "user" | "environment" | undefined, suite: (capture: string | null) => void): void;
}

/** Figures about all the traveller's stays, computed by "Mon espace". Texts are already formatted. */
export interface SyntheseProfil {
  nom: string;
  initiales: string;
  telephone: string;
  email: string;
  identifiant: string;
  inscription: string;
  statut: string;
  derniereVisite: string;
  niveau: string;
  points: string;
  terminees: number;
  /** The next loyalty tier, or null at the top. */
  suivant: string | null;
  restant: string | number;
  progression: number;
  reservations: number;
  hotels: number;
  hotelsListe: { nom: string; commune: string; occupations: number; montant: string }[];
}

declare global {
  interface Window {
    QUORVEL_PHOTO?: ServicePhoto;
    QUORVEL_PROFIL_CLIENT?: {
      /** The page "Mon profil" of "Mon espace". */
      construire(
        contexte: Pick<ContexteProfilClient, "changerProfil">,
        synthese: SyntheseProfil,
        /**
         * Given if the figures of `synthese` aren't known yet. Brings the complete `synthese` once the stays have been
         * read; null: the stays can't be read.
         */
        chiffree?: Promise<SyntheseProfil | null>,
      ): HTMLElement;
    };
  }
}
