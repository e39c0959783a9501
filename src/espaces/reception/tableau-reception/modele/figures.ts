import type { EtatChambre } from "../../../../commun/espaces/chambres.ts";
import {
  aPayer,
  chambreReservee,
  estArrivee,
  RESERVATION_ACTIVE,
  STATUTS_RESERVATION,
  type StatutReservation,
} from "../../../../commun/espaces/reservations.ts";
import type { NomIcone } from "../../../../commun/icones-metier.ts";
import { ordreTexte } from "../../../../commun/typographie.ts";
import type { Chambre, PlanHotel, Reservation, Sejour } from "../../demo-reception/publie.ts";
import { verifierReservations } from "./verifier.ts";
import { ETATS } from "./vocabulaire.ts";

type ParEtat = Record<EtatChambre, number>;

export interface JourHistorique {
  /** In days from today, like every day in this file. */
  jour: number;
  /** Number of stays that include the night after this day. */
  occupees: number;
  taux: number;
  arrivees: number;
  departs: number;
}

interface EvenementReception {
  jour: number;
  /** Sort key within a day. */
  ordre: number;
  texte: string;
  meta: string;
  icone: NomIcone;
  etat: "erreur" | "info" | "succes" | "";
}

/** A guest who has arrived: the stay, or the booking while no room is given. */
type Entree = Sejour | Reservation;

/** All figures of the reception. The stays, bookings and rooms listed are the plan's own objects, not copies. */
export interface SyntheseReception {
  total: number;
  parEtat: ParEtat;
  /** Occupancy in whole percent. */
  taux: number;
  /** Guests who have arrived today, with or without a room. */
  arriveesEnregistrees: Entree[];
  arriveesAttendues: Reservation[];
  sansChambre: Reservation[];
  arriveesJour: number;
  departsJour: Sejour[];
  /** Guests who should have left by now, and still have their room. */
  departsATraiter: Sejour[];
  departsDemain: Sejour[];
  aVenir: Reservation[];
  /** Unpaid, and arriving within two days. */
  aSurveiller: Reservation[];
  parStatut: { libelle: StatutReservation; valeur: number }[];
  nbReservations: number;
  /** Oldest day first. */
  historique: JourHistorique[];
  disponibilite: { type: string; disponibles: number; total: number }[];
  parEtage: ({ etage: number; total: number } & ParEtat)[];
  /** Latest day first; within a day, by `ordre`. */
  evenements: EvenementReception[];
  horsService: Chambre[];
  entretien: Chambre[];
}

const pourcent = (part: number, total: number): number => (total ? Math.round((part * 100) / total) : 0);

const compterEtats = (chambres: readonly Chambre[]): ParEtat => {
  const comptes: ParEtat = { occupee: 0, entretien: 0, disponible: 0, "hors-service": 0 };
  for (const { etat } of chambres) comptes[etat]++;
  return comptes;
};

function verifierPlan(plan: PlanHotel | null | undefined): asserts plan is PlanHotel {
  if (!plan?.chambres || !plan.sejours || !plan.reservations) {
    throw new Error("Jeu de données de la réception absent");
  }
  for (const { etat } of plan.chambres) {
    if (!ETATS.some(({ code }) => code === etat)) throw new Error(`État de chambre inconnu : ${etat}`);
  }
  const numeros = new Set(plan.chambres.map(({ numero }) => numero));
  for (const { ref, chambre, arrivee, depart } of plan.sejours) {
    if (!numeros.has(chambre)) throw new Error(`Chambre inconnue dans un séjour : ${chambre}`);
    if (!(depart > arrivee)) throw new Error(`Séjour incohérent : ${ref}`);
  }
  verifierReservations(plan);
}

/** Guests who have arrived. A room may be given in advance: its stay counts only once the guest is there. */
function entrees({ sejours, reservations }: PlanHotel): Entree[] {
  const attendues = new Set(reservations.filter((une) => !estArrivee(une)).map(({ ref }) => ref));
  return [
    ...sejours.filter(({ reservation }) => !reservation || !attendues.has(reservation)),
    ...reservations.filter((une) => estArrivee(une) && !une.attribution),
  ];
}

