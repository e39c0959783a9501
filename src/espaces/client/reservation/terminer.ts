import { montant } from "../../../commun/argent.ts";
import { dateEntiere, jourIso } from "../../../commun/dates.ts";
import { el } from "../../../commun/elements.ts";
import { signaler } from "../../../commun/signaler.ts";
import { boiteDialogue, ouvrir } from "../../../systeme/demo/fenetres/dialogue.ts";
import { ficheCompacte } from "../../../systeme/demo/fenetres/fiche.ts";
import type { DonneesClient, HotelClient, ReservationClient } from "../demo-client/publie.ts";
import { type Demande, denombrer, nuitsDe, personnesDe, retenirChoix } from "./demande.ts";
import type { Prix } from "./prix.ts";

const texte = (contenu: string) => el("p", "dialogue-texte", contenu);

function refuser(titre: string, raison: string): void {
  ouvrir(boiteDialogue("information", titre, [texte(raison)], [{ texte: "Compris" }]));
}

function confirmer(reservation: ReservationClient, hotel: HotelClient, prix: Prix): void {
  const { ref, chambre, arrivee, depart, statut, moyenPaiement = "" } = reservation;
  const fiche = ficheCompacte([
    ["Référence", ref],
    ["Établissement", hotel.nom],
    ["Chambre", chambre],
    ["Arrivée", dateEntiere(arrivee)],
    ["Départ", dateEntiere(depart)],
    ["Durée", denombrer(prix.nuits, "nuit")],
    ["Montant", reservation.montantPrevu ?? montant(prix.total)],
    ["Paiement", moyenPaiement],
    ["Statut", statut],
  ]);
  if (fiche) fiche.id = "rs-confirmation-fiche";
  ouvrir(
    boiteDialogue(
      "information",
      "Réservation enregistrée",
      [
        texte(`Votre réservation ${ref} est enregistrée dans votre espace client.`),
        ...(fiche ? [fiche] : []),
        el(
          "p",
          "dialogue-note",
          "Démonstration : réservation conservée en mémoire jusqu’au rechargement de l’application ; aucun paiement n’est vérifié.",
        ),
      ],
      [
        {
          texte: "Retour à mon espace",
          // Nobody is asked before leaving the form: `retenirChoix` has marked it as saved.
          action: () => {
            location.hash = "#/e/client";
          },
        },
        { texte: "Fermer", classe: "bouton secondaire" },
      ],
    ),
  );
}

/** Adds the booking, then takes it back if it makes the figures of "Mon espace" impossible to calculate. */
function inscrire(client: DonneesClient, reservation: ReservationClient): boolean {
  client.reservations.push(reservation);
  try {
    const { QUORVEL_DEMO, QUORVEL_TABLEAU_CLIENT } = window;
    if (QUORVEL_DEMO) QUORVEL_TABLEAU_CLIENT?.calculer(client, QUORVEL_DEMO, "tout");
    return true;
  } catch (erreur) {
    client.reservations.pop();
    signaler("Réservation en ligne", erreur);
    return false;
  }
}

/** Saves the booking among the traveller's bookings. If the booking is already there, only shows it again. */
export function terminerReservation(demande: Demande, prix: Prix, moyenPaiement: string): void {
  const client = window.QUORVEL_CLIENT;
  const { champs, hotel, reference } = demande;
  const chambre = champs.type.value;
  if (client && hotel && chambre && hotel.chambres.length > 0 && !hotel.chambres.includes(chambre)) {
    return refuser(
      "Chambre non proposée",
      `${hotel.nom} ne propose pas de chambre ${chambre}. Choisissez l’une de ses chambres : ${hotel.chambres.join(", ")}.`,
    );
  }
  if (!client || !hotel || !chambre || !nuitsDe(demande)) {
    return refuser(
      "Réservation incomplète",
      "Choisissez un établissement, vos dates (au moins une nuit) et le type de chambre avant de terminer la réservation.",
    );
  }
  const deja = client.reservations.find(({ ref }) => ref === reference);
  if (deja) {
    retenirChoix(demande);
    return confirmer(deja, hotel, prix);
  }

  const personnes = personnesDe(demande);
  const reservation: ReservationClient = {
    ref: reference,
    hotel: hotel.id,
    chambre,
    arrivee: champs.arrivee.value,
    depart: champs.depart.value,
    statut: "En attente de paiement",
    reserveLe: jourIso(new Date()),
    moyenPaiement,
    montantPrevu: montant(prix.total),
    ...(prix.remise > 0 && { remise: prix.remise }),
    ...(personnes && { personnes }),
  };
  if (!inscrire(client, reservation)) {
    return refuser(
      "Réservation non enregistrée",
      "Données de démonstration incohérentes : la réservation n’a pas été enregistrée.",
    );
  }
  demande.faites.push(reservation);
  retenirChoix(demande);
  confirmer(reservation, hotel, prix);
}
