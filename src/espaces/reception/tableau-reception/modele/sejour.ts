import { estJour, minuit } from "../../../../commun/dates.ts";
import type { ElementListe } from "../../../../commun/espaces/catalogue.ts";
import { type CategorieSejour, lireTarif } from "../../../../commun/espaces/tarifs.ts";

const UNITES: Readonly<Record<CategorieSejour, readonly [un: string, plusieurs: string]>> = {
  Séjour: ["jour", "jours"],
  Nuitée: ["nuit", "nuits"],
  Passage: ["heure", "heures"],
};

const estCategorie = (texte: string): texte is CategorieSejour => Object.keys(UNITES).includes(texte);

/** Nobody stays longer: that is a telephone number, typed in the wrong field. */
const DUREE_MAX = 366;

/** As typed in the form. */
interface SaisieSejour {
  categorie: string;
  arrivee: string;
  duree: string;
  type: string;
}

export interface CalculSejour {
  /** Duration, in the category's unit. */
  n: number | null;
  unite: string;
  arrivee: Date | null;
  depart: Date | null;
  /** In whole francs, as the amount. */
  tarif: number | null;
  montant: number | null;
}

/** Period and estimated amount of a new reservation, as far as the form says them. */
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
    // A passage costs the same however many hours it lasts.
    montant: tarif !== null && n ? tarif * (categorie === "Passage" ? 1 : n) : null,
  };
}
