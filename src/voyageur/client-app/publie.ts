import type { ouvrirCarte } from "../../commun/carte.ts";
import type { bouton, el, vider } from "../../commun/elements.ts";
import type { ouvrirModale } from "../../commun/modale.ts";
import type { envoyerUneFois } from "../../commun/une-fois.ts";
import type { appeler, envoyerFichier, hasard } from "./api.ts";
import type { entete, page } from "./cadre.ts";
import type { carteEtablissement } from "./catalogue/carte.ts";
import type { boutonFavori } from "./catalogue/coeur.ts";
import type { icone } from "./icones.ts";
import type { aller } from "./navigation/adresses.ts";
import type { connecte, exigerConnexion } from "./session/session.ts";
import type { vieApresAction } from "./vie/rafraichissement.ts";

/** The tools that the traveller's other modules read at the moment they need one. */
export interface Outils {
  appeler: typeof appeler;
  el: typeof el;
  bouton: typeof bouton;
  vider: typeof vider;
  icone: typeof icone;
  entete: typeof entete;
  page: typeof page;
  carteEtablissement: typeof carteEtablissement;
  boutonFavori: typeof boutonFavori;
  montant: (somme: number) => string;
  /** Root of the server's media, or null. */
  serveur: string | null;
  aller: typeof aller;
  exigerConnexion: typeof exigerConnexion;
  dateCourte: (iso: string | null | undefined) => string;
  hasard: typeof hasard;
  connecte: typeof connecte;
  envoyerFichier: typeof envoyerFichier;
  ouvrirCarte: typeof ouvrirCarte;
  ouvrirModale: typeof ouvrirModale;
  envoyerUneFois: typeof envoyerUneFois;
  /** Brings the screen shown up to date, as after a write: something has changed on the server. */
  rafraichir: typeof vieApresAction;
}

declare global {
  interface Window {
    QUORVEL_APP_CLIENT?: { outils: Outils; deconnecter(): Promise<void> };
  }
}
