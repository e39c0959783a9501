import { veillerSurLesPieces } from "../../commun/pieces.ts";

/** The build writes these settings here, and allows their addresses in the page's security policy. */
declare const SERVEUR: string;
declare const TUILES: string;

declare global {
  interface Window {
    QUORVEL_CLIENT_CONFIG?: {
      application?: string;
      environnement?: string;
      /** Address to put before the paths of photos and files that the server returns. */
      serveur?: string;
      /** Address that every API route begins with. */
      api?: string;
      /** Template of the addresses of map tiles. */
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
