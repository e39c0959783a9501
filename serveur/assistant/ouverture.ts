import { heureMinutes } from "../../src/commun/dates.ts";
import { objet, texte } from "../../src/commun/lecture.ts";
import type { FicheServeur } from "../graine/catalogue.ts";

/** Whether it is now within an assistant's hours, which may run past midnight. */
function dansSesHeures(horaires: unknown, maintenant: Date): boolean {
  const { h24, debut, fin } = objet(horaires);
  const [de, a, heure] = [texte(debut), texte(fin), heureMinutes(maintenant)];
  if (h24 === true || !de || !a) return true;
  return de <= a ? heure >= de && heure < a : heure >= de || heure < a;
}

/**
 * Returns the establishment's record with `ouvert` set: whether its assistant answers at this moment. Without an
 * assistant, the record is returned as it is.
 */
export function publierAssistant(fiche: FicheServeur, maintenant: Date): FicheServeur {
  const carte = objet(fiche.carte_visite);
  const ia = objet(carte.ia);
  if (ia.disponible !== true) return fiche;
  const ouvert = ia.ouvert !== false && dansSesHeures(ia.horaires, maintenant);
  return { ...fiche, carte_visite: { ...carte, ia: { ...ia, ouvert } } };
}
