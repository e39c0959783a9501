import type { Catalogue } from "../../../commun/espaces/catalogue.ts";
import { valeurChamp } from "../../../commun/espaces/modules.ts";
import type { SourceChamp } from "../demo-client/publie.ts";

/** A value of the traveller's; the empty text when the account lacks it. */
export const champProfil = (D: Catalogue, { module, champ }: SourceChamp): string =>
  valeurChamp(D, module, champ);
