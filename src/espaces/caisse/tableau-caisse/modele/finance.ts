import { somme } from "../../../../commun/argent.ts";
import { jourDecale, jourIso, nomMois } from "../../../../commun/dates.ts";
import type { EtatWidget } from "../../../../commun/espaces/composants.ts";
import { majuscule, milliers } from "../../../../commun/typographie.ts";
import type { DonneesCaisse } from "../../demo-caisse/publie.ts";
import { decaissements, entreesFonds, listeCaisses } from "./caisses.ts";
import { dateCourte } from "./dates.ts";
import { adressePage } from "./vocabulaire.ts";

/** This file calculates the hotel's finances, from the registers' turnover and the money received and paid out. */

export interface JourneeFinance {
  date: number;
  /** Turnover minus discounts, by activity. */
  heberg: number;
  resto: number;
  boutique: number;
  /** Funds received (`fond`) and money paid out (`dep`), for the hotel (H) and the restaurant (R). */
  fondH: number;
  fondR: number;
  depH: number;
  depR: number;
  depot: number;
  decais: number;
  marge: number;
  mHeberg: number;
  mResto: number;
  mBoutique: number;
  /** Balances added up since the first day in the records. */
  solde: number;
  soldeHeberg: number;
  soldeResto: number;
  soldeBoutique: number;
}

const duRestaurant = ({ op }: { op: { caisse?: string } }): boolean => op.caisse === "BANQUE RESTAURANT";

/** Every day on which a register was opened, latest first. */
export function journeesFinance(C: DonneesCaisse): JourneeFinance[] {
  const caisses = listeCaisses(C);
  const entrees = entreesFonds(C);
  const sorties = decaissements(C);
  const jours = [...new Set(caisses.map(({ date }) => date))].sort((a, b) => a - b);
  let solde = 0;
  let soldeHeberg = 0;
  let soldeResto = 0;
  let soldeBoutique = 0;
  return jours
    .map((date) => {
      const siennes = caisses.filter((caisse) => caisse.date === date);
      const duJour = (operation: { date: number }) => operation.date === date;
      const [entreesR, entreesH] = separer(entrees.filter(duJour));
      const [sortiesR, sortiesH] = separer(sorties.filter(duJour));
      const heberg = somme(siennes, ({ ca }) => ca.hebergement.brut - ca.hebergement.remise);
      const resto = somme(siennes, ({ ca }) => ca.restaurant.brut - ca.restaurant.remise);
      const boutique = somme(siennes, ({ ca }) => ca.boutique.brut - ca.boutique.remise);
      const mHeberg = heberg + entreesH - sortiesH;
      const mResto = resto + entreesR - sortiesR;
      const marge = mHeberg + mResto + boutique;
      solde += marge;
      soldeHeberg += mHeberg;
      soldeResto += mResto;
      soldeBoutique += boutique;
      return {
        date,
        heberg,
        resto,
        boutique,
        fondH: entreesH,
        fondR: entreesR,
        depH: sortiesH,
        depR: sortiesR,
        depot: entreesH + entreesR,
        decais: sortiesH + sortiesR,
        marge,
        mHeberg,
        mResto,
        mBoutique: boutique,
        solde,
        soldeHeberg,
        soldeResto,
        soldeBoutique,
      };
    })
    .reverse();
}

/** Returns the restaurant's total, then the hotel's. */
function separer(operations: readonly { op: { montant: number; caisse?: string } }[]): [number, number] {
  const montant = ({ op }: { op: { montant: number } }) => op.montant;
  const restaurant = somme(operations.filter(duRestaurant), montant);
  return [restaurant, somme(operations, montant) - restaurant];
}

interface StatsDecaissement {
  encours: number;
  max: number;
  min: number;
  moyenne: number;
  journees: JourneeFinance[];
}

