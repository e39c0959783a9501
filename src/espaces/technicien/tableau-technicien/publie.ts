import type { EcransTechnicien } from "../../../commun/espaces/ecrans.ts";

declare global {
  interface Window {
    QUORVEL_TABLEAU_TECHNICIEN?: Partial<EcransTechnicien>;
  }
}
