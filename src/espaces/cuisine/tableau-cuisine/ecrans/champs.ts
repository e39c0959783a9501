import { el } from "../../../../commun/elements.ts";
import { type GroupeChamp, groupeChamp, sansPerte } from "../../../../commun/formulaires/champ.ts";

interface OptionsDate {
  id: string;
  libelle: string;
  valeur: string;
  min?: string;
  max?: string;
}

function surChangement<C extends HTMLInputElement | HTMLSelectElement>(controle: C, agir: () => void): C {
  controle.addEventListener("change", agir);
  return sansPerte(controle);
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
  return groupeChamp(surChangement(champ, agir), { id, libelle });
}

export const champChoix = (
  { id, libelle }: { id: string; libelle: string },
  options: readonly (readonly [valeur: string, texte: string])[],
  agir: () => void,
): GroupeChamp<HTMLSelectElement> =>
  groupeChamp(
    surChangement(el("select", null, ...options.map(([valeur, texte]) => new Option(texte, valeur))), agir),
    { id, libelle },
  );
