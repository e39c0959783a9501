import { estJour, minuit } from "../../../../commun/dates.ts";
import type { ElementListe } from "../../../../commun/espaces/catalogue.ts";
import { type CategorieSejour, lireTarif } from "../../../../commun/espaces/tarifs.ts";

const UNITES: Readonly<Record<CategorieSejour, readonly [un: string, plusieurs: string]>> = {
  Séjour: ["jour", "jours"],
  Nuitée: ["nuit", "nuits"],
  Passage: ["heure", "heures"],
};

const estCategorie = (texte: string): texte is CategorieSejour => Object.keys(UNITES).includes(texte);

/**
 * Longest duration accepted, in days, nights or hours. More is a typing error, such as a telephone number in the wrong
 * field.
 */
const DUREE_MAX = 366;

/** Values as typed in the form. */
interface SaisieSejour {
  categorie: string;
  arrivee: string;
  duree: string;
  type: string;
}

export interface CalculSejour {
  /** Duration, in the unit of the category: days, nights or hours. */
  n: number | null;
  unite: string;
  arrivee: Date | null;
  depart: Date | null;
  /** In whole francs, like `montant`. */
  tarif: number | null;
  montant: number | null;
}

/** Period and estimated amount of a new booking. What the form doesn't say yet is null. */
export function calculSejour(
  { categorie: texte, arrivee: jour, duree, type }: SaisieSejour,
  tarifs: readonly ElementListe[],
): CalculSejour {
  const categorie = estCategorie(texte) ? texte : null;
  const entier = Number.parseInt(duree, 10);
  const n = entier > 0 && entier <= DUREE_MAX ? entier : null;
  const arrivee = estJour(jour) ? minuit(jour) : null;
  const jours = categorie === "Passage" ? 0 : n;
  const ligne = tarifs.find(({ titre }) => titre === type)?.sous;
  const tarif = categorie && ligne ? lireTarif(ligne, categorie) : null;
  return {
    n,
    unite: categorie ? UNITES[categorie][n !== null && n > 1 ? 1 : 0] : "",
    arrivee,
    depart:
      arrivee && n && jours !== null
        ? new Date(arrivee.getFullYear(), arrivee.getMonth(), arrivee.getDate() + jours)
        : null,
    tarif,
    // A "Passage" (a room for a few hours) has one price, however long it lasts.
    montant: tarif !== null && n ? tarif * (categorie === "Passage" ? 1 : n) : null,
  };
}
