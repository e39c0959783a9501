import { heureMinutes } from "../../src/commun/dates.ts";
import type { FicheServeur } from "../graine/catalogue.ts";
import type { CarteServeur } from "../graine/vitrine.ts";

type Horaires = NonNullable<CarteServeur["ia"]>["horaires"];

/** Whether it is now within an assistant's hours, which may run past midnight. */
function dansSesHeures({ h24, debut, fin }: NonNullable<Horaires>, maintenant: Date): boolean {
  const heure = heureMinutes(maintenant);
  if (h24 || !debut || !fin) return true;
  return debut <= fin ? heure >= debut && heure < fin : heure >= debut || heure < fin;
}

/**
 * Returns the establishment's record with `ouvert` set: whether its assistant answers at this moment. Without an
 * assistant, the record is returned as it is.
 */
export function publierAssistant(fiche: FicheServeur, maintenant: Date): FicheServeur {
  const { carte_visite: carte } = fiche;
  const ia = carte?.ia;
  if (!ia?.disponible) return fiche;
  const ouvert = ia.ouvert !== false && dansSesHeures(ia.horaires ?? {}, maintenant);
  return { ...fiche, carte_visite: { ...carte, ia: { ...ia, ouvert } } };
}
