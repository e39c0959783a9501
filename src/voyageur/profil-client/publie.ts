import type { ContexteProfilClient } from "../../commun/espaces/contexte.ts";
import type { CompteClient } from "../../commun/serveur/compte.ts";

/** The profile photo, kept on the phone and painted on every avatar. */
interface ServicePhoto {
  /** The stored photo, or the empty text. */
  get(): string;
  /** Stores a photo, or forgets it when empty, and paints the page. */
  set(photo: string): void;
  appliquer(racine?: ParentNode): void;
  /** Brings the stored photo in line with the account just loaded; without one, leaves it. */
  synchroniser(compte?: CompteClient | null): void;
  /** Camera or gallery: hands over the value of a file field's `capture`, null for the gallery. */
  source(face: "user" | "environment" | undefined, suite: (capture: string | null) => void): void;
}

/** The traveller's figures over all their stays, as the personal space computes them. Texts come formatted. */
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
      /** The page "Mon profil" of the personal space. */
      construire(
        contexte: Pick<ContexteProfilClient, "changerProfil">,
        synthese: SyntheseProfil,
        /** Where the stays are still to come: the same with its figures, or null when they can't be had. */
        chiffree?: Promise<SyntheseProfil | null>,
      ): HTMLElement;
    };
  }
}
