import type { EcransCaisse } from "../../../commun/espaces/ecrans.ts";
import type { tableauCaisse } from "./tableau.ts";

declare global {
  interface Window {
    QUORVEL_TABLEAU_CAISSE?: ReturnType<typeof tableauCaisse> & EcransCaisse;
  }
}
