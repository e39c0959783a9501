import { dateCourte } from "../../../commun/dates.ts";
import { compte, joindre } from "../../../commun/typographie.ts";
import type { NomIcone } from "../dessin/icones.ts";
import type { ChoixRecherche } from "../publie.ts";

/** Steps of the guided search. Each shows one block of the quick-search form. */
export const ETAPES = [
  {
    champ: "qc-champ-destination",
    titre: "Où souhaitez-vous séjourner ?",
    aide: "Une ville, une commune ou un établissement",
  },
  {
    champ: "qc-champ-dates",
    titre: "Quelles sont vos dates ?",
    aide: "Facultatif : laissez vide pour voir tous les tarifs",
  },
  {
    champ: "qc-champ-clients",
    titre: "Combien de voyageurs ?",
    aide: "Adultes, enfants et nombre de chambres",
  },
  {
    champ: "qc-champ-types",
    titre: "Quel type d’hébergement ?",
    aide: "Hôtels, résidences, appartements…",
  },
] as const;

export type Etape = (typeof ETAPES)[number];

/** Sums up the choices made so far in four short texts. */
export function resumer(
  destination: string,
  { arrivee, depart, adultes, enfants, type }: ChoixRecherche,
): { icone: NomIcone; texte: string }[] {
  return [
    { icone: "pin", texte: destination || "Toute la Côte d’Ivoire" },
    {
      icone: "calendrier",
      texte: arrivee && depart ? `${dateCourte(arrivee)} → ${dateCourte(depart)}` : "Dates libres",
    },
    { icone: "personnes", texte: joindre(compte(adultes, "adulte"), compte(enfants, "enfant")) },
    { icone: "lit", texte: type || "Tous les types" },
  ];
}
