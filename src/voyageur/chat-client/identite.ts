import type { CarteVisite, ReglagesIa } from "../../commun/serveur/carte-visite.ts";
import type { FicheEtablissement } from "../../commun/serveur/fiche.ts";

/** Record of an establishment that has activated its assistant. */
export type FicheActive = FicheEtablissement & { carte_visite: CarteVisite & { ia: ReglagesIa } };

export const iaActive = (fiche: FicheEtablissement | null): fiche is FicheActive =>
  fiche?.carte_visite?.ia?.disponible === true;

export const nomIa = (fiche: FicheEtablissement): string => fiche.carte_visite?.ia?.nom || "Assistant IA";

export function avatarIa(fiche: FicheEtablissement): string {
  switch (fiche.carte_visite?.ia?.genre) {
    case "F":
    case "FEMININ":
      return "👩🏽\u200d💼";
    case "M":
    case "MASCULIN":
      return "👨🏽\u200d💼";
    default:
      return "🤖";
  }
}
