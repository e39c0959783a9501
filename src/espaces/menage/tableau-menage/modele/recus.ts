import { somme } from "../../../../commun/argent.ts";
import { jourDecale, jourIso } from "../../../../commun/dates.ts";
import type {
  Cible,
  DonneesGouvernante,
  EvaluationPrestation,
  RemiseEntretien,
} from "../../../gouvernante/publie.ts";
import type { DonneesMenage, EtatTache, TacheNettoyage } from "../../demo-menage/publie.ts";
import { projeter } from "./projection.ts";
import { verifier } from "./verifier.ts";

type Gouvernante = DonneesGouvernante | null | undefined;
type Menage = DonneesMenage | null | undefined;

/** A request to clean again ("demande") or a rating ("note"), which the head housekeeper sent to the maid. */
type Recu = { type: "demande"; x: RemiseEntretien } | { type: "note"; x: EvaluationPrestation };

export type EntreeRecue = Recu & {
  /** Key under which the entry is marked as read. */
  cle: string;
  /** Date, then time: sorted as texts, entries are in order of arrival. */
  quand: string;
  rang: number;
};

/**
 * Adds the head housekeeper's request to clean a room again to the day's tasks: to the room's unfinished task if there
 * is one, else as a new task. Returns null when the request is for another maid, or for a common space. Throws, with
 * nothing changed, when the day would become inconsistent.
 */
export function recevoirRemise(
  M: Menage,
  remise: RemiseEntretien,
  { etage }: { etage: number },
): TacheNettoyage | null {
  const { type, cible: chambre, ref, motif, photos, date, heure, par } = remise;
  if (!M?.fille || type !== "chambre" || !remise.filles.includes(M.fille)) return null;
  const copie = { ref, motif, photos: [...photos], date, heure, par };
  const ouverte = M.taches.find((tache) => tache.chambre === chambre && tache.etat !== "Terminée");
  const tache: TacheNettoyage = ouverte ?? {
    ref: `TCH-DEMO-${chambre}-${ref.replace("RMS-DEMO-", "R")}`,
    chambre,
    zone: `Étage ${etage}`,
    motif: "remise en entretien par la gouvernante",
    etat: "À nettoyer",
    debut: null,
    fin: null,
    compteRendu: null,
    anomalies: [],
    checklist: null,
  };
  const autres = M.taches.filter((une) => une !== tache);
  verifier({ ...M, taches: [...autres, { ...tache, remise: copie }] });
  tache.remise = copie;
  if (!ouverte) M.taches.push(tache);
  if (M === window.QUORVEL_MENAGE) projeter();
  return tache;
}

function anterieurs({ recusAnterieurs = [], fille }: DonneesMenage): Recu[] {
  return recusAnterieurs.map((recu): Recu => {
    const commun = {
      ref: recu.ref,
      type: recu.lieu,
      cible: recu.cible,
      date: jourIso(jourDecale(recu.jour)),
      heure: recu.heure,
      par: "GOUVERNANTE DÉMO",
      filles: fille ? [fille] : [],
      anterieure: true as const,
    };
    return recu.type === "demande"
      ? { type: "demande", x: { ...commun, motif: recu.motif, photos: [] } }
      : { type: "note", x: { ...commun, note: recu.note, commentaire: recu.commentaire } };
  });
}

const pour = <T extends { filles: readonly string[] }>(
  liste: readonly T[] | undefined,
  fille: string | undefined,
): T[] => (fille ? (liste ?? []).filter(({ filles }) => filles.includes(fille)) : []);

/** Requests to clean again sent to the maid since the application was opened, newest first. */
export const demandesRecues = (G: Gouvernante, M: Menage): RemiseEntretien[] =>
  pour(G?.remises, M?.fille).reverse();

export const notesFille = (G: Gouvernante, fille: string | undefined): EvaluationPrestation[] =>
  pour(G?.evaluations, fille).reverse();

/** All requests and ratings received, earlier days included, oldest first. */
export function recus(G: Gouvernante, M: Menage): EntreeRecue[] {
  const tous: Recu[] = [
    ...(M ? anterieurs(M) : []),
    ...pour(G?.remises, M?.fille).map((x): Recu => ({ type: "demande", x })),
    ...pour(G?.evaluations, M?.fille).map((x): Recu => ({ type: "note", x })),
  ];
  return tous
    .map((recu, rang) => ({
      ...recu,
      cle: `${recu.type}:${recu.x.ref}`,
      quand: `${recu.x.date} ${recu.x.heure}`,
      rang,
    }))
    .sort((a, b) => (a.quand === b.quand ? a.rang - b.rang : a.quand < b.quand ? -1 : 1));
}

/** Mean of the ratings, to one decimal; null: there are none. */
export function moyenne(notes: readonly { note: number }[]): number | null {
  const total = somme(notes, ({ note }) => note);
  return notes.length ? Math.round((total * 10) / notes.length) / 10 : null;
}

export const moyenneFille = (G: Gouvernante, fille: string | undefined): number | null =>
  moyenne(notesFille(G, fille));

export const lieuDemande = (G: Gouvernante, { type, cible }: Cible): string =>
  type === "chambre" ? `Chambre ${cible}` : (G?.environnement.find(({ ref }) => ref === cible)?.nom ?? cible);

/**
 * State of the cleaning that a request asks for. A room counts as "À nettoyer" if no task holds the request: it dates
 * from an earlier day, or a newer request has replaced it.
 */
export function etatDemande(
  G: Gouvernante,
  M: Menage,
  { type, cible, ref }: RemiseEntretien,
): EtatTache | "Propre" {
  return type === "chambre"
    ? (M?.taches.find(({ remise }) => remise?.ref === ref)?.etat ?? "À nettoyer")
    : (G?.environnement.find((espace) => espace.ref === cible)?.etat ?? "Propre");
}
