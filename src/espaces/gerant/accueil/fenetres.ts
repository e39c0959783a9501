import { dateJour } from "../../../commun/dates.ts";
import { el, lien } from "../../../commun/elements.ts";
import {
  etatReservation,
  NOMS_RESERVATIONS,
  STATUTS_RESERVATION,
} from "../../../commun/espaces/reservations.ts";
import { compteLie } from "../../../commun/typographie.ts";
import {
  boiteDialogue,
  noteDialogue,
  ouvrir,
  revenirApres,
} from "../../../systeme/demo/fenetres/dialogue.ts";
import type { Reservation } from "../../reception/demo-reception/publie.ts";
import type { DonneesGerant } from "../figures.ts";
import { ficheReservationG } from "../reservations/fiche.ts";
import { detailResa } from "../reservations/synthese.ts";
import { ligneDepartG, ligneG } from "./lignes.ts";

export const parArrivee = (a: Reservation, b: Reservation): number => a.arrivee - b.arrivee;

/** Opens the list of today's and tomorrow's departures. */
export function fenetreDepartsG({ departs }: DonneesGerant): void {
  const jours = [
    [0, "jour", "Aujourd’hui"],
    [1, "demain", "Demain"],
  ] as const;
  const corps = jours.flatMap(([jour, id, nom]) => {
    const partants = departs(jour);
    const liste =
      partants.length > 0
        ? el("ul", "tb-plan-grille tb-gerant-departs", ...partants.map((un) => ligneDepartG(un, jour)))
        : el("p", "tb-vide", "Aucun départ prévu.");
    liste.id = `gerant-departs-${id}`;
    return [el("h3", "tb-gerant-sous-titre", `${nom} — ${dateJour(jour)} (${partants.length})`), liste];
  });
  ouvrir(
    boiteDialogue(
      "consultation",
      "Liste des départs",
      [
        ...corps,
        noteDialogue("Date de départ seulement : heure non renseignée dans les données."),
        lien("#/e/reception/occupations", "bouton secondaire", "Ouvrir le plan des chambres"),
      ],
      [{ texte: "Fermer" }],
    ),
  );
}

/** Opens the list of all bookings, by status. "En attente de paiement" comes first. */
export function fenetreReservationsG(donnees: DonneesGerant): void {
  const { reservations } = donnees.R;
  const attente = "En attente de paiement";
  const statuts = [attente, ...STATUTS_RESERVATION.filter((statut) => statut !== attente)] as const;
  const corps = statuts.flatMap((statut) => {
    const groupe = reservations
      .filter((une) => une.statut === statut)
      .sort((a, b) => parArrivee(a, b) || (a.ref < b.ref ? -1 : 1));
    const lignes = groupe.map((une) =>
      ligneG(
        `${une.ref} · ${une.client}`,
        detailResa(une),
        ...etatReservation(une),
        () => revenirApres(() => ficheReservationG(donnees, une)),
        `${une.ref}, ${une.client}, ${etatReservation(une)[0]}. Ouvrir la fiche`,
      ),
    );
    return [el("h3", "tb-gerant-sous-titre", `${NOMS_RESERVATIONS[statut]} (${groupe.length})`), ...lignes];
  });
  const total = compteLie(reservations.length, "réservation");
  ouvrir(
    boiteDialogue(
      "consultation",
      "Réservations",
      [...corps, noteDialogue(`Réservations du modèle de démonstration de la réception (${total}).`)],
      [{ texte: "Fermer" }],
    ),
  );
}
