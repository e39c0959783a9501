import { jourDecale, joursEntre, minuit } from "../../../../commun/dates.ts";
import { valeurChamp } from "../../../../commun/espaces/modules.ts";
import type { StatutReservation } from "../../../../commun/espaces/reservations.ts";
import type { DonneesClient, ReservationClient } from "../../../client/demo-client/publie.ts";
import type { Reservation } from "../../demo-reception/publie.ts";
import { montantsReservation } from "./montants.ts";

const decalage = (jour: string): number => joursEntre(jourDecale(0), minuit(jour));

/** Turns the traveller's online booking into a record of the hotel's plan. */
export function reprendreReservation(
  { profil }: DonneesClient,
  { ref, chambre, arrivee, depart, reserveLe, personnes, remise = 0, paye = 0 }: ReservationClient,
  statut: StatutReservation,
): Reservation {
  const catalogue = window.QUORVEL_DEMO;
  const champ = (nom: string) => (catalogue ? valeurChamp(catalogue, "client/profil", nom) : "");
  const nom = champ("Nom complet");
  const prix = { type: chambre, nuits: joursEntre(minuit(arrivee), minuit(depart)), statut, remise };
  const du = catalogue && montantsReservation(catalogue, { ...prix, paye })?.creance;
  return {
    ref,
    client: nom,
    ...prix,
    arrivee: decalage(arrivee),
    creeLe: decalage(reserveLe),
    personnes: personnes ?? null,
    // null: all is paid, and stays so even if the room's rate changes later.
    paye: du === 0 ? null : paye,
    titulaire: {
      nom,
      telephone: champ("Téléphone"),
      email: champ("E-mail"),
      compte: profil.identifiant,
      nouveau: false,
      clientDepuis: profil.inscription,
      piece: { type: "Carte nationale d’identité", numero: "DÉMO-CNI-0001" },
    },
    origine: "Réservation en ligne (espace client)",
  };
}
