import type { FicheClient } from "./publie.ts";

const images = (lettre: string) => ({
  recto: `images/pieces/cli-demo-${lettre}-recto.svg`,
  verso: `images/pieces/cli-demo-${lettre}-verso.svg`,
});

export const clients = (): FicheClient[] => [
  {
    ref: "CLI-DEMO-0011",
    nom: "CLIENT DÉMO",
    prenoms: "A",
    piece: {
      type: "Carte nationale d’identité",
      numero: "DÉMO-CNI-0011",
      expiration: "2029-06-30",
      ...images("a"),
    },
    naissance: "1984-03-12",
    lieuNaissance: "VILLE DÉMO",
    nationalite: "Ivoirienne",
    sexe: "M",
    fonction: "Commerçant",
    telephone: "99 00 00 00 11",
    visites: 4,
    statut: "Fidèle",
  },
  {
    ref: "CLI-DEMO-0012",
    nom: "CLIENT DÉMO",
    prenoms: "B",
    piece: { type: "Passeport", numero: "DÉMO-PSP-0012", expiration: "2031-02-14", ...images("b") },
    naissance: "1991-11-05",
    lieuNaissance: "COMMUNE DÉMO 2",
    nationalite: "Sénégalaise",
    sexe: "F",
    fonction: "Enseignante",
    telephone: "99 00 00 00 12",
    visites: 1,
    statut: "Nouveau",
  },
  {
    ref: "CLI-DEMO-0013",
    nom: "CLIENT DÉMO",
    prenoms: "C",
    // Expired on purpose: the client's window shows it.
    piece: { type: "Permis de conduire", numero: "DÉMO-PC-0013", expiration: "2025-09-30", ...images("c") },
    naissance: "1976-07-21",
    lieuNaissance: "COMMUNE DÉMO 3",
    nationalite: "Ivoirienne",
    sexe: "M",
    fonction: "Ingénieur",
    telephone: "99 00 00 00 13",
    visites: 2,
    statut: "Régulier",
  },
];
