import { outilsPresents } from "../../../commun/coque.ts";
import { dateEntiere, estJour } from "../../../commun/dates.ts";
import { propre } from "../../../commun/noms.ts";
import {
  type ListesReservations,
  lireReservations,
  type ResumeReservation,
} from "../../../commun/serveur/reservation.ts";
import type { DonneesClient, StatutReservation } from "../demo-client/publie.ts";
import type { DonneesCalculees, ReservationCalculee } from "./publie.ts";
import { APP } from "./vocabulaire.ts";

export const NON_DISPONIBLE = "Non disponible";

const STATUTS: ReadonlyMap<string, StatutReservation> = new Map([
  ["DEMANDEE", "En attente de paiement"],
  ["CONFIRMEE", "Confirmée"],
  ["EN_SEJOUR", "Séjour en cours"],
  ["TERMINEE", "Séjour terminé"],
  ["ANNULEE", "Annulée"],
  ["PASSEE", "Date passée"],
]);

function convertir(resume: ResumeReservation): ReservationCalculee {
  const { etablissement, arrivee, depart, chambre } = resume;
  const creation = resume.cree_le.slice(0, 10);
  const statut = STATUTS.get(resume.etat) ?? "Autre";
  return {
    ref: resume.reference,
    hotel: etablissement.code,
    hotelNom: propre(etablissement.nom) || etablissement.code,
    chambre: propre(resume.type_chambre),
    ...(chambre && { numeroChambre: chambre }),
    arrivee,
    depart,
    arriveeLe: dateEntiere(arrivee),
    departLe: dateEntiere(depart),
    nuits: resume.nuits,
    statut,
    reserveLe: estJour(creation) ? creation : arrivee,
    paye: resume.paye_valide,
    ...(statut === "Séjour terminé" && { montant: resume.paye_valide }),
  };
}

/** The record with the account's own stays, and their establishments. What has no dates can't be counted. */
export function avecReservations(
  C: DonneesClient,
  { en_cours, passees }: ListesReservations,
): DonneesCalculees {
  const reservations = [...passees, ...en_cours]
    .map(convertir)
    .filter(({ arrivee, depart }) => estJour(arrivee) && estJour(depart));
  const noms = new Map(reservations.map(({ hotel, hotelNom }) => [hotel, hotelNom]));
  return {
    ...C,
    hotels: Array.from(noms, ([id, nom]) => ({
      id,
      nom,
      ville: null,
      // Only a favourite's is known.
      commune: C.hotels.find((favori) => favori.id === id)?.commune ?? null,
      heureArrivee: null,
      heureDepart: null,
      chambres: [],
    })),
    reservations,
  };
}

/**
 * In the traveller's application, the stays to count are those that the server holds: asked for anew by each drawing,
 * and null when they can't be had. Elsewhere the record says it all, and nothing is to come.
 */
export function reservationsCompte(C: DonneesClient): Promise<DonneesCalculees | null> | null {
  const appel = APP && outilsPresents()?.appeler("GET", "clients/moi/reservations");
  if (!appel) return null;
  return appel.then(
    ({ success, data }) => (success ? avecReservations(C, lireReservations(data)) : null),
    () => null,
  );
}
