import { liste, nombre, type Objet, objet, texte } from "../lecture.ts";

/** An establishment's loyalty programme; amounts are whole francs. */
export interface ProgrammeFidelite {
  /** "TRANCHES": credit at thresholds of spending; "UNIVERSELLE": a percentage of it. */
  methode: string;
  tranches: { seuil: number; bonus: number }[];
  taux: number;
  resume: string;
}

export function lireProgramme(lu: Objet): ProgrammeFidelite {
  return {
    methode: texte(lu.methode),
    tranches: liste(lu.tranches, (element) => {
      const tranche = objet(element);
      return { seuil: nombre(tranche.seuil) ?? 0, bonus: nombre(tranche.bonus) ?? 0 };
    }),
    taux: nombre(lu.taux) ?? 0,
    resume: texte(lu.resume),
  };
}
