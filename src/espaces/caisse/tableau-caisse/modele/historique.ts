import { montant } from "../../../../commun/argent.ts";
import { jourIso } from "../../../../commun/dates.ts";
import type { Ton } from "../../../../commun/espaces/catalogue.ts";
import { enMots } from "../../../../commun/typographie.ts";
import type { ClotureCaisse, DonneesCaisse, Horodatage } from "../../demo-caisse/publie.ts";
import { nomValidateur } from "./cloture.ts";
import { dateDuJour, instantDe } from "./dates.ts";
import { retient } from "./filtres.ts";
import { libelleEcart } from "./montants.ts";
import { cloturesDe, comptagesDe, libMoyenOperation, sessionsDe, statutDe } from "./registre.ts";
import { tonCloture, tonComptage, tonSession, tonStatut } from "./tons.ts";
import { verifier } from "./verifier.ts";
import { adressePage } from "./vocabulaire.ts";

/** This file builds the history anew at each call. The history isn't stored, so it can't contradict the records. */

export const TYPES_HISTORIQUE = {
  journee: "Journée",
  session: "Session",
  encaissement: "Encaissement",
  comptage: "Comptage",
  cloture: "Clôture",
} as const;

export const TRANCHES = [
  ["toutes", "Toute la journée"],
  ["matin", "Matin (avant 12:00)"],
  ["apres-midi", "Après-midi (12:00 – 17:59)"],
  ["soir", "Soir (18:00 et après)"],
] as const;

export interface ElementHistorique {
  id: string;
  type: keyof typeof TYPES_HISTORIQUE;
  journee: string;
  /** "2026-06-15"; null: unknown. */
  date: string | null;
  heure: string | null;
  instant: number | null;
  /** Rank of the element among those read from the records. Sorts the elements that have the same time. */
  rang: number;
  ref: string | null;
  titre: string;
  detail: string;
  statut: string;
  ton: Ton;
  auteur: string | null;
  session: string | null;
  /** Address that a tap opens. */
  lien: string | null;
}

type Lu = Omit<ElementHistorique, "instant" | "rang" | "auteur" | "session" | "lien"> &
  Partial<Pick<ElementHistorique, "instant" | "auteur" | "session" | "lien">>;

const suite = (debut: string, texte: string | undefined): string => (texte ? ` · ${debut}${texte}` : "");
const quand = ({ date, heure, instant }: Horodatage): Horodatage => ({ date, heure, instant });

const ouvertureJournee = ({ journee }: DonneesCaisse, date: string): Lu[] =>
  journee.ouverture
    ? [
        {
          id: `journee-${journee.id}`,
          type: "journee",
          journee: journee.id,
          date,
          heure: journee.ouverture,
          ref: journee.id,
          titre: "Ouverture de la journée d’exploitation",
          detail: `Journée ${journee.etat.toLowerCase()}`,
          statut: journee.etat,
          ton: journee.etat === "Ouverte" ? "ok" : "neutre",
        },
      ]
    : [];

const ouverturesSessions = (C: DonneesCaisse, date: string): Lu[] =>
  sessionsDe(C)
    .filter(({ etat, ouverture }) => etat !== "Non ouverte" && ouverture)
    .map(({ id, journee, ouverture, caisse, fondInitial, caissier, etat }) => ({
      id: `session-${id}`,
      type: "session",
      journee,
      date,
      heure: ouverture,
      ref: id,
      titre: `Ouverture de session · ${caisse}`,
      detail: `Fonds initial ${montant(fondInitial ?? 0)} (fictif) · caissier de la session : ${caissier}`,
      statut: etat,
      ton: tonSession(etat),
      session: id,
      lien: adressePage("historique", id),
    }));

const encaissements = (C: DonneesCaisse, date: string): Lu[] =>
  C.encaissements.map((paiement) => ({
    id: `encaissement-${paiement.ref}`,
    type: "encaissement",
    journee: paiement.journee,
    date: paiement.journee === C.journee.id ? date : null,
    heure: paiement.heure,
    ref: paiement.ref,
    titre: `Encaissement · ${paiement.client}`,
    detail: `${paiement.objet} · ${montant(paiement.montant)} · ${libMoyenOperation(C, paiement)}`,
    statut: statutDe(C, paiement.statut)?.court ?? paiement.statut,
    ton: tonStatut(C, paiement.statut),
    session: paiement.session,
    lien: adressePage("detail", paiement.ref),
  }));

