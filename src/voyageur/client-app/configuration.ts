function racine(valeur: unknown): string | null {
  return typeof valeur === "string" && /^https?:\/\//.test(valeur) ? valeur : null;
}

/** Root of the server's media, or null: the screens then show the application's own pictures. */
export const serveur = racine(window.QUORVEL_CLIENT_CONFIG?.serveur);

/** Root of the server's routes, or null: nothing is then sent. */
export const api = racine(window.QUORVEL_CLIENT_CONFIG?.api);
