import { montant, somme } from "../../../../commun/argent.ts";
import type { Ton } from "../../../../commun/espaces/catalogue.ts";
import { controlerDroit } from "../../../../commun/espaces/controle.ts";
import { GERANT } from "../../../../commun/espaces/droits.ts";
import type { Echec, OptionsAction, ResultatAction } from "../../../../commun/espaces/resultat.ts";
import { NON_DISPONIBLE } from "../../../../commun/textes.ts";
import { minuscule } from "../../../../commun/typographie.ts";
import type {
  ClotureCaisse,
  ComptageCaisse,
  DonneesCaisse,
  Encaissement,
  EtatSession,
} from "../../demo-caisse/publie.ts";
import { theoriques } from "./comptage.ts";
import { horodatage } from "./dates.ts";
import { sessionsDe } from "./registre.ts";
import { calculer, type SituationCaisse } from "./situation.ts";
import { verifier } from "./verifier.ts";

/** This file closes the current session: its cashier submits the closing, then the manager validates or rejects it. */

interface ConditionCloture {
  id: string;
  libelle: string;
  ok: boolean;
  detail: string;
}

interface ConditionsCloture {
  conditions: ConditionCloture[];
  ok: boolean;
  /** Payments still pending, which the closing doesn't change. */
  attente: { liste: Encaissement[]; nb: number; montant: number };
  k: SituationCaisse;
  comptage: ComptageCaisse | null;
}

const ETAT_DIT: Readonly<Partial<Record<EtatSession, string>>> = {
  "En attente de validation": "clôture déjà soumise, en attente de validation",
  Clôturée: "session déjà clôturée et validée",
  "Non ouverte": "session non ouverte",
};

export function conditionsCloture(C: DonneesCaisse): ConditionsCloture {
  const k = calculer(C);
  const { comptage, soldeTheorique } = k;
  const attendus = theoriques(C);
  const liste = k.calculable ? k.attente : [];
  const attente = {
    liste,
    nb: liste.length,
    montant: somme(liste, ({ montant }) => montant),
  };
  const aJour =
    comptage !== null &&
    attendus !== null &&
    comptage.lignes.length === attendus.length &&
    attendus.every(({ mode, theorique }) =>
      comptage.lignes.some((ligne) => ligne.mode === mode && ligne.theorique === theorique),
    );
  const condition = (id: string, libelle: string, ok: boolean, detail = ""): ConditionCloture => ({
    id,
    libelle,
    ok,
    detail: ok ? "" : detail,
  });
  const { session, journee, regles } = C;
  const conditions = [
    condition("journee", "Journée d’exploitation ouverte", journee.etat === "Ouverte", "journée clôturée"),
    condition(
      "session",
      "Session ouverte et non soumise",
      session.etat === "Ouverte",
      ETAT_DIT[session.etat],
    ),
    condition(
      "informations",
      "Caissier et fonds initial renseignés",
      Boolean(session.caissier) && typeof session.fondInitial === "number",
    ),
    condition(
      "solde",
      "Solde théorique disponible",
      soldeTheorique !== null && attendus !== null,
      soldeTheorique === null ? NON_DISPONIBLE : "",
    ),
    condition("comptage", "Comptage effectué pour cette session", comptage !== null, "aucun comptage"),
    condition(
      "ajour",
      "Comptage à jour (montants théoriques inchangés)",
      aJour,
      comptage && attendus ? "refaire le comptage" : "",
    ),
    condition(
      "justification",
      "Écart justifié s’il n’est pas nul",
      comptage !== null && (comptage.ecart === 0 || comptage.justification.trim() !== ""),
    ),
  ];
  if (attente.nb > 0) {
    conditions.push(
      condition(
        "regle",
        "Règle de traitement des opérations en attente définie",
        regles?.cloture?.attente === "signaler",
        "règle absente du modèle",
      ),
    );
  }
  return { conditions, ok: conditions.every(({ ok }) => ok), attente, k, comptage };
}

function impossible(conditions: readonly ConditionCloture[]): string {
  const manquantes = conditions.filter(({ ok }) => !ok);
  const session = manquantes.filter(({ id }) => id === "session");
  const dites = (session.length > 0 ? session : manquantes).map(
    ({ libelle, detail }) => minuscule(libelle) + (detail ? ` (${detail})` : ""),
  );
  return `Clôture impossible : ${dites.join(" ; ")}.`;
}

type ResultatCloture = ResultatAction<{ cloture: ClotureCaisse }>;

const refuser = (erreur: string, champ?: string): Echec => ({
  ok: false,
  ...(champ ? { champ } : {}),
  erreur,
});

