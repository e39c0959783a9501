import { nombre, objet, texte } from "../lecture.ts";

/** What the server answers to a booking that it recorded. */
export interface ReservationCreee {
  reference: string;
  /** The text of the QR code, or empty; null when the answer that held it was lost. */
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
    nuits: nombre(lu.nuits) ?? 0,
    personnes: nombre(lu.personnes) ?? 0,
    tarif_nuit: nombre(lu.tarif_nuit) ?? 0,
    total: nombre(lu.total) ?? 0,
  };
}
