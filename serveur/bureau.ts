import { randomInt } from "node:crypto";
import type { CommandePassee } from "./commandes.ts";
import type { Monde } from "./monde.ts";
import { heure, type Reservation } from "./reservations.ts";
import { soldes } from "./sejours/caisse.ts";
import type { Paiement, Reclamation } from "./sejours/suite.ts";

/** This file does the work of the hotel's staff. Tests call its functions; with `npm start`, `ouvrirBureau` does. */

const chambreLibre = (): string => String(100 * randomInt(1, 4) + randomInt(1, 15));

export function confirmer(reservation: Reservation, chambre: string | null = null): void {
  reservation.etat = "CONFIRMEE";
  reservation.chambre = chambre;
}

export function rejeter(reservation: Reservation, motif: string | null): void {
  reservation.etat = "ANNULEE";
  reservation.chambre = null;
  reservation.motif = motif;
}

/** Sends the traveller a code, which they read aloud to the cashier. */
export function emettreCode(monde: Monde, reservation: Reservation, maintenant: Date, secondes = 60): void {
  monde.codes.push({
    id: `COD-${monde.codes.length + 1}`,
    compte: reservation.compte,
    code: String(randomInt(10_000)).padStart(4, "0"),
    etablissement: reservation.etablissement.nom,
    reference: reservation.reference,
    expire: maintenant.getTime() + secondes * 1000,
  });
}

/** Validates a payment that the cash desk has found on its account. */
function validerPaiement(reservation: Reservation, paiement: Paiement, maintenant: Date): void {
  paiement.statut = "VALIDE";
  reservation.suite.verifie_le ??= heure(maintenant);
}

export function refuserPaiement(paiement: Paiement, motif: string): void {
  paiement.statut = "REJETE";
  paiement.motif = motif;
}

function accepterAnnulation(reservation: Reservation, maintenant: Date): void {
  const { demande } = reservation.suite;
  if (!demande) return;
  Object.assign(demande, {
    statut: "ANNULEE",
    montant_paye_verifie: demande.montant_paye,
    frais_retenus: demande.frais,
    annulee_le: heure(maintenant),
  });
  reservation.etat = "ANNULEE";
  reservation.chambre = null;
  reservation.motif = `Annulation demandée : ${demande.motif}`;
}

function rembourser({ suite }: Reservation, maintenant: Date): void {
  const { demande } = suite;
  if (!demande) return;
  Object.assign(demande, {
    statut: "REMBOURSEE",
    montant_rembourse: Math.max(0, (demande.montant_paye_verifie ?? 0) - (demande.frais_retenus ?? 0)),
    mode_remboursement: "Mobile Money",
    reference_remboursement: `R${randomInt(100_000, 1_000_000)}`,
    rembourse_le: heure(maintenant),
  });
}

function repondre(reclamation: Reclamation, statut: Reclamation["statut"], reponse: string): void {
  reclamation.statut = statut;
  reclamation.reponse = reponse;
}

/** A task that waits for the staff. `cle` identifies it, so that it is done only once. */
interface Travail {
  cle: string;
  /** Seconds before the staff does it. */
  delai: number;
  faire: (maintenant: Date) => void;
}

function travauxPaiement(monde: Monde, reservation: Reservation, paiement: Paiement): Travail[] {
  const dejaVu = Array.from(monde.reservations.values()).some(({ suite }) =>
    suite.paiements.some(
      (autre) => autre !== paiement && paiement.reference && autre.reference === paiement.reference,
    ),
  );
  return [
    {
      cle: `code ${paiement.id}`,
      delai: 8,
      faire: (maintenant) => emettreCode(monde, reservation, maintenant),
    },
    {
      cle: `paiement ${paiement.id}`,
      delai: 30,
      faire: (maintenant) =>
        dejaVu
          ? refuserPaiement(paiement, "référence déjà utilisée")
          : validerPaiement(reservation, paiement, maintenant),
    },
  ];
}

