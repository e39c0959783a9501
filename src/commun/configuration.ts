/** A root address that the build wrote, or null: anything but HTTP is none. */
function racine(valeur: unknown): string | null {
  return typeof valeur === "string" && /^https?:\/\//.test(valeur) ? valeur : null;
}

/** Root of the server's media. */
export const racineServeur = (): string | null => racine(window.QUORVEL_CLIENT_CONFIG?.serveur);

/** Root of the server's routes. */
export const racineApi = (): string | null => racine(window.QUORVEL_CLIENT_CONFIG?.api);
