import { jourIso } from "../../src/commun/dates.ts";
import type { CommandeSejour } from "../../src/commun/serveur/dossier-reservation.ts";
import type { EtatReservation } from "../../src/commun/serveur/reservation.ts";
import type { Monde } from "../monde.ts";
import { heure, type Reservation } from "../reservations.ts";
import type { Caisse, ComptePaiement } from "../sejours/caisse.ts";
import {
  type DemandeAnnulation,
  nouvelleSuite,
  type Paiement,
  type Reclamation,
  type Suite,
} from "../sejours/suite.ts";

const OPERATEURS: Omit<ComptePaiement, "id" | "numero">[] = [
  {
    operateur: "WAVE",
    libelle: "Wave",
    couleur: "#1b8fc4",
    qr: "medias/comptes/wave.svg",
    lien: "https://wave.exemple.ci/m/port",
  },
  { operateur: "ORANGE", libelle: "Orange Money", couleur: "#e8710a", qr: "medias/comptes/orange.svg" },
  { operateur: "MTN", libelle: "MTN MoMo", couleur: "#d9a400", qr: "medias/comptes/mtn.svg" },
  { operateur: "MOOV", libelle: "Moov Money", couleur: "#1c5fa8" },
];

/** Gives each establishment two payment accounts, one or none, and the fees that it keeps when a stay is cancelled. */
export function semerCaisses(monde: Monde): void {
  for (const code of monde.etablissements.keys()) {
    const rang = Number(code.replace(/\D/g, ""));
    const nombre = rang % 5 === 4 ? 0 : rang % 3 === 0 ? 1 : 2;
    const comptes = OPERATEURS.slice(rang % 3 === 2 ? 2 : 0).slice(0, nombre);
    const regle: Caisse["regle"] =
      rang % 4 === 2
        ? { defini: false, pct: 0, information: "", conditions: "" }
        : {
            defini: true,
            pct: rang % 4 === 3 ? 12.5 : 10,
            information: rang % 4 === 3 ? "Les frais couvrent le transfert et la chambre bloquée." : "",
            conditions: rang % 4 === 3 ? "Aucun remboursement après 18 h la veille de l’arrivée." : "",
          };
    monde.caisses.set(code, {
      comptes: comptes.map((compte, place) => ({
        ...compte,
        id: `${code}-${compte.operateur}`,
        numero: `07 ${11 + 44 * place} ${22 + 44 * place} 33 ${String(rang).padStart(2, "0")}`,
      })),
      regle,
      demandes: rang % 4 !== 2,
    });
  }
}

interface Sejour {
  etablissement: string;
  /** Rank among the establishment's room types, from 0. */
  type: number;
  /** Days from today. */
  arrivee: number;
  nuits: number;
  etat: EtatReservation;
  chambre?: string;
  motif?: string;
  suite?: Partial<Suite>;
}