function evenements(
  { reservations, sejours }: PlanHotel,
  entrees: readonly Entree[],
  recent: (jour: number | undefined) => jour is number,
): EvenementReception[] {
  const liste: EvenementReception[] = [];
  for (const { ref, client, type, creeLe, annuleLe } of reservations) {
    if (recent(annuleLe)) {
      const texte = `Réservation ${ref} annulée`;
      liste.push({ jour: annuleLe, ordre: 0, texte, meta: client, icone: "absent", etat: "erreur" });
    }
    if (recent(creeLe)) {
      const texte = `Réservation ${ref} enregistrée`;
      const meta = `${client} · ${type}`;
      liste.push({ jour: creeLe, ordre: 1, texte, meta, icone: "formulaire", etat: "info" });
    }
  }
  for (const entree of entrees) {
    const { client, arrivee } = entree;
    if (!recent(arrivee)) continue;
    const [lieu, nature] =
      "chambre" in entree ? [`Chambre ${entree.chambre}`, entree.categorie] : [entree.ref, entree.type];
    const texte = `Arrivée enregistrée · ${lieu}`;
    const meta = `${client} · ${nature}`;
    liste.push({ jour: arrivee, ordre: 3, texte, meta, icone: "arrivee", etat: "succes" });
  }
  for (const { client, chambre, depart, aLiberer } of sejours) {
    if (recent(depart) && !aLiberer) {
      const texte = `Départ enregistré · Chambre ${chambre}`;
      liste.push({ jour: depart, ordre: 2, texte, meta: client, icone: "depart", etat: "" });
    }
  }
  return liste.sort((a, b) => b.jour - a.jour || a.ordre - b.ordre || ordreTexte(a.texte, b.texte));
}

/** Calculates the reception's figures. Throws if the plan contradicts itself, rather than give a wrong figure. */
export function calculer(plan?: PlanHotel | null): SyntheseReception {
  verifierPlan(plan);
  const { chambres, sejours, reservations } = plan;
  const total = chambres.length;
  const parEtat = compterEtats(chambres);
  const actives = reservations.filter(({ statut }) => RESERVATION_ACTIVE[statut]);
  const venues = entrees(plan);
  const arriveesEnregistrees = venues.filter(({ arrivee }) => arrivee === 0);
  const duJour = actives.filter(({ arrivee }) => arrivee === 0);
  const arriveesAttendues = duJour.filter((une) => !estArrivee(une));
  const premier = 1 - (plan.joursHistorique || 7);
  return {
    total,
    parEtat,
    taux: pourcent(parEtat.occupee, total),
    arriveesEnregistrees,
    arriveesAttendues,
    sansChambre: duJour.filter((une) => estArrivee(une) && !chambreReservee(plan, une)),
    arriveesJour: arriveesEnregistrees.length + arriveesAttendues.length,
    departsJour: sejours.filter(({ depart }) => depart === 0),
    departsATraiter: sejours.filter(({ depart, aLiberer }) => depart <= 0 && aLiberer),
    departsDemain: sejours
      .filter(({ depart }) => depart === 1)
      .sort((a, b) => Number(a.chambre) - Number(b.chambre)),
    aVenir: actives
      .filter(({ arrivee }) => arrivee > 0)
      .sort((a, b) => a.arrivee - b.arrivee || ordreTexte(a.ref, b.ref)),
    aSurveiller: actives.filter((une) => aPayer(une) && une.arrivee >= 0 && une.arrivee <= 2),
    parStatut: STATUTS_RESERVATION.map((libelle) => ({
      libelle,
      valeur: reservations.filter(({ statut }) => statut === libelle).length,
    })),
    nbReservations: reservations.length,
    historique: Array.from({ length: 1 - premier }, (_, rang) => {
      const jour = premier + rang;
      const occupees = sejours.filter(({ arrivee, depart }) => arrivee <= jour && depart > jour).length;
      return {
        jour,
        occupees,
        taux: pourcent(occupees, total),
        arrivees: venues.filter(({ arrivee }) => arrivee === jour).length,
        departs: sejours.filter(({ depart }) => depart === jour).length,
      };
    }),
    disponibilite: [...new Set(chambres.map(({ type }) => type))].map((type) => {
      const duType = chambres.filter((chambre) => chambre.type === type);
      return { type, disponibles: compterEtats(duType).disponible, total: duType.length };
    }),
    parEtage: [...new Set(chambres.map(({ etage }) => etage))].map((etage) => {
      const deEtage = chambres.filter((chambre) => chambre.etage === etage);
      return { etage, total: deEtage.length, ...compterEtats(deEtage) };
    }),
    evenements: evenements(
      plan,
      venues,
      (jour): jour is number => jour !== undefined && jour >= premier && jour <= 0,
    ),
    horsService: chambres.filter(({ etat }) => etat === "hors-service"),
    entretien: chambres.filter(({ etat }) => etat === "entretien"),
  };
}