function travauxSejour(monde: Monde, reservation: Reservation): Travail[] {
  const { reference, etat, chambre, suite } = reservation;
  const { paye_valide: paye } = soldes(reservation);
  const travaux = suite.paiements
    .filter(({ statut }) => statut === "DECLARE")
    .flatMap((paiement) => travauxPaiement(monde, reservation, paiement));
  if (etat === "DEMANDEE") {
    // The hotel confirms a paid request sooner.
    travaux.push({
      cle: `confirmation ${reference} ${paye}`,
      delai: paye > 0 ? 15 : 90,
      faire: () => confirmer(reservation),
    });
  }
  if (etat === "CONFIRMEE" && !chambre) {
    travaux.push({
      cle: `chambre ${reference}`,
      delai: 20,
      faire: () => {
        reservation.chambre = chambreLibre();
      },
    });
  }
  const { demande } = suite;
  if (demande?.statut === "EN_ATTENTE") {
    travaux.push({
      cle: `annulation ${reference} ${demande.demande_le}`,
      delai: 40,
      faire: (maintenant) => accepterAnnulation(reservation, maintenant),
    });
  }
  if (demande?.statut === "ANNULEE") {
    travaux.push({
      cle: `remboursement ${reference}`,
      delai: 30,
      faire: (maintenant) => rembourser(reservation, maintenant),
    });
  }
  for (const reclamation of suite.reclamations) {
    if (reclamation.statut !== "EN_ATTENTE") continue;
    travaux.push({
      cle: `réclamation ${reclamation.reference}`,
      delai: 30,
      faire: () =>
        repondre(reclamation, "EN_COURS", "Merci de nous l’avoir signalé : une équipe s’en occupe."),
    });
  }
  return travaux;
}

/** For each status of an order, the next status and the seconds until then. */
const CUISINE = new Map<string, [statut: string, delai: number]>([
  ["ENREGISTREE", ["ENVOYEE_CUISINE", 5]],
  ["ENVOYEE_CUISINE", ["EN_PREPARATION", 15]],
  ["EN_ATTENTE", ["EN_PREPARATION", 15]],
  ["EN_PREPARATION", ["PRETE", 40]],
  ["CONTROLE_QUALITE", ["PRETE", 10]],
  ["PRETE", ["SERVIE", 20]],
  ["SERVIE", ["PAYEE", 120]],
]);

function travauxCuisine({ commande }: CommandePassee): Travail[] {
  const suite = CUISINE.get(commande.statut);
  if (!suite) return [];
  const [statut, delai] = suite;
  const faire = () => {
    commande.statut = statut;
  };
  return [{ cle: `cuisine ${commande.reference} ${statut}`, delai, faire }];
}

/** Functions that list the tasks waiting for the staff: stays, then the kitchen. */
const SERVICES: ((monde: Monde) => Travail[])[] = [
  (monde) =>
    Array.from(monde.reservations.values()).flatMap((reservation) => travauxSejour(monde, reservation)),
  (monde) => monde.commandes.flatMap(travauxCuisine),
];

/**
 * Does each new task of the staff after its delay. Returns a function that stops it.
 * Tasks that wait at the start are never done, so that every state of the seed can be seen.
 */
export function ouvrirBureau(monde: () => Monde): () => void {
  const attendus = (): Travail[] => SERVICES.flatMap((service) => service(monde()));
  const laisses = new Set(attendus().map(({ cle }) => cle));
  const recus = new Map<string, number>();
  const tour = setInterval(() => {
    const maintenant = new Date();
    for (const { cle, delai, faire } of attendus()) {
      if (laisses.has(cle)) continue;
      const recu = recus.get(cle) ?? maintenant.getTime();
      recus.set(cle, recu);
      if (maintenant.getTime() - recu < delai * 1000) continue;
      laisses.add(cle);
      faire(maintenant);
    }
  }, 1000);
  return () => clearInterval(tour);
}
