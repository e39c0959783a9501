/** The chime of the notifications, synthesised on the phone. */
export interface Son {
  /** "info", "alerte" or "succes"; tells whether it will sound. */
  jouer(type: string): boolean;
  actif(): boolean;
  activer(allume: boolean): void;
}

declare global {
  interface Window {
    QUORVEL_SON?: Son;
  }
}
