import { aujourdhui, estJour, jourIso, minuit } from "../../../commun/dates.ts";
import { nombre, parmi, texte } from "../../../commun/lecture.ts";
import { ecrire, lireObjet } from "../../../commun/stockage.ts";

const CLE = "quorvel-client-recherche";

const ONGLETS = ["rapide", "proche"] as const;
export const FLEXIBILITES = ["0", "1", "2", "3", "7"] as const;
export const NOTES = ["", "3", "4", "4.5"] as const;
export const TRIS = ["note", "prix", "nom"] as const;
export const RAYONS = [1, 3, 5, 10] as const;

/** ISO calendar dates, or empty. */
export interface Dates {
  arrivee: string;
  depart: string;
}

export interface Criteres extends Dates {
  onglet: (typeof ONGLETS)[number];
  destination: string;
  /** Code of a type of establishment. Empty: all types. */
  type: string;
  /** By how many days the dates may move, earlier or later. */
  flexible: (typeof FLEXIBILITES)[number];
  adultes: number;
  enfants: number;
  chambres: number;
  /** Criteria below last until the page closes: the next start doesn't restore them. */
  noteMin?: (typeof NOTES)[number];
  tri?: (typeof TRIS)[number];
  rayon?: (typeof RAYONS)[number];
}

/** Lowest and highest value of each counter. */
export const LIMITES = { adultes: [1, 20], enfants: [0, 20], chambres: [1, 10] } as const;

function rechercheParDefaut(): Criteres {
  return {
    onglet: "rapide",
    destination: "",
    type: "",
    arrivee: "",
    depart: "",
    flexible: "0",
    adultes: 2,
    enfants: 0,
    chambres: 1,
  };
}

/** Empties the dates that are over. The earliest arrival is today, the earliest departure tomorrow. */
export function datesAVenir({ arrivee, depart }: Dates): Dates {
  return { arrivee: arrivee >= aujourdhui() ? arrivee : "", depart: depart >= demain() ? depart : "" };
}

function lireDate(valeur: unknown): string {
  const lue = texte(valeur);
  return estJour(lue) ? lue : "";
}

function restaurer(): Criteres {
  const lu = lireObjet(CLE);
  const defaut = rechercheParDefaut();
  const compte = (cle: keyof typeof LIMITES): number => {
    const [min, max] = LIMITES[cle];
    const valeur = nombre(lu[cle]);
    return valeur !== null && Number.isInteger(valeur) && valeur >= min && valeur <= max
      ? valeur
      : defaut[cle];
  };
  return {
    onglet: parmi(lu.onglet, ONGLETS, defaut.onglet),
    destination: texte(lu.destination),
    type: texte(lu.type),
    ...datesAVenir({ arrivee: lireDate(lu.arrivee), depart: lireDate(lu.depart) }),
    flexible: parmi(lu.flexible, FLEXIBILITES, defaut.flexible),
    adultes: compte("adultes"),
    enfants: compte("enfants"),
    chambres: compte("chambres"),
  };
}

/** The criteria of the search, which the booking screen starts from too. */
export const R: Criteres = restaurer();

/** Keeps the criteria on the phone, for the next start. */
export function memoriserRecherche(): void {
  ecrire(CLE, JSON.stringify(R));
}

/** The day after a date, or after today. */
export function demain(iso?: string): string {
  const date = iso ? minuit(iso) : new Date();
  date.setDate(date.getDate() + 1);
  return jourIso(date);
}
