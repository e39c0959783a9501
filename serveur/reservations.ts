import { randomInt } from "node:crypto";
import { estJour, jourIso, nuits } from "../src/commun/dates.ts";
import { nombre, texte } from "../src/commun/lecture.ts";
import type { EtatReservation } from "../src/commun/serveur/reservation.ts";
import { compte as accorder } from "../src/commun/typographie.ts";
import type { Corps } from "./http.ts";
import type { Compte, Monde } from "./monde.ts";
import { nouvelleSuite, type Suite } from "./sejours/suite.ts";

/** A traveller's booking. Names and prices are those of the day it was made. */
export interface Reservation {
  reference: string;
  /** Text of the QR code that the reception scans. */
  qr: string;
  /** The account's id. */
  compte: string;
  etablissement: { code: string; nom: string };
  type_chambre: string;
  /** ISO calendar dates. */
  arrivee: string;
  depart: string;
  nuits: number;
  personnes: number;
  /** Whole francs CFA. */
  tarif_nuit: number;
  total: number;
  etat: EtatReservation;
  /** The room's number, once one is attributed. */
  chambre: string | null;
  /** Why the booking was rejected or cancelled. */
  motif: string | null;
  /** Local date and time, separated by a space. */
  cree_le: string;
  suite: Suite;
}

const ALPHABET = "ABCDEFGHJKLMNPQRSTUVWXYZ";
const tirer = (nombre: number): string =>
  Array.from({ length: nombre }, () => ALPHABET[randomInt(ALPHABET.length)]).join("");

/** A new reference, easy to read aloud. `ordre` makes it unique. */
function nouvelleReference(ordre: number, annee: number): string {
  return `${tirer(1)}${String(annee).slice(-2)}-${tirer(4)}-${tirer(1)}${String(ordre).padStart(9, "0")}`;
}

/** Date and time as the server writes them: local, separated by a space. */
export const heure = (date: Date): string => `${jourIso(date)} ${date.toTimeString().slice(0, 8)}`;

/** Makes the booking, or returns the message that refuses it. Prices come from the catalogue. */
export function reserver(
  monde: Monde,
  compte: Compte,
  demande: Corps<"POST clients/moi/reservations">,
  maintenant: Date,
): Reservation | string {
  const fiche = monde.etablissements.get(texte(demande.etablissement));
  if (!fiche) return "Cet établissement n’est plus publié.";
  const type = fiche.types_chambre?.find(({ id }) => id !== undefined && id === texte(demande.type_chambre));
  if (!type?.tarifs.nuit) return "Cette chambre ne se réserve plus en ligne.";

  const arrivee = texte(demande.arrivee);
  const depart = texte(demande.depart);
  if (!estJour(arrivee) || !estJour(depart) || depart <= arrivee)
    return "Indiquez un départ après l’arrivée.";
  if (arrivee < jourIso(maintenant)) return "La date d’arrivée est passée.";
  const duree = nuits(arrivee, depart);

  const personnes = nombre(demande.personnes) ?? 0;
  if (!Number.isInteger(personnes) || personnes < 1) return "Indiquez le nombre de personnes.";
  if (personnes > type.capacite)
    return `Cette chambre accueille au plus ${accorder(type.capacite, "personne")}.`;

  const reference = nouvelleReference(monde.reservations.size + 1, maintenant.getFullYear());
  const reservation: Reservation = {
    reference,
    qr: `QUORVEL|RESERVATION|REF:${reference}|HOTEL:${fiche.code}`,
    compte: compte.id,
    etablissement: { code: fiche.code, nom: fiche.nom ?? fiche.code },
    type_chambre: type.nom,
    arrivee,
    depart,
    nuits: duree,
    personnes,
    tarif_nuit: type.tarifs.nuit,
    total: duree * type.tarifs.nuit,
    etat: "DEMANDEE",
    chambre: null,
    motif: null,
    cree_le: heure(maintenant),
    suite: nouvelleSuite(),
  };
  monde.reservations.set(reference, reservation);
  return reservation;
}
