import type { Catalogue } from "../../../commun/espaces/catalogue.ts";
import { valeurChamp } from "../../../commun/espaces/modules.ts";
import type { SourceChamp } from "../demo-client/publie.ts";

/** A value of the traveller's that the account may lack: then the empty text. */
export const champFacultatif = (D: Catalogue, { module, champ }: SourceChamp): string =>
  valeurChamp(D, module, champ);

/** A value without which no page of the space can be drawn. */
export function champProfil(D: Catalogue, source: SourceChamp): string {
  const valeur = champFacultatif(D, source);
  if (valeur) return valeur;
  throw new Error(`Tableau client : champ de profil introuvable ${source.module} › ${source.champ}`);
}