/** Submits the closing of the current session. No role has this right yet: on the phone, the cash desk is read-only. */
export function soumettreCloture(
  C: DonneesCaisse,
  saisie?: { attenteVue?: boolean } | null,
  maintenant?: Date | null,
  options?: OptionsAction,
): ResultatCloture {
  const droit = controlerDroit(options, "caisse.soumettre-cloture");
  if (!droit.ok) return droit;
  const { conditions, ok, attente, k, comptage } = conditionsCloture(C);
  if (!ok || !comptage) return refuser(impossible(conditions));
  if (attente.nb > 0 && !saisie?.attenteVue) {
    return refuser(
      `Confirmez avoir pris connaissance des ${attente.nb} opérations en attente (${montant(attente.montant)}) : elles restent en attente, hors solde, sans confirmation.`,
      "attente",
    );
  }
  const { session, journee } = C;
  session.cloturesAnterieures ??= [];
  if (session.cloture) session.cloturesAnterieures.push(session.cloture);
  const { totalTheorique, totalCompte, ecart, justification } = comptage;
  const cloture: ClotureCaisse = {
    ref: `CLO-${session.id.replace(/^SES-/, "")}-${session.cloturesAnterieures.length + 1}`,
    statut: "En attente de validation",
    session: session.id,
    journee: journee.id,
    soumission: { ...horodatage(maintenant ?? undefined), par: session.caissier },
    comptage: comptage.ref,
    recap: {
      fondInitial: k.fondInitial,
      encaisse: k.encaisse,
      nbReconnus: k.valides.length,
      soldeTheorique: k.soldeTheorique,
      lignes: comptage.lignes.map((ligne) => ({ ...ligne })),
      totalTheorique,
      totalCompte,
      ecart,
      justification,
      attente: { nb: attente.nb, montant: attente.montant, refs: attente.liste.map(({ ref }) => ref) },
    },
    decision: null,
  };
  session.cloture = cloture;
  session.etat = "En attente de validation";
  verifier(C);
  return { ok: true, cloture };
}

/** Validates or rejects the submitted closing. `regles.cloture` holds the name that signs, whoever decides. */
export function deciderCloture(
  C: DonneesCaisse,
  choix: string,
  motif?: string | null,
  maintenant?: Date | null,
  options?: OptionsAction,
): ResultatCloture {
  verifier(C);
  const { session, regles } = C;
  const { motifMin = 5, validateur: par = GERANT } = regles?.cloture ?? {};
  const droit = controlerDroit(options, "caisse.decider-cloture");
  if (!droit.ok) return droit;
  if (session.etat === "Clôturée") {
    return refuser("Clôture déjà validée : elle ne peut plus être modifiée en démonstration.");
  }
  const { cloture } = session;
  if (session.etat !== "En attente de validation" || cloture?.statut !== "En attente de validation") {
    return refuser(`Aucune clôture en attente de validation pour la session ${session.id}.`);
  }
  if (choix !== "valider" && choix !== "rejeter") {
    return refuser("Décision inconnue : valider ou rejeter.");
  }
  const raison = (motif ?? "").trim();
  const rejet = choix === "rejeter";
  if (rejet && raison.length < motifMin) {
    return refuser(`Motif obligatoire pour refuser la clôture : ${motifMin} caractères au moins.`, "motif");
  }
  // Rejecting a closing opens its session again, and the hotel may have only one open session.
  const ouverte = rejet && sessionsDe(C).find((une) => une.id !== session.id && une.etat === "Ouverte");
  if (ouverte) return refuser(`Une autre session est ouverte sur ${ouverte.caisse} : rejet impossible.`);

  const type = rejet ? "Rejetée" : "Validée";
  const decision = { type, ...horodatage(maintenant ?? undefined), par, motif: raison } as const;
  Object.assign(cloture, { statut: type, decision });
  session.etat = rejet ? "Ouverte" : "Clôturée";
  if (!rejet) session.fermeture = decision.heure;
  else if (C.comptage) {
    C.comptagesAnterieurs ??= [];
    C.comptagesAnterieurs.push(
      Object.assign(C.comptage, { statut: "Écarté (clôture rejetée)", ecartePar: cloture.ref } as const),
    );
    C.comptage = null;
  }
  verifier(C);
  return { ok: true, cloture };
}

/** Adds to the name that nobody has checked who this person is: the demonstration has no sign-in. */
export const nomValidateur = (par: string): string => `${par} (profil de démonstration, non authentifié)`;

interface EtatClotureSession {
  statut: string;
  ton: Ton;
  texte: string;
}

/** Status of the current session's closing, with a badge colour and a sentence. */
export function etatCloture({ session, comptage }: DonneesCaisse): EtatClotureSession {
  const { etat, cloture } = session;
  if (etat === "Non ouverte") {
    return {
      statut: NON_DISPONIBLE,
      ton: "neutre",
      texte: "Session non ouverte : aucune clôture possible.",
    };
  }
  if (etat === "En attente de validation") {
    return {
      statut: etat,
      ton: "attente",
      texte: `Soumise par ${cloture?.soumission.par} à ${cloture?.soumission.heure} · non validée : décision du gérant attendue.`,
    };
  }
  const decision = cloture?.decision;
  if (etat === "Clôturée") {
    if (!decision) return { statut: etat, ton: "neutre", texte: "Session clôturée." };
    return {
      statut: "Validée",
      ton: "ok",
      texte: `Validée par ${nomValidateur(decision.par)} à ${decision.heure} · session clôturée, verrouillée.`,
    };
  }
  const compte = comptage?.session === session.id ? comptage : null;
  if (cloture?.statut === "Rejetée" && decision && !compte) {
    return {
      statut: "Rejetée",
      ton: "alerte",
      texte: `Rejetée par ${nomValidateur(decision.par)} à ${decision.heure} · motif : ${decision.motif} · nouveau comptage requis.`,
    };
  }
  return {
    statut: "Non soumise",
    ton: "neutre",
    texte: compte
      ? `Comptage effectué à ${compte.heure} · clôture à soumettre.`
      : "Comptage et clôture : sur QUORVEL PC (caisse mobile en lecture seule).",
  };
}
