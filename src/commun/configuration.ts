/** A root address that the build wrote, or null: anything but HTTP is none. */
function racine(valeur: unknown): string | null {
  return typeof valeur === "string" && /^https?:\/\//.test(valeur) ? valeur : null;
}

/** Root of the server's media. */
export const racineServeur = (): string | null => racine(window.QUORVEL_CLIENT_CONFIG?.serveur);

/** Root of the server's routes. */
export const racineApi = (): string | null => racine(window.QUORVEL_CLIENT_CONFIG?.api);

/**
 * Whether the page is the traveller's application, rather than the staff's demonstration. Asked while drawing: on a poor
 * network the configuration may come after the script.
 */
export const pourVoyageur = (): boolean => window.QUORVEL_CLIENT_CONFIG?.application === "client";
