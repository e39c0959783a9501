import { lireJour } from "../../../commun/dates.ts";
import { nombre, objet, texte } from "../../../commun/lecture.ts";
import { lireFiche } from "../../../commun/serveur/fiche.ts";
import { ecrire, lireObjet } from "../../../commun/stockage.ts";
import { E } from "../etat.ts";
import { type Choix, typesReservables } from "./choix.ts";

const CLE = "quorvel-client-reservations-parties";

/** The name under which the phone keeps the last request. Each account has its own, for each hotel. */
const place = (code: string): string => `${E.moi?.id} ${code}`;

/**
 * Returns the last request sent to a hotel, with its idempotency key. The phone keeps it until the traveller knows the
 * result: Android may close the application before the answer. Restaurant orders and claims need no such copy: their
 * pages list those that the server has.
 */
export function lireGardee(code: string): { cle: string; choix: Choix } | null {
  const lue = objet(lireObjet(CLE)[place(code)]);
  // The whole room type was stored: the hotel may have withdrawn it since.
  const [type] = typesReservables(lireFiche({ types_chambre: [lue.type] }));
  const [arrivee, depart] = [lireJour(lue.arrivee), lireJour(lue.depart)];
  const choix = { type, arrivee, depart, personnes: nombre(lue.personnes) ?? 0 };
  // Ignores a damaged key: the browser would refuse to send it in a header.
  const [cle = ""] = /^[\w-]+$/.exec(texte(lue.cle)) ?? [];
  return type ? { cle, choix } : null;
}

export function garderDemande(code: string, cle: string, choix: Choix): void {
  ecrire(CLE, JSON.stringify({ ...lireObjet(CLE), [place(code)]: { ...choix, cle } }));
}

export function oublierDemande(code: string): void {
  ecrire(CLE, JSON.stringify({ ...lireObjet(CLE), [place(code)]: undefined }));
}