export function statsDecaissement(C: DonneesCaisse): StatsDecaissement {
  const journees = journeesFinance(C);
  const montants = journees.map(({ decais }) => decais);
  return {
    encours: journees.find(({ date }) => date === (C.journee.date ?? 0))?.decais ?? 0,
    max: montants.length > 0 ? Math.max(...montants) : 0,
    min: montants.length > 0 ? Math.min(...montants) : 0,
    moyenne: Math.round(moyenneDe(journees, ({ decais }) => decais)),
    journees,
  };
}

const moyenneDe = <T>(liste: readonly T[], champ: (un: T) => number): number =>
  liste.length > 0 ? somme(liste, champ) / liste.length : 0;

interface OperationRecente {
  date: number;
  heure: string;
  /** Negative for money paid out. */
  montant: number;
  libelle: string;
  type: "Décaissement" | "Encaissement" | "Recette";
  ref: string;
  lien?: string;
}

/** Latest operations first. The takings of a day are dated at midnight, when the next day begins. */
export function operationsRecentes(C: DonneesCaisse, nombre?: number): OperationRecente[] {
  const sorties = decaissements(C).map(
    ({ op, date }): OperationRecente => ({
      date,
      heure: op.heure,
      montant: -op.montant,
      libelle: op.libelle,
      type: "Décaissement",
      ref: op.ref,
      lien: adressePage("decaissements", op.ref),
    }),
  );
  const entrees = entreesFonds(C).map(
    ({ op, date }): OperationRecente => ({
      date,
      heure: op.heure,
      montant: op.montant,
      libelle: op.provenance,
      type: "Encaissement",
      ref: op.ref,
      lien: adressePage("entrees", op.ref),
    }),
  );
  const recettes = journeesFinance(C)
    .filter(({ date }) => date < (C.journee.date ?? 0))
    .flatMap(({ date, heberg, resto }) => {
      const recette = (activite: string, montant: number, prefixe: string): OperationRecente => ({
        date: date + 1,
        heure: "00:00",
        montant,
        libelle: `Recette ${activite} du ${dateCourte(date)}`,
        type: "Recette",
        ref: prefixe + date,
      });
      return [recette("hébergement", heberg, "REC-H"), recette("restauration", resto, "REC-R")];
    });
  return [...sorties, ...entrees, ...recettes]
    .sort((a, b) => b.date - a.date || (a.heure < b.heure ? 1 : a.heure > b.heure ? -1 : 0))
    .slice(0, nombre || 8);
}

interface RecapMois {
  /** "2026-06" */
  cle: string;
  mois: string;
  annee: number;
  decais: number;
  /** Total of the shop's sales and the restaurant's orders. */
  montantPaniers: number;
  nbPaniers: number;
  panierMoyen: number;
}

/** The latest month first. */
export function recapMensuel(C: DonneesCaisse): RecapMois[] {
  const mois = new Map<string, RecapMois>();
  for (const { date, ca } of listeCaisses(C)) {
    const jour = jourDecale(date);
    const annee = jour.getFullYear();
    const cle = jourIso(jour).slice(0, 7);
    const recap = mois.get(cle) ?? {
      cle,
      mois: majuscule(nomMois(jour)),
      annee,
      decais: 0,
      montantPaniers: 0,
      nbPaniers: 0,
      panierMoyen: 0,
    };
    recap.decais += ca.depenses;
    recap.montantPaniers += ca.boutique.brut + ca.restaurant.brut;
    recap.nbPaniers += ca.boutique.nb + ca.restaurant.nb;
    recap.panierMoyen = recap.nbPaniers > 0 ? Math.round(recap.montantPaniers / recap.nbPaniers) : 0;
    mois.set(cle, recap);
  }
  return [...mois.values()].sort((a, b) => (a.cle < b.cle ? 1 : -1));
}

type Recommandation = readonly [ton: EtatWidget, titre: string, texte: string];

