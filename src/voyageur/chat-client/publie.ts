declare global {
  interface Window {
    QUORVEL_CHAT?: {
      /** Draws the screen of an address of this module; false leaves it to the others. */
      route(adresse: string): boolean;
    };
  }
}

export {};
