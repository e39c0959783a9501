import type { CategorieEvaluation } from "../../../commun/serveur/dossier-reservation.ts";

/** Number of stars, from 1 to 5, by criterion. A criterion without stars has no entry. */
export type Notes = ReadonlyMap<string, number>;

interface MoyenneGroupe {
  moyenne: number | null;
  notes: number;
  criteres: number;
}

interface Moyennes {
  /** By code of the group. */
  groupes: Map<string, MoyenneGroupe>;
  /** Number of rated criteria, over all groups. */
  points: number;
  /** Mean of the groups' averages: each rated group weighs the same. */
  generale: number | null;
}

/** Rounds to nine decimals: the tiny error of a division could round a half down. */
const net = (nombre: number): number => Math.round(nombre * 1e9) / 1e9;

const moyenne = (valeurs: number[]): number | null =>
  valeurs.length > 0 ? net(valeurs.reduce((somme, valeur) => somme + valeur, 0) / valeurs.length) : null;

export function moyennes(notes: Notes, categories: readonly CategorieEvaluation[]): Moyennes {
  const groupes = new Map<string, MoyenneGroupe>();
  for (const { code, criteres } of categories) {
    const donnees = criteres.flatMap(({ cle }) => {
      const note = notes.get(cle) ?? 0;
      return note >= 1 && note <= 5 ? [note] : [];
    });
    groupes.set(code, { moyenne: moyenne(donnees), notes: donnees.length, criteres: criteres.length });
  }
  const tous = Array.from(groupes.values());
  return {
    groupes,
    points: tous.reduce((somme, groupe) => somme + groupe.notes, 0),
    generale: moyenne(tous.flatMap((groupe) => groupe.moyenne ?? [])),
  };
}

const NIVEAUX = [
  [1.5, "Très insatisfait · expérience très médiocre", "n1"],
  [2.5, "Insatisfait · expérience médiocre", "n2"],
  [3.5, "Moyennement satisfait · expérience correcte", "n3"],
  [4.5, "Satisfait · bonne expérience", "n4"],
  [Number.POSITIVE_INFINITY, "Très satisfait · excellente expérience", "n5"],
] as const;

interface Satisfaction {
  libelle: string;
  niveau: "vide" | "n1" | "n2" | "n3" | "n4" | "n5";
}

export function satisfaction(note: number | null): Satisfaction {
  const trouve = note === null ? undefined : NIVEAUX.find(([borne]) => note < borne);
  return trouve ? { libelle: trouve[1], niveau: trouve[2] } : { libelle: "Pas encore noté", niveau: "vide" };
}

/** "3,3": one decimal always, a half rounded up; a dash when there is no average. */
export const chiffre = (note: number | null): string =>
  note === null ? "–" : (Math.round(net(note * 10)) / 10).toFixed(1).replace(".", ",");

/** How full each of the five stars of an average is. */
export const remplissage = (note: number): ("pleine" | "demie" | "vide")[] =>
  [1, 2, 3, 4, 5].map((rang) => (note >= rang - 0.25 ? "pleine" : note >= rang - 0.75 ? "demie" : "vide"));
