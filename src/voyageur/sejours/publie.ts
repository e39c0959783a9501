/** The traveller's stays, for the router, the start-up and the personal space. */
interface Sejours {
  /** Draws the screen of an address of this module; false leaves it to the others. */
  route(adresse: string): boolean;
  /** The history table of the personal space, which fills itself. */
  tableau(): HTMLElement;
  /** Starts the follow-up; once only. */
  demarrer(): void;
}

declare global {
  interface Window {
    QUORVEL_SEJOURS?: Sejours;
  }
}
