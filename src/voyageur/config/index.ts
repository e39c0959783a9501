import { veillerSurLesPieces } from "../../commun/pieces.ts";

/** The build writes these in, from the settings that also make the page's security policy. */
declare const SERVEUR: string;
declare const TUILES: string;

declare global {
  interface Window {
    QUORVEL_CLIENT_CONFIG?: {
      application?: string;
      environnement?: string;
      /** Root of the media that the server returns paths to. */
      serveur?: string;
      /** Root of every API route. */
      api?: string;
      /** Address template of the map's tiles. */
      tuiles?: string;
    };
  }
}

window.QUORVEL_CLIENT_CONFIG = {
  application: "client",
  environnement: "production",
  serveur: SERVEUR,
  api: `${SERVEUR}api/mobile/index.php/`,
  tuiles: TUILES,
};

veillerSurLesPieces();
