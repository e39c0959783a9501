import { somme } from "../../../commun/argent.ts";
import { jourIso, minuit, nuits } from "../../../commun/dates.ts";
import type { Catalogue } from "../../../commun/espaces/catalogue.ts";
import { compte } from "../../../commun/typographie.ts";
import type { DonneesClient, FideliteClient, ReservationClient } from "../demo-client/publie.ts";
import { ajouterMois, dateHeure, moisCle } from "./formats.ts";
import type {
  Comptage,
  DonneesCalculees,
  EvenementClient,
  MoisReservations,
  ReservationCalculee,
  SituationFidelite,
  SyntheseClient,
  Trimestre,
} from "./publie.ts";
import { PERIODE_INITIALE, PERIODES, STATUTS_A_VENIR } from "./vocabulaire.ts";

const HEURE = /^\d{2}:\d{2}$/;

const echec = (message: string): Error => new Error(`Tableau client : ${message}`);

const paye = ({ montant = 0 }: ReservationClient): number => montant;

const moyenne = (total: number, nombre: number): number | null => (nombre ? total / nombre : null);

const arrondi = (valeur: number | null): number | null => (valeur === null ? null : Math.round(valeur));

/** Sorts the latest first. ISO dates can be compared as texts. */
const plusRecent =
  (champ: "arrivee" | "depart") =>
  (a: ReservationClient, b: ReservationClient): number =>
    b[champ].localeCompare(a[champ]);

function verifierChambre({ ref, statut, hotel, chambre, numeroChambre }: ReservationClient): void {
  if (!numeroChambre) return;
  if (statut !== "Séjour terminé" && statut !== "Séjour en cours") {
    throw echec(`chambre occupée sur un séjour non commencé ${ref}`);
  }
  const plan = hotel === "demo" ? window.QUORVEL_RECEPTION : undefined;
  if (plan && !plan.chambres.some(({ numero, type }) => numero === numeroChambre && type === chambre)) {
    throw echec(`chambre ${numeroChambre} absente du plan ou d’un autre type ${ref}`);
  }
}

function enrichir(C: DonneesClient, reservation: ReservationClient): ReservationCalculee {
  const { arrivee, depart } = reservation;
  const hotel = C.hotels.find(({ id }) => id === reservation.hotel);
  if (!hotel) throw echec(`hôtel inconnu ${reservation.hotel}`);
  const { id, nom, heureArrivee, heureDepart } = hotel;
  if (!heureArrivee || !heureDepart || !HEURE.test(heureArrivee) || !HEURE.test(heureDepart)) {
    throw echec(`heures d’arrivée et de départ absentes ${id}`);
  }
  return {
    ...reservation,
    nuits: nuits(arrivee, depart),
    hotelNom: nom,
    arriveeLe: dateHeure(arrivee, heureArrivee),
    departLe: dateHeure(depart, heureDepart),
  };
}

/** Groups the bookings by the value of a field, largest group first. */
function compter<Champ extends "statut" | "chambre" | "hotelNom">(
  liste: readonly ReservationCalculee[],
  champ: Champ,
  mesure: (reservation: ReservationCalculee) => number = () => 1,
): Comptage<ReservationCalculee[Champ]>[] {
  const groupes = new Map<ReservationCalculee[Champ], number>();
  for (const un of liste) groupes.set(un[champ], (groupes.get(un[champ]) ?? 0) + mesure(un));
  return [...groupes]
    .map(([libelle, valeur]) => ({ libelle, valeur }))
    .sort((a, b) => b.valeur - a.valeur || (a.libelle < b.libelle ? -1 : 1));
}

const moisSuivant = (cle: string): string => moisCle(jourIso(ajouterMois(minuit(`${cle}-01`), 1)));

/** Months that charts show at most, before and after today. A date further away is a typing error. */
const HORIZON = 10 * 12;

/** Number of bookings in each month from `premier` to `dernier`, months without any included. */
function axe(premier: string, dernier: string, liste: readonly ReservationCalculee[]): MoisReservations[] {
  const axe: MoisReservations[] = [];
  for (let mois = premier; mois <= dernier; mois = moisSuivant(mois)) {
    axe.push({ mois, nombre: liste.filter(({ arrivee }) => moisCle(arrivee) === mois).length });
  }
  return axe;
}

function parTrimestre(terminees: readonly ReservationCalculee[]): Trimestre[] {
  const trimestres = new Map<string, Trimestre>();
  for (const sejour of terminees) {
    const arrivee = minuit(sejour.arrivee);
    const rang = Math.floor(arrivee.getMonth() / 3);
    const cle = `T${rang + 1} ${arrivee.getFullYear()}`;
    const montant = (trimestres.get(cle)?.montant ?? 0) + paye(sejour);
    trimestres.set(cle, { cle, ordre: arrivee.getFullYear() * 10 + rang, montant });
  }
  return [...trimestres.values()].sort((a, b) => a.ordre - b.ordre);
}

