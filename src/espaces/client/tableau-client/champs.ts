import type { Catalogue } from "../../../commun/espaces/catalogue.ts";
import { valeurChamp } from "../../../commun/espaces/modules.ts";
import type { SourceChamp } from "../demo-client/publie.ts";

/** Reads a field of the traveller's profile. Returns "" when the account has no value for it. */
export const champProfil = (D: Catalogue, { module, champ }: SourceChamp): string =>
  valeurChamp(D, module, champ);
