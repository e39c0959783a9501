declare global {
  interface Window {
    QUORVEL_CAISSE?: object;
  }
}

export {};