function situer(
  { pointsParFcfa, pointsUtilises, paliers }: FideliteClient,
  terminees: readonly ReservationCalculee[],
): SituationFidelite {
  const acquis = somme(terminees, (sejour) => Math.floor(paye(sejour) / pointsParFcfa));
  const solde = acquis - pointsUtilises;
  // A negative balance stays at the first tier.
  const rang = Math.max(0, paliers.filter(({ seuil }) => seuil <= solde).length - 1);
  const palier = paliers[rang];
  if (!palier) throw echec("palier de fidélité introuvable");
  const suivant = paliers[rang + 1] ?? null;
  return {
    acquis,
    utilises: pointsUtilises,
    solde,
    palier,
    suivant,
    restant: suivant && suivant.seuil - solde,
    progression: suivant
      ? Math.max(0, Math.round(((solde - palier.seuil) * 100) / (suivant.seuil - palier.seuil)))
      : 100,
  };
}

function evenements(resa: ReservationCalculee): EvenementClient[] {
  const { ref, reserveLe, annuleLe, depart, hotelNom, chambre } = resa;
  const liste: EvenementClient[] = [
    {
      date: reserveLe,
      texte: `Réservation ${ref} enregistrée`,
      meta: `${hotelNom} · ${chambre}`,
      etat: "info",
      icone: "liste",
    },
  ];
  if (annuleLe) {
    const texte = `Réservation ${ref} annulée`;
    liste.push({ date: annuleLe, texte, meta: hotelNom, etat: "erreur", icone: "absent" });
  }
  if (resa.statut === "Séjour terminé") {
    const meta = `${hotelNom} · ${compte(resa.nuits, "nuit")}`;
    liste.push({ date: depart, texte: `Séjour ${ref} terminé`, meta, etat: "succes", icone: "depart" });
  }
  return liste;
}

/** Checks the traveller's data and completes each booking. Throws if something is missing or wrong. */
export function preparer(C: DonneesClient): DonneesCalculees {
  for (const reservation of C.reservations) verifierChambre(reservation);
  return { ...C, reservations: C.reservations.map((reservation) => enrichir(C, reservation)) };
}

/** Calculates every figure of "Mon espace" anew. `C` isn't changed. */
export const calculer = (C: DonneesClient, _: Catalogue, idPeriode: string): SyntheseClient =>
  synthetiser(preparer(C), idPeriode);

export function synthetiser(C: DonneesCalculees, idPeriode: string): SyntheseClient {
  const periode = PERIODES.find(({ id }) => id === idPeriode) ?? PERIODE_INITIALE;
  const reference = C.dateReference;
  const debut = periode.mois ? jourIso(ajouterMois(minuit(reference), -periode.mois)) : null;

  const toutes = C.reservations;
  const liste = debut ? toutes.filter(({ arrivee }) => arrivee > debut && arrivee <= reference) : [...toutes];
  const terminees = liste.filter(({ statut }) => statut === "Séjour terminé");
  const annulees = liste.filter(({ statut }) => statut === "Annulée").length;
  const nuitees = somme(terminees, (sejour) => sejour.nuits);
  const depenses = somme(terminees, paye);
  const duree = moyenne(nuitees * 10, terminees.length);

  const termineesTout = toutes.filter(({ statut }) => statut === "Séjour terminé").sort(plusRecent("depart"));
  const jourA = (mois: number) => jourIso(ajouterMois(minuit(reference), mois));
  const arrivees = toutes
    .map(({ arrivee }) => arrivee)
    .filter((arrivee) => arrivee > jourA(-HORIZON) && arrivee < jourA(HORIZON))
    .sort();
  const [dernier] = termineesTout;

  return {
    periode,
    debut,
    reference,
    reservations: liste.length,
    terminees: terminees.length,
    annulees,
    tauxAnnulation: arrondi(moyenne(annulees * 100, liste.length)),
    nuits: nuitees,
    dureeMoyenne: duree === null ? null : Math.round(duree) / 10,
    hotelsFrequentes: new Set(terminees.map(({ hotel }) => hotel)).size,
    depenses,
    moyenneSejour: arrondi(moyenne(depenses, terminees.length)),
    parMois: debut
      ? axe(moisSuivant(moisCle(debut)), moisCle(reference), liste)
      : axe(moisCle(arrivees[0] ?? reference), moisCle(arrivees.at(-1) ?? reference), liste),
    parStatut: compter(liste, "statut"),
    trimestres: parTrimestre(terminees),
    nuitsParChambre: compter(terminees, "chambre", (sejour) => sejour.nuits),
    sejoursParHotel: compter(terminees, "hotelNom"),
    historique: liste.sort(plusRecent("arrivee")),
    aVenir: toutes
      .filter(({ statut, attendue }) => attendue || STATUTS_A_VENIR.includes(statut))
      .sort((a, b) => plusRecent("arrivee")(b, a)),
    termineesTout,
    totalReservations: toutes.length,
    toutes,
    derniereVisite: dernier?.depart ?? null,
    dernierHotel: dernier?.hotelNom ?? null,
    derniereReservation: toutes
      .map(({ reserveLe }) => reserveLe)
      .sort()
      .at(-1),
    fidelite: situer(C.fidelite, termineesTout),
    evenements: toutes
      .flatMap(evenements)
      .filter(({ date }) => date <= reference)
      .sort((a, b) => b.date.localeCompare(a.date))
      .slice(0, 5),
    hotelPrefere: compter(termineesTout, "hotelNom")[0]?.libelle ?? null,
  };
}
