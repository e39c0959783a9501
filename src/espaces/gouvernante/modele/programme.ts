import { jourDecale, minuit } from "../../../commun/dates.ts";
import type { Acteur } from "../../../commun/espaces/droits.ts";
import type { ResultatAction } from "../../../commun/espaces/resultat.ts";
import { possede } from "../../../commun/lecture.ts";
import type { DonneesGouvernante, JourProgramme, ModeProgramme, ProgrammeNettoyage } from "../publie.ts";
import { signer } from "./ecriture.ts";
import { noms } from "./equipe.ts";
import { lundiDe } from "./jours.ts";

/** How the days off are chosen: in rotation or at random. */
export const MODES = { predefini: "Prédéfini", aleatoire: "Aléatoire" } as const;

const estMode = (mode: string): mode is ModeProgramme => possede(MODES, mode);

const MAX_JOURS = 62;
const JOUR = 86_400_000;

interface SaisieProgramme {
  /** ISO calendar dates. */
  debut: string;
  fin: string;
  mode: string;
  /** Seed of the random draw, read in random mode only. */
  graine?: unknown;
}

/** Days from today to an ISO calendar date. null: it isn't a date. */
function decalageDe(iso: string): number | null {
  if (iso.split("-").length !== 3) return null;
  // Rounded: a day lasts 23 or 25 hours when the clock changes.
  const jours = Math.round((minuit(iso).getTime() - jourDecale(0).getTime()) / JOUR);
  return Number.isNaN(jours) ? null : jours;
}

const graineDe = (valeur: unknown): number => Number(valeur) >>> 0 || 1;

/** Returns a function that gives random numbers from 0 to 1. The same seed always gives the same numbers. */
function aleatoire(graine: unknown): () => number {
  let etat = graineDe(graine);
  return () => {
    etat = (Math.imul(etat, 1664525) + 1013904223) >>> 0;
    return etat / 2 ** 32;
  };
}

/** Chooses the maids on duty each day. In rotation, each maid has one day off a week. At random, at least one works. */
export function genererJours(
  G: DonneesGouvernante,
  debut: number,
  fin: number,
  mode: string,
  graine: number | null,
): JourProgramme[] {
  const tirer = aleatoire(graine);
  const equipe = noms(G);
  const auHasard = () => {
    const presentes = equipe.filter(() => tirer() < 0.75);
    const seule = presentes.length === 0 ? Math.floor(tirer() * equipe.length) : null;
    return seule === null ? presentes : equipe.slice(seule, seule + 1);
  };
  const jours: JourProgramme[] = [];
  for (let decalage = debut; decalage <= fin; decalage++) {
    const semaine = jourDecale(decalage).getDay();
    const enRotation = () => equipe.filter((_, rang) => (rang % 6) + 1 !== semaine);
    jours.push({ decalage, filles: mode === "aleatoire" ? auHasard() : enRotation() });
  }
  return jours;
}

export function programmer(
  G: DonneesGouvernante,
  saisie: SaisieProgramme,
  acteur: Acteur,
): ResultatAction<{ programme: ProgrammeNettoyage }> {
  const droit = signer(acteur, "gouvernante.programmer");
  if (!droit.ok) return droit;
  const refuser = (champ: "debut" | "fin" | "mode", erreur: string) => ({
    ok: false as const,
    champ,
    erreur,
  });
  const debut = decalageDe(saisie.debut);
  if (debut === null) return refuser("debut", "Date de début invalide.");
  const fin = decalageDe(saisie.fin);
  if (fin === null) return refuser("fin", "Date de fin invalide.");
  if (fin < debut) return refuser("fin", "La date de fin doit suivre la date de début.");
  if (fin - debut + 1 > MAX_JOURS) {
    return refuser("fin", `Période trop longue : ${MAX_JOURS} jours au plus.`);
  }
  const { mode } = saisie;
  if (!estMode(mode)) {
    return refuser("mode", "Choisissez un programme prédéfini ou aléatoire.");
  }
  const graine = mode === "aleatoire" ? graineDe(saisie.graine) : null;
  const jours = genererJours(G, debut, fin, mode, graine);
  const programme: ProgrammeNettoyage = { debut, fin, mode, graine, jours, par: droit.par };
  G.programme = programme;
  return { ok: true, programme };
}

/** The current programme. If there is none, makes one for this week, from Monday: each maid has a day off in turn. */
export function programmeInitial(G: DonneesGouvernante): ProgrammeNettoyage {
  const debut = lundiDe(0);
  const fin = debut + 6;
  const mode = "predefini";
  G.programme ??= {
    debut,
    fin,
    mode,
    graine: null,
    jours: genererJours(G, debut, fin, mode, null),
    par: "Programme initial de démonstration",
  };
  return G.programme;
}
