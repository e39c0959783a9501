import type { EcransTechnicien } from "../../../commun/espaces/ecrans.ts";
import type { ModeleTechnicien } from "../../../commun/espaces/modeles.ts";
import type { Signalement } from "../../menage/demo-menage/publie.ts";

/** What was made of an anomaly that the housekeeping reported. */
export interface SuiviSignalement {
  /** The request that took it over, unless it is still a draft. */
  intervention: object | null;
  /** As shown: "Pris en charge", and the request. */
  libelle: string;
}

interface ReglesTechnicien {
  suiviSignalement(signalement: Signalement): SuiviSignalement;
}

declare global {
  interface Window {
    QUORVEL_TABLEAU_TECHNICIEN?: Partial<EcransTechnicien & ModeleTechnicien & ReglesTechnicien>;
  }
}
