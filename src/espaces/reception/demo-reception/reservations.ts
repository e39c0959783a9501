import type { Reservation } from "./publie.ts";

const PIECES = {
  CNI: "Carte nationale d’identité",
  PSP: "Passeport",
  PC: "Permis de conduire",
};

type Commun = Pick<Reservation, "client" | "type" | "arrivee" | "nuits" | "statut" | "creeLe" | "annuleLe">;

interface Ligne extends Commun {
  numero: number;
  compte: string;
  /** Absent for a first stay. */
  clientDepuis?: string;
  piece: keyof typeof PIECES;
  surPlace?: true;
}

// 1045 is left out: this booking, made online by the traveller, joins the list when the staff searches for it.
const LIGNES: readonly Ligne[] = [
  {
    numero: 1042,
    client: "A",
    type: "Confort",
    arrivee: 0,
    nuits: 2,
    statut: "Confirmée",
    creeLe: -9,
    compte: "0042",
    clientDepuis: "2024-03-12",
    piece: "CNI",
  },
  {
    numero: 1043,
    client: "B",
    type: "Standard",
    arrivee: 1,
    nuits: 1,
    statut: "En attente de paiement",
    creeLe: -2,
    compte: "0043",
    piece: "CNI",
  },
  {
    numero: 1044,
    client: "C",
    type: "Suite",
    arrivee: 3,
    nuits: 3,
    statut: "Confirmée",
    creeLe: -5,
    compte: "0044",
    clientDepuis: "2025-01-08",
    piece: "PSP",
    surPlace: true,
  },
  {
    numero: 1046,
    client: "90",
    type: "Standard",
    arrivee: 2,
    nuits: 2,
    statut: "Confirmée",
    creeLe: -4,
    compte: "0090",
    piece: "CNI",
  },
  {
    numero: 1047,
    client: "91",
    type: "Confort",
    arrivee: 4,
    nuits: 1,
    statut: "En attente de paiement",
    creeLe: -1,
    compte: "0091",
    clientDepuis: "2023-11-20",
    piece: "PC",
  },
  {
    numero: 1048,
    client: "92",
    type: "Standard",
    arrivee: 5,
    nuits: 3,
    statut: "Confirmée",
    creeLe: -3,
    compte: "0092",
    piece: "CNI",
  },
  {
    numero: 1049,
    client: "93",
    type: "Suite",
    arrivee: 6,
    nuits: 2,
    statut: "Annulée",
    creeLe: -6,
    annuleLe: -1,
    compte: "0093",
    clientDepuis: "2024-07-02",
    piece: "PSP",
  },
  {
    numero: 1050,
    client: "94",
    type: "Standard",
    arrivee: 2,
    nuits: 1,
    statut: "Annulée",
    creeLe: -5,
    annuleLe: 0,
    compte: "0094",
    piece: "CNI",
    surPlace: true,
  },
  {
    numero: 1051,
    client: "95",
    type: "Confort",
    arrivee: 8,
    nuits: 4,
    statut: "Confirmée",
    creeLe: 0,
    compte: "0095",
    clientDepuis: "2025-05-30",
    piece: "CNI",
  },
];

export const reservations = (): Reservation[] =>
  LIGNES.map(({ numero, client, compte, clientDepuis = null, piece, surPlace, ...reservation }) => ({
    ...reservation,
    ref: `DEMO-R-${numero}`,
    client: `CLIENT DÉMO ${client}`,
    titulaire: {
      nom: `CLIENT DÉMO ${client}`,
      telephone: `+225 00 00 20 ${numero % 100}`,
      email: `client.${client.toLowerCase()}@hotel.test`,
      compte: `CLI-DEMO-${compte}`,
      nouveau: clientDepuis === null,
      clientDepuis,
      piece: { type: PIECES[piece], numero: `DÉMO-${piece}-${numero}` },
    },
    origine: surPlace ? "Réservation à la réception" : "Réservation en ligne",
  }));
