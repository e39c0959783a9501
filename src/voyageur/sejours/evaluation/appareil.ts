import { nombre, objet, texte } from "../../../commun/lecture.ts";
import { ecrire, trouverObjet } from "../../../commun/stockage.ts";
import type { Notes } from "./moyennes.ts";

/** The rating sent from this phone. Ratings are anonymous: the server doesn't return their details. */
export interface EvaluationEnvoyee {
  notes: Notes;
  commentaire: string;
}

/** Writes a rating as one text, to compare two ratings. */
export const resumer = ({ notes, commentaire }: EvaluationEnvoyee): string =>
  [...notes].sort().join() + commentaire.trim();

/** Storage key, made from the end of the route: the establishment's code and the booking's reference. */
const cle = (route: string): string => `quorvel-client-eval-${route.split("/").slice(-2).join("-")}`;

export function lireEvaluationEnvoyee(route: string): EvaluationEnvoyee | null {
  const lue = trouverObjet(cle(route));
  return (
    lue && {
      notes: new Map(Object.entries(objet(lue.notes)).map(([critere, note]) => [critere, nombre(note) ?? 0])),
      commentaire: texte(lue.commentaire),
    }
  );
}

export function garderEvaluation(route: string, { notes, commentaire }: EvaluationEnvoyee): void {
  const record = { notes: Object.fromEntries(notes), commentaire, le: new Date().toISOString() };
  ecrire(cle(route), JSON.stringify(record));
}
