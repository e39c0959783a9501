import { lireJour } from "../../../commun/dates.ts";
import { nombre, objet, texte } from "../../../commun/lecture.ts";
import { lireFiche } from "../../../commun/serveur/fiche.ts";
import { ecrire, lireObjet } from "../../../commun/stockage.ts";
import { E } from "../etat.ts";
import { type Choix, typesReservables } from "./choix.ts";

const CLE = "quorvel-client-reservations-parties";

/** Each account has one request for each establishment. */
const place = (code: string): string => `${E.moi?.id} ${code}`;

/**
 * The last request sent to an establishment, and its idempotency key, as long as the traveller doesn't know what became of
 * it. The phone keeps it: Android may close the application before the answer.
 */
export function lirePartie(code: string): { cle: string; choix: Choix } | null {
  const lue = objet(lireObjet(CLE)[place(code)]);
  // The room is kept whole: the establishment may have withdrawn it since.
  const [type] = typesReservables(lireFiche({ types_chambre: [lue.type] }));
  const [arrivee, depart] = [lireJour(lue.arrivee), lireJour(lue.depart)];
  const choix = { type, arrivee, depart, personnes: nombre(lue.personnes) ?? 0 };
  // A damaged key would keep every request from leaving: it counts as none.
  const [cle = ""] = /^[\w-]+$/.exec(texte(lue.cle)) ?? [];
  return type ? { cle, choix } : null;
}

export function garderPartie(code: string, cle: string, choix: Choix): void {
  ecrire(CLE, JSON.stringify({ ...lireObjet(CLE), [place(code)]: { ...choix, cle } }));
}

export function oublierPartie(code: string): void {
  ecrire(CLE, JSON.stringify({ ...lireObjet(CLE), [place(code)]: undefined }));
}
