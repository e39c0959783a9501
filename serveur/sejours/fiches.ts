import { etatCommande } from "../../src/commun/serveur/commande.ts";
import type { DetailReservation } from "../../src/commun/serveur/detail-reservation.ts";
import type {
  BaseReservation,
  EtatReservation,
  ListesReservations,
  ResumeReservation,
} from "../../src/commun/serveur/reservation.ts";
import type { Donnees, Envoye } from "../http.ts";
import type { Monde } from "../monde.ts";
import type { Reservation } from "../reservations.ts";
import { annulation } from "./annulation.ts";
import { evaluation, reclamationPossible } from "./avis.ts";
import { caisse, numeroFige, soldes } from "./caisse.ts";

/**
 * This file writes a booking as the routes return it: `resume` for a list, `detail` for its page, `dossier` for all
 * that is known of the stay.
 */

const LIBELLES: Record<EtatReservation, string> = {
  DEMANDEE: "En attente de l’hôtel",
  CONFIRMEE: "Confirmée",
  EN_SEJOUR: "Séjour en cours",
  TERMINEE: "Séjour terminé",
  PASSEE: "Date passée",
  ANNULEE: "Annulée",
};

const restaurant = ({ suite }: Reservation): number =>
  suite.restauration.reduce((somme, { total }) => somme + total, 0);

const base = (reservation: Reservation): Envoye<BaseReservation> => ({
  reference: reservation.reference,
  etablissement: reservation.etablissement,
  type_chambre: reservation.type_chambre,
  arrivee: reservation.arrivee,
  depart: reservation.depart,
  nuits: reservation.nuits,
  etat: reservation.etat,
  total: reservation.total,
  ...soldes(reservation),
});

const resume = (reservation: Reservation): Envoye<ResumeReservation> => ({
  ...base(reservation),
  total_restauration: restaurant(reservation),
  chambre: reservation.chambre,
  cree_le: reservation.cree_le,
  motif: reservation.motif,
  annulation_statut: reservation.suite.demande?.statut ?? null,
  paiements_suivi: reservation.suite.paiements.map(({ id, statut, montant, operateur, motif }) => ({
    id,
    statut,
    montant,
    operateur,
    motif,
  })),
});

export const detail = (monde: Monde, reservation: Reservation): Envoye<DetailReservation> => ({
  ...base(reservation),
  qr: reservation.qr,
  paiements: reservation.suite.paiements.map(({ libelle, id: _, operateur: __, ...paiement }) => ({
    ...paiement,
    operateur: libelle,
  })),
  numero_paiement: reservation.suite.numero,
  numero_fige: numeroFige(reservation),
  comptes_paiement: caisse(monde, reservation).comptes.map((compte) => ({ qr: null, lien: null, ...compte })),
  annulation: annulation(monde, reservation),
});

export function dossier(
  monde: Monde,
  reservation: Reservation,
  maintenant: Date,
): Donnees<"GET clients/moi/reservations/{code}/{reference}/complet"> {
  const { suite, nuits, tarif_nuit } = reservation;
  const { paye_valide, paye_en_verification, reste } = soldes(reservation);
  const valides = suite.paiements.filter(({ statut }) => statut === "VALIDE");
  return {
    details: {
      reference: reservation.reference,
      etat_libelle: LIBELLES[reservation.etat],
      reservee_le: reservation.cree_le,
      canal: "Application",
      numero_paiement: suite.numero,
      verifie_le: suite.verifie_le,
      motif_annulation: reservation.etat === "ANNULEE" ? reservation.motif : null,
    },
    hebergement: {
      etablissement: {
        nom: reservation.etablissement.nom,
        commune: monde.etablissements.get(reservation.etablissement.code)?.commune ?? null,
      },
      type_chambre: reservation.type_chambre,
      chambres: reservation.chambre ? [reservation.chambre] : [],
      periode: "SEJOUR",
      nuits,
      prix_unitaire: tarif_nuit,
      arrivee_prevue: reservation.arrivee,
      depart_prevu: reservation.depart,
      arrivee_effective: suite.arrivee_effective,
      depart_constate: suite.depart_constate,
    },
    // The application shows this status as it is: send its label, not its code.
    restauration: suite.restauration.map((commande) => ({
      ...commande,
      statut: etatCommande(commande.statut).libelle,
    })),
    facturation: {
      prix_unitaire: tarif_nuit,
      nuits,
      brut: tarif_nuit * nuits,
      remise: suite.remise,
      avoir: suite.avoir,
      total: reservation.total,
      avance: valides.at(-1)?.montant ?? 0,
      paye: paye_valide,
      en_verification: paye_en_verification,
      reste,
      mode: valides.length > 0 ? "Mobile Money" : null,
      restauration: restaurant(reservation),
      encaissements: valides.map(({ le, libelle, montant }) => ({ le, mode: libelle, montant })),
    },
    reclamations: suite.reclamations,
    reclamation_possible: reclamationPossible(reservation),
    evaluation: evaluation(reservation, maintenant),
  };
}

/** Whether the list `en_cours` holds the stays in each state. */
const COURANTE: Record<EtatReservation, boolean> = {
  DEMANDEE: true,
  CONFIRMEE: true,
  EN_SEJOUR: true,
  TERMINEE: false,
  PASSEE: false,
  ANNULEE: false,
};

/** Current and coming stays, the nearest first, then those that are over, the latest first. */
export function listes(reservations: Reservation[]): Envoye<ListesReservations> {
  const triees = [...reservations].sort((une, autre) => une.arrivee.localeCompare(autre.arrivee));
  const courante = ({ etat }: Reservation) => COURANTE[etat];
  return {
    en_cours: triees.filter(courante).map(resume),
    passees: triees
      .filter((reservation) => !courante(reservation))
      .reverse()
      .map(resume),
  };
}
