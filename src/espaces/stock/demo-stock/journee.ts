import { reference } from "../../../commun/espaces/references.ts";
import type { DemandeStock, MouvementStock } from "./publie.ts";

const article = (numero: string): string => `ART-DEMO-${numero}`;

export const transferts = (): DemandeStock[] => [
  {
    ref: "DEMO-T-0045",
    type: "Transfert",
    origine: "Magasin central",
    destination: "Cuisine",
    lignes: [
      [article("002"), 2],
      [article("001"), 1],
      [article("006"), 3],
    ],
    etat: "En attente",
    heure: "09:10",
  },
  {
    ref: "DEMO-T-0044",
    type: "Transfert",
    origine: "Magasin central",
    destination: "Ménage",
    lignes: [
      [article("010"), 1],
      [article("011"), 2],
    ],
    etat: "Expédié",
    heure: "08:20",
  },
];

type Mouvement = readonly [
  heure: string,
  type: MouvementStock["type"],
  article: string,
  quantite: number,
  detail: string,
];

/** Movements of the day, oldest first. */
export const mouvements = (): MouvementStock[] => {
  const jour: readonly Mouvement[] = [
    ["07:30", "Entrée", "004", 10, "FOURNISSEUR DÉMO 1"],
    ["08:00", "Sortie", "001", 2, "Vers la cuisine"],
    ["08:45", "Entrée", "005", 5, "FOURNISSEUR DÉMO 2"],
    ["09:30", "Sortie", "007", 6, "Vers le restaurant"],
    ["10:15", "Sortie", "012", 4, "Vers la lingerie des étages"],
    ["11:00", "Entrée", "011", 10, "FOURNISSEUR DÉMO 1"],
    ["11:40", "Sortie", "009", 2, "Vers le restaurant"],
    ["12:10", "Sortie", "002", 1, "Vers la cuisine"],
  ];
  return jour.map(([heure, type, numero, quantite, detail], rang) => ({
    ref: reference("MVT-DEMO-", rang + 1),
    heure,
    type,
    article: article(numero),
    quantite,
    detail,
  }));
};
