import { nombre, objet, texte } from "../../../commun/lecture.ts";
import { ecrire, lire } from "../../../commun/stockage.ts";
import type { Notes } from "./moyennes.ts";

/** The rating that this phone sent: it is anonymous, so its detail can be seen again nowhere else. */
export interface EvaluationEnvoyee {
  notes: Notes;
  commentaire: string;
}

/** A text that two ratings share when they say the same. */
export const resumer = ({ notes, commentaire }: EvaluationEnvoyee): string =>
  [...notes].sort().join() + commentaire.trim();

/** The code and the reference end the reservation's route, encoded as they are there. */
const cle = (route: string): string => `quorvel-client-eval-${route.split("/").slice(-2).join("-")}`;

export function lireEvaluationEnvoyee(route: string): EvaluationEnvoyee | null {
  const brut = lire(cle(route));
  if (!brut) return null;
  try {
    const lu: unknown = JSON.parse(brut);
    if (typeof lu !== "object" || lu === null) return null;
    const { notes, commentaire } = objet(lu);
    return {
      notes: new Map(Object.entries(objet(notes)).map(([critere, note]) => [critere, nombre(note) ?? 0])),
      commentaire: texte(commentaire),
    };
  } catch {
    return null;
  }
}

export function garderEvaluation(route: string, { notes, commentaire }: EvaluationEnvoyee): void {
  const record = { notes: Object.fromEntries(notes), commentaire, le: new Date().toISOString() };
  ecrire(cle(route), JSON.stringify(record));
}
