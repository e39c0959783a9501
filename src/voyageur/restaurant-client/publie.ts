import type { Composants } from "../../systeme/composants/publie.ts";

export interface BoutonFenetre {
  texte: string;
  /** Absent: the main choice. */
  classe?: string;
  /** Runs once the window has closed. */
  action?: () => void;
}

/** What the host of the page lends it: the widgets, and one window at a time. */
export interface ContexteRestaurant {
  UI: Pick<Composants, "panneau">;
  confirmer(titre: string, contenu: HTMLElement[], bouton: string, action: () => void): void;
  informer(titre: string, texte: string): void;
  fenetre(titre: string, contenu: HTMLElement[], boutons?: BoutonFenetre[]): void;
}

declare global {
  interface Window {
    QUORVEL_RESTO_CLIENT?: {
      /** The page "Commander au restaurant", which fills itself. */
      construire(contexte: ContexteRestaurant): HTMLElement;
      /** The traveller's orders in every establishment, which fill themselves. */
      historique(): HTMLElement;
    };
  }
}