const comptages = (C: DonneesCaisse): Lu[] =>
  comptagesDe(C).map((comptage) => ({
    ...quand(comptage),
    id: `comptage-${comptage.ref || comptage.instant || comptage.heure}`,
    type: "comptage",
    journee: comptage.journee,
    ref: comptage.ref || null,
    titre: `Comptage · session ${comptage.session}`,
    detail:
      `Compté ${montant(comptage.totalCompte)} · théorique ${montant(comptage.totalTheorique)} · ${libelleEcart(comptage.ecart)}` +
      suite("justification : ", comptage.justification) +
      suite("remplacé par ", comptage.remplacePar) +
      suite("écarté par le rejet de ", comptage.ecartePar),
    statut: comptage.statut,
    ton: tonComptage(comptage.statut),
    auteur: comptage.par || null,
    session: comptage.session,
    lien: adressePage("historique", comptage.session),
  }));

/** History entries of a closing: its submission, then the decision once it is taken. */
function etapesCloture(cloture: ClotureCaisse): Lu[] {
  const { ref, session, journee, soumission, recap, decision } = cloture;
  const enAttente = cloture.statut === "En attente de validation";
  const commun = {
    type: "cloture",
    journee,
    ref: ref || null,
    session,
    lien: adressePage("historique", ref || session),
  } as const;
  const soumise: Lu = {
    ...commun,
    ...quand(soumission),
    id: `cloture-${ref || session}-soumission`,
    titre: `Clôture soumise · session ${session}`,
    detail:
      libelleEcart(recap.ecart) +
      suite("justification : ", recap.justification) +
      (enAttente ? " · non validée" : ""),
    statut: enAttente ? cloture.statut : "Soumise",
    ton: enAttente ? "attente" : "neutre",
    auteur: soumission.par,
  };
  if (!decision) return [soumise];
  const rejet = decision.type === "Rejetée";
  return [
    soumise,
    {
      ...commun,
      ...quand(decision),
      id: `cloture-${ref || session}-decision`,
      titre: `Clôture ${decision.type.toLowerCase()} · session ${session}`,
      detail: rejet ? `Motif du rejet : ${decision.motif}` : "Session clôturée et verrouillée",
      statut: decision.type,
      ton: tonCloture(decision.type),
      auteur: nomValidateur(decision.par),
    },
  ];
}

/** All elements, latest first. Elements without a time come last. */
export function historique(C: DonneesCaisse): ElementHistorique[] {
  verifier(C);
  const jour = jourIso(dateDuJour(C));
  const lus = [
    ...ouvertureJournee(C, jour),
    ...ouverturesSessions(C, jour),
    ...encaissements(C, jour),
    ...comptages(C),
    ...sessionsDe(C).flatMap(cloturesDe).flatMap(etapesCloture),
  ];
  return lus
    .map((lu, rang) => ({
      auteur: null,
      session: null,
      lien: null,
      ...lu,
      rang,
      instant: lu.instant ?? instantDe(lu.date, lu.heure),
    }))
    .sort(
      (a, b) =>
        Number(b.instant !== null) - Number(a.instant !== null) ||
        (b.instant ?? 0) - (a.instant ?? 0) ||
        b.rang - a.rang,
    );
}

/** Filters for the history. A filter keeps every element when it is absent, or on the choice "toutes" or "tous". */
interface FiltreHistorique {
  texte?: string;
  journee?: string;
  tranche?: string;
  session?: string;
  statut?: string;
  type?: string;
}

function dansTranche(tranche: string | undefined, heure: string | null): boolean {
  if (!tranche || tranche === "toutes") return true;
  if (!heure) return false;
  if (tranche === "matin") return heure < "12:00";
  return tranche === "apres-midi" ? heure >= "12:00" && heure < "18:00" : heure >= "18:00";
}

export function filtrerHistorique(
  C: DonneesCaisse,
  f: FiltreHistorique = {},
  liste: readonly ElementHistorique[] = historique(C),
): ElementHistorique[] {
  const texte = enMots(f.texte ?? "");
  return liste.filter(
    (un) =>
      retient(f.journee, un.journee) &&
      dansTranche(f.tranche, un.heure) &&
      retient(f.session, un.session) &&
      retient(f.statut, un.statut) &&
      retient(f.type, un.type) &&
      (!texte ||
        enMots([un.ref, un.titre, un.detail, un.statut, un.auteur, un.session].join(" ")).includes(texte)),
  );
}
