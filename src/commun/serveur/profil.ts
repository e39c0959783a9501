import { jourIso } from "../dates.ts";
import { estObjet, objet, possede, texte } from "../lecture.ts";

/** The traveller's identity document, and whether the server finds it complete and valid. */
export interface PieceIdentite {
  /** Code and label of each type of document, in the order of the list. */
  types: [string, string][];
  type: string;
  numero: string;
  expire_le: string;
  recto: boolean;
  verso: boolean;
  complete: boolean;
  expiree: boolean;
}

export function lirePiece(valeur: unknown): PieceIdentite | null {
  if (!estObjet(valeur)) return null;
  const lu = objet(valeur);
  return {
    types: Object.entries(objet(lu.types)).map(([code, libelle]) => [code, texte(libelle)]),
    type: texte(lu.type),
    numero: texte(lu.numero),
    expire_le: texte(lu.expire_le),
    recto: lu.recto === true,
    verso: lu.verso === true,
    complete: lu.complete === true,
    expiree: lu.expiree === true,
  };
}

export const CHAMPS = [
  "civilite",
  "nom",
  "prenoms",
  "date_naissance",
  "lieu_naissance",
  "nationalite",
  "profession",
  "adresse",
  "ville",
  "pays",
] as const;

export type ChampInfo = (typeof CHAMPS)[number];
export type InfosPersonnelles = Record<ChampInfo | "telephone" | "email", string>;

export function lireInfos(valeur: unknown): InfosPersonnelles {
  const lu = objet(valeur);
  return {
    civilite: texte(lu.civilite),
    nom: texte(lu.nom),
    prenoms: texte(lu.prenoms),
    date_naissance: texte(lu.date_naissance),
    lieu_naissance: texte(lu.lieu_naissance),
    nationalite: texte(lu.nationalite),
    profession: texte(lu.profession),
    adresse: texte(lu.adresse),
    ville: texte(lu.ville),
    pays: texte(lu.pays),
    telephone: texte(lu.telephone),
    email: texte(lu.email),
  };
}

const CIVILITES = { M: "M.", MME: "Mme", MLLE: "Mlle" };
export type Civilite = keyof typeof CIVILITES;

export const nomAvecCivilite = ({ civilite, prenoms, nom }: InfosPersonnelles): string =>
  [possede(CIVILITES, civilite) ? CIVILITES[civilite] : "", prenoms, nom].filter(Boolean).join(" ");

/** "1990-11-19" becomes "19/11/1990 (35 ans)"; a text that isn't a date stays as it is. */
export function naissance(iso: string, aujourdhui = new Date()): string {
  const [annee = "", mois = "", jour = "", ...reste] = iso.split("-");
  if (!jour || reste.length > 0) return iso;
  const passe = jourIso(aujourdhui).slice(5) >= `${mois}-${jour}`;
  const age = aujourdhui.getFullYear() - Number(annee) - (passe ? 0 : 1);
  return `${jour}/${mois}/${annee} (${age} ans)`;
}

/** Counts the missing details that would make the arrival at the hotel quicker. */
export const manquantes = (infos: InfosPersonnelles): number =>
  (["date_naissance", "lieu_naissance", "nationalite", "profession"] as const).filter(
    (champ) => infos[champ] === "",
  ).length;
