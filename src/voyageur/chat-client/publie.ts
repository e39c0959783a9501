declare global {
  interface Window {
    QUORVEL_CHAT?: {
      /** Draws the screen of an address. False: the address belongs to another module. */
      route(adresse: string): boolean;
    };
  }
}

export {};
