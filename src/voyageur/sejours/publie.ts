/** The traveller's stays, for the router, the start-up and "Mon espace". */
interface Sejours {
  /** Draws the screen of an address. false: the address belongs to another script. */
  route(adresse: string): boolean;
  /** Returns the table of bookings for "Mon espace". It asks the server for its content. */
  tableau(): HTMLElement;
  /** Starts watching for confirmation codes, and for news of the stays and orders. Call it once. */
  demarrer(): void;
}

declare global {
  interface Window {
    QUORVEL_SEJOURS?: Sejours;
  }
}