export interface AnalyseFinanciere {
  /** Forecasts for the next day: accommodation, restaurant, money paid out and margin. */
  predH: number;
  predR: number;
  predD: number;
  predMg: number;
  /** Change of the takings, in percent. null: no earlier takings to compare with. */
  tendance: number | null;
  tauxDecais: number;
  tauxHeberg: number;
  recos: Recommandation[];
}

const pourcent = (part: number, total: number, sinon: number): number =>
  total === 0 ? sinon : uneDecimale((part / total) * 100);
const uneDecimale = (nombre: number): number => Math.round(nombre * 10) / 10;

function surTendance(tendance: number | null): Recommandation {
  if (tendance === null) {
    return [
      "info",
      "Tendance non calculable",
      "Moins de 6 journées de démonstration : comparaison des 5 dernières journées aux 5 précédentes impossible.",
    ];
  }
  if (tendance >= 5) {
    return [
      "succes",
      `Recettes en progression (+${tendance} %)`,
      "Les 5 derniers jours affichent une hausse significative.",
    ];
  }
  if (tendance <= -10) {
    return [
      "erreur",
      `Baisse des recettes (${-tendance} %)`,
      "Recul notable : analyser le taux d’occupation et l’activité restauration.",
    ];
  }
  return [
    "info",
    `Recettes stables (${tendance >= 0 ? "+" : ""}${tendance} %)`,
    "Activité régulière, sans écart significatif.",
  ];
}

function surDecaissements(taux: number): Recommandation {
  if (taux > 40) {
    return [
      "erreur",
      `Décaissements critiques (${taux} %)`,
      "Dépenses trop élevées : réviser les postes non essentiels.",
    ];
  }
  return taux > 25
    ? ["avert", `Décaissements à surveiller (${taux} %)`, "Taux au-dessus de la zone de confort (25 %)."]
    : ["succes", `Décaissements maîtrisés (${taux} %)`, "Taux bien en dessous du seuil d’alerte de 25 %."];
}

function surActivites(taux: number): Recommandation {
  if (taux < 35) return ["avert", `Hébergement sous-performant (${taux} %)`, "La restauration domine."];
  return taux > 75
    ? ["info", `Restauration à développer (${uneDecimale(100 - taux)} %)`, "L’hébergement est dominant."]
    : ["succes", "Équilibre hébergement / restauration", `${taux} % hébergement.`];
}

export function analyseFinanciere(C: DonneesCaisse): AnalyseFinanciere {
  const journees = journeesFinance(C);
  const dernieres = journees.slice(0, 5);
  const precedentes = journees.slice(5, 10);
  const ventes = ({ heberg, resto }: JourneeFinance) => heberg + resto;
  const predH = moyenneDe(dernieres, ({ heberg }) => heberg);
  const predR = moyenneDe(dernieres, ({ resto }) => resto);
  const predD = moyenneDe(dernieres, ({ decais }) => decais);
  const marge = predH + predR - predD;
  const avant = moyenneDe(precedentes, ventes);
  const tendance = avant > 0 ? uneDecimale(((moyenneDe(dernieres, ventes) - avant) / avant) * 100) : null;
  const hebergement = somme(journees, ({ heberg }) => heberg);
  const recettes = somme(journees, ventes);
  const tauxDecais = pourcent(
    somme(journees, ({ decais }) => decais),
    recettes + somme(journees, ({ depot }) => depot),
    0,
  );
  const tauxHeberg = pourcent(hebergement, recettes, 50);
  return {
    predH: Math.round(predH),
    predR: Math.round(predR),
    predD: Math.round(predD),
    predMg: Math.round(marge),
    tendance,
    tauxDecais,
    tauxHeberg,
    recos: [
      surTendance(tendance),
      surDecaissements(tauxDecais),
      surActivites(tauxHeberg),
      [
        marge >= 0 ? "succes" : "erreur",
        `Prévision J+1 : marge ${marge >= 0 ? "positive" : "négative"} estimée`,
        `Marge prévisionnelle ~${milliers(marge)} FCFA.`,
      ],
    ],
  };
}
