import type { CarteIndicateur } from "../../../../../commun/espaces/composants.ts";
import { milliers } from "../../../../../commun/typographie.ts";
import type { ChiffreAffairesCaisse } from "../../modele/chiffre.ts";
import { signe } from "../kit/caisse.ts";

/** Cards of a register's takings, expenses and margin. */
export const cartesChiffre = (
  { recetteTotale, depenses, marge }: ChiffreAffairesCaisse,
  sousRecette: string,
): CarteIndicateur[] => [
  {
    libelle: "Recette totale",
    icone: "billet",
    valeur: milliers(recetteTotale),
    unite: "FCFA",
    etat: "succes",
    sous: sousRecette,
  },
  {
    libelle: "Décaissement",
    icone: "depart",
    valeur: milliers(depenses),
    unite: "FCFA",
    etat: "avert",
    sous: "Dépenses de la caisse",
  },
  {
    libelle: "Marge",
    icone: "indicateurs",
    valeur: signe(marge) + milliers(marge),
    unite: "FCFA",
    etat: marge >= 0 ? "info" : "erreur",
    sous: "Transactions − (dépenses + remises)",
  },
];
