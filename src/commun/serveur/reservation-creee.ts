import { nombre, objet, texte } from "../lecture.ts";
import { lireNuits } from "./reservation.ts";

/** A booking that the server has just recorded. */
export interface ReservationCreee {
  reference: string;
  /** Text of the QR code; empty: there is none. null: unknown, since the server's answer was lost. */
  qr: string | null;
  etablissement: { nom: string };
  type_chambre: { nom: string };
  /** ISO calendar dates. */
  arrivee: string;
  depart: string;
  nuits: number;
  personnes: number;
  /** Whole francs CFA. */
  tarif_nuit: number;
  total: number;
}

export function lireReservationCreee(valeur: unknown): ReservationCreee {
  const lu = objet(valeur);
  return {
    reference: texte(lu.reference),
    qr: texte(lu.qr),
    etablissement: { nom: texte(objet(lu.etablissement).nom) },
    type_chambre: { nom: texte(objet(lu.type_chambre).nom) },
    arrivee: texte(lu.arrivee),
    depart: texte(lu.depart),
    nuits: lireNuits(lu),
    personnes: nombre(lu.personnes) ?? 0,
    tarif_nuit: nombre(lu.tarif_nuit) ?? 0,
    total: nombre(lu.total) ?? 0,
  };
}
