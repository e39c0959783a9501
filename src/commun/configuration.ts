/** Returns an address written by the build, or null if it isn't an HTTP address. */
function racine(valeur: unknown): string | null {
  return typeof valeur === "string" && /^https?:\/\//.test(valeur) ? valeur : null;
}

/** Start of the addresses of the server's pictures; null: no server is set. */
export const racineServeur = (): string | null => racine(window.QUORVEL_CLIENT_CONFIG?.serveur);

/** Start of the addresses of the server's routes; null: no server is set. */
export const racineApi = (): string | null => racine(window.QUORVEL_CLIENT_CONFIG?.api);

/**
 * Whether the page is the traveller's application, not the staff's demonstration. Call it when you draw, not when the
 * script loads: on a poor network, the configuration may come later.
 */
export const pourVoyageur = (): boolean => window.QUORVEL_CLIENT_CONFIG?.application === "client";
