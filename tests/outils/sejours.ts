import type { Monde } from "../../serveur/monde.ts";
import type { Reservation } from "../../serveur/reservations.ts";
import { nouvelleSuite, type Paiement, type Suite } from "../../serveur/sejours/suite.ts";
import type { Application } from "./application.ts";

export const paiement = (id: string, montant: number, statut: Paiement["statut"]): Paiement => ({
  id,
  montant,
  operateur: "WAVE",
  libelle: "Wave",
  vers: "07 11 22 33 44",
  le: "2026-11-18 08:00:00",
  reference: null,
  statut,
  motif: null,
});

/** Leaves the seed's traveller one booking only: "A1", two nights at "HÔTEL DU PORT", not confirmed yet. */
export function semerA1(
  monde: Monde,
  plus: Partial<Reservation> = {},
  suite: Partial<Suite> = {},
): Reservation {
  const [compte = ""] = monde.comptes.keys();
  const [fiche] = monde.etablissements.values();
  if (fiche) monde.etablissements.set("HP01", { ...fiche, code: "HP01", nom: "HÔTEL DU PORT" });
  monde.caisses.set("HP01", {
    comptes: [
      { id: "w", operateur: "WAVE", libelle: "Wave", numero: "07 11 22 33 44", couleur: "#1b8fc4" },
      { id: "o", operateur: "ORANGE", libelle: "Orange Money", numero: "07 55 66 77 88", couleur: "#e8710a" },
    ],
    regle: { defini: true, pct: 12.5, information: "", conditions: "" },
    demandes: true,
  });
  const reservation: Reservation = {
    reference: "A1",
    qr: "QUORVEL|RESERVATION|REF:A1|HOTEL:HP01",
    compte,
    etablissement: { code: "HP01", nom: "HÔTEL DU PORT" },
    type_chambre: "SUITE JUNIOR",
    arrivee: "2026-11-20",
    depart: "2026-11-22",
    nuits: 2,
    personnes: 1,
    tarif_nuit: 48_750,
    total: 97_500,
    etat: "DEMANDEE",
    chambre: null,
    motif: null,
    cree_le: "2026-11-17 10:00:00",
    ...plus,
    suite: { ...nouvelleSuite(), ...suite },
  };
  monde.reservations.clear();
  monde.reservations.set(reservation.reference, reservation);
  return reservation;
}

/** Makes the booking "A1" with `semerA1`, and opens it as its traveller. */
export async function ouvrirA1(
  application: Application,
  ...semis: Parameters<typeof semerA1>
): Promise<Reservation> {
  const reservation = semerA1(...semis);
  await application.entrer("#/sejour/HP01/A1");
  return reservation;
}
