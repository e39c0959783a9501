declare global {
  interface Window {
    QUORVEL_CHAT?: {
      /** Draws the screen of an address. false: the address belongs to another script. */
      route(adresse: string): boolean;
    };
  }
}

export {};
