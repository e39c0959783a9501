/** The sound of notifications, made by the phone itself. */
export interface Son {
  /** Plays "info", "alerte" or "succes". Returns false if no sound is played. */
  jouer(type: string): boolean;
  actif(): boolean;
  activer(allume: boolean): void;
}

declare global {
  interface Window {
    QUORVEL_SON?: Son;
  }
}