/** Adds the traveller's stays: every state of a booking, a payment, a claim and a cancellation request. */
export function semerSejours(monde: Monde, voyageur: string, maintenant: Date): void {
  const il_y_a = (heures: number): string => heure(new Date(maintenant.getTime() - heures * 3_600_000));
  const jour = (decalage: number): string => {
    const date = new Date(maintenant);
    date.setDate(date.getDate() + decalage);
    return jourIso(date);
  };
  let numero = 0;

  const paiement = (
    montant: number,
    statut: Paiement["statut"],
    heures: number,
    plus: Partial<Paiement> = {},
  ): Paiement => ({
    id: `PAI-${++numero}`,
    montant,
    operateur: "WAVE",
    libelle: "Wave",
    vers: "07 11 22 33 01",
    le: il_y_a(heures),
    reference: `T7K${20_000 + numero}`,
    statut,
    motif: null,
    ...plus,
  });
  const demande = (
    statut: DemandeAnnulation["statut"],
    paye: number,
    plus: Partial<DemandeAnnulation> = {},
  ): DemandeAnnulation => ({
    statut,
    motif: "Voyage annulé",
    montant_paye: paye,
    frais: paye / 10,
    montant_estime: paye - paye / 10,
    numero_remboursement: "0707482130",
    demande_le: il_y_a(30),
    ...plus,
  });
  const reclamation = (
    statut: Reclamation["statut"],
    objet: string,
    description: string,
    reponse: string | null = null,
  ): Reclamation => ({
    reference: `REC-${++numero}`,
    type: "HEBERGEMENT",
    objet,
    description,
    statut,
    le: il_y_a(20),
    reponse,
  });
  const commande = (
    mode: CommandeSejour["mode"],
    lieu: string,
    statut: string,
    lignes: CommandeSejour["lignes"],
  ): CommandeSejour => ({
    reference: `CMD-${202_600 + ++numero}`,
    date: jour(-1),
    heure: "19:40",
    mode,
    lieu,
    lignes,
    statut,
    total: lignes.reduce((somme, { quantite, prix }) => somme + quantite * prix, 0),
  });

  const acceptee = (paye: number) => ({
    montant_paye_verifie: paye,
    frais_retenus: paye / 10,
    annulee_le: il_y_a(12),
  });
  const termine = (heures: number) => ({
    arrivee_effective: il_y_a(heures + 48),
    depart_constate: il_y_a(heures),
    verifie_le: il_y_a(heures + 48),
  });
  const SEJOURS: Sejour[] = [
    {
      etablissement: "HTL-01",
      type: 0,
      arrivee: 3,
      nuits: 2,
      etat: "DEMANDEE",
      suite: {
        numero: "07 07 48 21 30",
        paiements: [
          paiement(30_000, "DECLARE", 3),
          paiement(15_000, "REJETE", 22, {
            operateur: "ORANGE",
            libelle: "Orange Money",
            vers: "07 55 66 33 01",
            reference: null,
            motif: "transaction non retrouvée",
          }),
        ],
      },
    },
    {
      etablissement: "HTL-03",
      type: 1,
      arrivee: 12,
      nuits: 3,
      etat: "CONFIRMEE",
      suite: { numero: "0707482130", paiements: [paiement(157_500, "VALIDE", 50)] },
    },
    {
      etablissement: "HTL-07",
      type: 1,
      arrivee: -1,
      nuits: 4,
      etat: "EN_SEJOUR",
      chambre: "12",
      suite: {
        arrivee_effective: il_y_a(26),
        verifie_le: il_y_a(26),
        numero: "0707482130",
        paiements: [paiement(182_000, "VALIDE", 60)],
        reclamations: [
          reclamation(
            "EN_COURS",
            "Climatisation en panne",
            "Elle souffle de l’air chaud depuis hier soir.",
            "Le technicien passe à 14 h.",
          ),
          reclamation("EN_ATTENTE", "", "Une ampoule grillée dans l’entrée."),
        ],
        restauration: [
          commande("CHAMBRE", "12", "SERVIE", [
            { quantite: 2, nom: "Poisson grillé", prix: 6500 },
            { quantite: 1, nom: "Attiéké", prix: 1500 },
          ]),
          commande("TABLE", "4", "PAYEE", [{ quantite: 2, nom: "Jus d’orange", prix: 2000 }]),
        ],
      },
    },
    { etablissement: "HTL-04", type: 0, arrivee: 20, nuits: 1, etat: "DEMANDEE" },
    {
      etablissement: "HTL-05",
      type: 1,
      arrivee: 8,
      nuits: 2,
      etat: "CONFIRMEE",
      chambre: "3",
      suite: {
        numero: "0707482130",
        paiements: [paiement(20_000, "VALIDE", 70)],
        demande: demande("EN_ATTENTE", 20_000),
      },
    },
    {
      etablissement: "HTL-08",
      type: 0,
      arrivee: 15,
      nuits: 2,
      etat: "CONFIRMEE",
      suite: {
        numero: "0707482130",
        paiements: [paiement(32_000, "VALIDE", 90)],
        demande: demande("REFUSEE", 32_000, {
          motif_refus: "tarif non remboursable",
          traitee_le: il_y_a(6),
        }),
      },
    },
    {
      etablissement: "HTL-06",
      type: 1,
      arrivee: 25,
      nuits: 1,
      etat: "CONFIRMEE",
      suite: {
        numero: "0707482130",
        paiements: [paiement(40_000, "VALIDE", 90)],
        demande: demande("RETIREE", 40_000),
      },
    },
    {
      etablissement: "HTL-12",
      type: 1,
      arrivee: -3,
      nuits: 2,
      etat: "TERMINEE",
      chambre: "204",
      suite: {
        ...termine(14),
        numero: "0707482130",
        paiements: [paiement(195_000, "VALIDE", 90)],
        reclamations: [
          reclamation(
            "RESOLUE",
            "Serviettes manquantes",
            "Une seule serviette pour deux.",
            "Deux serviettes ont été portées dans la chambre.",
          ),
          reclamation("FERMEE", "Bruit la nuit", "Un groupe électrogène sous la fenêtre."),
        ],
      },
    },
    {
      etablissement: "HTL-14",
      type: 0,
      arrivee: -33,
      nuits: 3,
      etat: "TERMINEE",
      chambre: "8",
      suite: { ...termine(30 * 24), paiements: [paiement(144_000, "VALIDE", 900)] },
    },
    {
      etablissement: "HTL-18",
      type: 1,
      arrivee: -60,
      nuits: 2,
      etat: "TERMINEE",
      chambre: "21",
      suite: {
        ...termine(58 * 24),
        paiements: [paiement(99_000, "VALIDE", 1500)],
        evaluation: { notes: { proprete: 5, lit: 4 }, commentaire: null },
      },
    },
    { etablissement: "HTL-11", type: 0, arrivee: -10, nuits: 1, etat: "PASSEE" },
    {
      etablissement: "HTL-19",
      type: 0,
      arrivee: 5,
      nuits: 2,
      etat: "ANNULEE",
      motif: "Annulée par le client : Changement de dates",
    },
    {
      etablissement: "HTL-13",
      type: 0,
      arrivee: 6,
      nuits: 2,
      etat: "ANNULEE",
      motif: "Annulation demandée : Voyage annulé",
      suite: {
        numero: "0707482130",
        paiements: [paiement(60_000, "VALIDE", 100)],
        demande: demande("ANNULEE", 60_000, acceptee(60_000)),
      },
    },
    {
      etablissement: "HTL-16",
      type: 0,
      arrivee: -20,
      nuits: 2,
      etat: "ANNULEE",
      motif: "Annulation demandée : Raison de santé",
      suite: {
        numero: "0707482130",
        paiements: [paiement(52_000, "VALIDE", 700)],
        demande: demande("REMBOURSEE", 52_000, {
          ...acceptee(52_000),
          montant_rembourse: 46_800,
          mode_remboursement: "Wave",
          reference_remboursement: "R480112",
          rembourse_le: il_y_a(600),
        }),
      },
    },
    {
      etablissement: "HTL-15",
      type: 0,
      arrivee: 30,
      nuits: 5,
      etat: "ANNULEE",
      motif: "Complet à ces dates",
    },
  ];

  SEJOURS.forEach((sejour, rang) => {
    const fiche = monde.etablissements.get(sejour.etablissement);
    const type = fiche?.types_chambre?.[sejour.type];
    if (!fiche?.nom || !type?.tarifs.nuit)
      throw new Error(`Séjour semé sans chambre : ${sejour.etablissement}`);
    const reference = `K26-7QXB-M${String(1042 + rang).padStart(9, "0")}`;
    const reservation: Reservation = {
      reference,
      qr: `QUORVEL|RESERVATION|REF:${reference}|HOTEL:${fiche.code}`,
      compte: voyageur,
      etablissement: { code: fiche.code, nom: fiche.nom },
      type_chambre: type.nom,
      arrivee: jour(sejour.arrivee),
      depart: jour(sejour.arrivee + sejour.nuits),
      nuits: sejour.nuits,
      personnes: 1,
      tarif_nuit: type.tarifs.nuit,
      total: type.tarifs.nuit * sejour.nuits,
      etat: sejour.etat,
      chambre: sejour.chambre ?? null,
      motif: sejour.motif ?? null,
      cree_le: il_y_a(48 + 24 * Math.max(0, -sejour.arrivee) + rang),
      suite: { ...nouvelleSuite(), ...sejour.suite },
    };
    monde.reservations.set(reference, reservation);
  });
}
