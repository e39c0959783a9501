import type { Intervention, RapportDepannage } from "../../demo-technicien/publie.ts";
import { BORNES, entier, PIECES_MAX, QTE_MAX, texteValide } from "./limites.ts";
import { texte } from "./textes.ts";

export const RESULTATS_TEST = [
  "Concluant",
  "Partiellement concluant",
  "Non concluant",
  "Non réalisé",
] as const;

interface PieceSaisie {
  designation: string;
  quantite: number;
}

/** Fields of the technical report's form. */
export interface SaisieRapport {
  /** Reference of the report to complete. null: a new report. */
  rapport?: string | null;
  diagnostic: string;
  cause?: string | null;
  travaux: string;
  observations?: string | null;
  test?: string | null;
  pieces?: readonly PieceSaisie[];
}

export type ChampTexte = "diagnostic" | "cause" | "travaux" | "observations";
/** Key of a field. For a part used, it ends with the part's number, from 1: "piece-1", "qte-1". */
export type ChampRapport = ChampTexte | "test" | "pieces" | `piece-${number}` | `qte-${number}`;
type ErreursRapport = Partial<Record<ChampRapport, string>>;

const TEXTES: readonly (readonly [champ: ChampTexte, nom: string, obligatoire: boolean])[] = [
  ["diagnostic", "Diagnostic constaté", true],
  ["cause", "Cause probable", false],
  ["travaux", "Travaux effectués", true],
  ["observations", "Observations", false],
];

/** Error messages about a part used; `numero` counts from 1. */
export function erreursPiece(
  { designation, quantite }: PieceSaisie,
  numero: number,
): { designation?: string; quantite?: string } {
  const debut = `Pièce ${numero} : `;
  const [min, max] = BORNES.designation;
  return {
    ...(!texteValide("designation", designation) && {
      designation: texte(designation)
        ? `${debut}désignation de ${min} à ${max} caractères.`
        : `${debut}désignation obligatoire (ou retirez la ligne).`,
    }),
    ...(!entier(quantite, 1, QTE_MAX) && { quantite: `${debut}quantité entière de 1 à ${QTE_MAX}.` }),
  };
}

/** The message of each field at fault; empty when the report can be saved. */
export function erreursRapport(saisie: SaisieRapport | RapportDepannage): ErreursRapport {
  const erreurs: ErreursRapport = {};
  for (const [champ, nom, obligatoire] of TEXTES) {
    const { length } = texte(saisie[champ]);
    const [min, max] = BORNES[champ];
    if (length === 0) {
      if (obligatoire) erreurs[champ] = `${nom} obligatoire.`;
    } else if (length < min) erreurs[champ] = `${nom} trop court : ${min} caractères au moins.`;
    else if (length > max) erreurs[champ] = `${nom} trop long : ${max} caractères au plus.`;
  }
  if (saisie.test && !RESULTATS_TEST.some((connu) => connu === saisie.test)) {
    erreurs.test = "Résultat du test inconnu : choisissez dans la liste.";
  }
  const { pieces = [] } = saisie;
  if (!Array.isArray(pieces)) return { ...erreurs, pieces: "Pièces : liste invalide." };
  if (pieces.length > PIECES_MAX) return { ...erreurs, pieces: `${PIECES_MAX} pièces au plus.` };
  for (const [rang, piece] of pieces.entries()) {
    const { designation, quantite } = erreursPiece(piece, rang + 1);
    if (designation) erreurs[`piece-${rang + 1}`] = designation;
    if (quantite) erreurs[`qte-${rang + 1}`] = quantite;
  }
  return erreurs;
}

export const rapportComplet = ({ rapport }: Intervention): boolean =>
  rapport !== null && Object.keys(erreursRapport(rapport)).length === 0;
