declare global {
  interface Window {
    QUORVEL_TECHNICIEN?: object;
  }
}

export {};
