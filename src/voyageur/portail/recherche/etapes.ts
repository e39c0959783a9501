import type { NomIcone } from "../dessin/icones.ts";

/** The steps of the guided search, each over one block of the quick-search form. */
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

const valeur = (formulaire: HTMLFormElement, id: string): string =>
  formulaire.querySelector<HTMLInputElement>(`#${id}`)?.value.trim() ?? "";

/** "2026-12-25" gives "25/12". */
const jourMois = (iso: string): string => `${iso.slice(8, 10)}/${iso.slice(5, 7)}`;

/** What the form holds, in four short texts. */
export function resumer(formulaire: HTMLFormElement): { icone: NomIcone; texte: string }[] {
  const arrivee = valeur(formulaire, "qc-arrivee");
  const depart = valeur(formulaire, "qc-depart");
  const clients = formulaire.querySelector("#qc-clients")?.textContent ?? "";
  // The first one is "Tous", which says nothing alone.
  const type = formulaire.querySelector("#qc-types .qc-puce.actif:not(:first-child)")?.textContent ?? "";
  return [
    { icone: "pin", texte: valeur(formulaire, "qc-destination") || "Toute la Côte d’Ivoire" },
    {
      icone: "calendrier",
      texte: arrivee && depart ? `${jourMois(arrivee)} → ${jourMois(depart)}` : "Dates libres",
    },
    { icone: "personnes", texte: clients.replace(/ · \d+ chambres?$/, "") },
    { icone: "lit", texte: type.replace(/ · \d+$/, "") || "Tous les types" },
  ];
}
