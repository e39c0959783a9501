import { racineApi, racineServeur } from "../../commun/configuration.ts";

/** Root of the server's media, or null: the screens then show the application's own pictures. */
export const serveur = racineServeur();

/** Root of the server's routes, or null: nothing is then sent. */
export const api = racineApi();
