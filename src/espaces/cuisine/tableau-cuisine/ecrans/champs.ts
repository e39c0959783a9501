import { el } from "../../../../commun/elements.ts";
import { type GroupeChamp, groupeChamp, listeDe, surChoix } from "../../../../commun/formulaires/champ.ts";

interface OptionsDate {
  id: string;
  libelle: string;
  valeur: string;
  min?: string;
  max?: string;
}

export function champDate(
  { id, libelle, valeur, min = "", max = "" }: OptionsDate,
  agir: () => void,
): GroupeChamp<HTMLInputElement> {
  const champ = el("input");
  champ.type = "date";
  champ.min = min;
  champ.max = max;
  champ.value = valeur;
  return groupeChamp(surChoix(champ, agir), { id, libelle });
}

export const champChoix = (
  { id, libelle }: { id: string; libelle: string },
  options: readonly (readonly [valeur: string, texte: string])[],
  agir: () => void,
): GroupeChamp<HTMLSelectElement> => groupeChamp(surChoix(listeDe(options), agir), { id, libelle });
