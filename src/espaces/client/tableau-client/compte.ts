import { adresseCourante } from "../../../commun/adresse.ts";
import { pourVoyageur } from "../../../commun/configuration.ts";
import { outilsPresents } from "../../../commun/coque.ts";
import { dateEntiere, estJour, jourIso } from "../../../commun/dates.ts";
import type { SegmentGraphique } from "../../../commun/espaces/composants.ts";
import { nomJoli, propre } from "../../../commun/noms.ts";
import { insister } from "../../../commun/reprise.ts";
import type { CommandeRestaurant } from "../../../commun/serveur/commande.ts";
import { parCode } from "../../../commun/serveur/etat.ts";
import {
  type EtatReservation,
  type ListesReservations,
  lireReservations,
  type ResumeReservation,
} from "../../../commun/serveur/reservation.ts";
import type {} from "../../../voyageur/restaurant-client/publie.ts";
import type { DonneesClient, StatutReservation } from "../demo-client/publie.ts";
import type { DonneesCalculees, ReservationCalculee } from "./publie.ts";
import type { Repas } from "./services.ts";

const STATUTS = parCode<EtatReservation, StatutReservation>({
  DEMANDEE: "En attente de paiement",
  CONFIRMEE: "Confirmée",
  EN_SEJOUR: "Séjour en cours",
  TERMINEE: "Séjour terminé",
  PASSEE: "Date passée",
  ANNULEE: "Annulée",
});

/** Status to show. A request with nothing left to pay reads "En attente de l’hôtel", not "En attente de paiement". */
function statutDe({ etat, reste }: ResumeReservation): StatutReservation {
  const statut = STATUTS.get(etat) ?? "Autre";
  return statut === "En attente de paiement" && reste <= 0 ? "En attente de l’hôtel" : statut;
}

function convertir(resume: ResumeReservation, enCours: boolean): ReservationCalculee {
  const { etablissement, arrivee, depart, chambre } = resume;
  const creation = resume.cree_le.slice(0, 10);
  const statut = statutDe(resume);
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
    ...(statut === "Autre" && {
      autreStatut: resume.etat,
      attendue: enCours && arrivee >= jourIso(new Date()),
    }),
    reserveLe: estJour(creation) ? creation : arrivee,
    paye: resume.paye_valide,
    ...(statut === "Séjour terminé" && { montant: resume.paye_valide }),
  };
}

/** Copy of `C` with the account's own bookings and their hotels. Bookings without dates are left out. */
export function avecReservations(
  C: DonneesClient,
  { en_cours, passees }: ListesReservations,
): DonneesCalculees {
  const reservations = [
    ...passees.map((resume) => convertir(resume, false)),
    ...en_cours.map((resume) => convertir(resume, true)),
  ].filter(({ arrivee, depart }) => estJour(arrivee) && estJour(depart));
  const noms = new Map(reservations.map(({ hotel, hotelNom }) => [hotel, hotelNom]));
  return {
    ...C,
    hotels: Array.from(noms, ([id, nom]) => ({
      id,
      nom,
      ville: null,
      // `C.hotels` holds only the favourites: the commune of any other hotel is unknown.
      commune: C.hotels.find((favori) => favori.id === id)?.commune ?? null,
      heureArrivee: null,
      heureDepart: null,
      chambres: [],
    })),
    reservations,
  };
}

/** Portions ordered of each dish, without the cancelled orders. The server sends no price for a single dish. */
function platsCommandes(commandes: readonly CommandeRestaurant[]): SegmentGraphique[] {
  const quantites = new Map<string, number>();
  for (const { nom, quantite } of commandes.flatMap(({ statut, lignes }) =>
    statut === "ANNULEE" ? [] : lignes,
  )) {
    const plat = nomJoli(nom);
    quantites.set(plat, (quantites.get(plat) ?? 0) + quantite);
  }
  return Array.from(quantites, ([libelle, valeur]) => ({ libelle, valeur, texte: `× ${valeur}` })).sort(
    (a, b) => b.valeur - a.valeur,
  );
}

/**
 * Reads the account's data from the server, and asks again after a failure. The promise gives null when the server
 * refuses, or when the user has left the page. In the demonstration, returns null instead of a promise.
 */
function auServeur<T>(route: string, lire: (data: unknown) => T | null): Promise<T | null> | null {
  if (!pourVoyageur() || !outilsPresents()) return null;
  const adresse = adresseCourante();
  return insister(route, () => adresseCourante() === adresse).then((reponse) =>
    reponse?.success ? lire(reponse.data) : null,
  );
}

export const reservationsCompte = (C: DonneesClient): Promise<DonneesCalculees | null> | null =>
  auServeur("clients/moi/reservations", (data) => avecReservations(C, lireReservations(data)));

export const repasCompte = (): Promise<Repas | null> | null =>
  auServeur("clients/moi/restaurant/commandes", (data) => {
    const restaurant = window.QUORVEL_RESTO_CLIENT;
    const commandes = restaurant?.lireCommandes(data);
    if (!restaurant || !commandes) return null;
    return { ...restaurant.chiffresCommandes(commandes), plats: platsCommandes(commandes) };
  });
