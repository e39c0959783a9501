import { montant } from "../../../../commun/argent.ts";
import { controlerDroit } from "../../../../commun/espaces/controle.ts";
import type { Echec, OptionsAction, ResultatAction } from "../../../../commun/espaces/resultat.ts";
import type { DonneesCaisse, SessionCaisse } from "../../demo-caisse/publie.ts";
import { chiffresSaisis } from "./montants.ts";
import { sessionDe, sessionsDe } from "./registre.ts";
import { verifier } from "./verifier.ts";
import { FONDS_MAX } from "./vocabulaire.ts";

/** This file opens a session. No role has this right: sessions are opened in QUORVEL PC, the hotel's own software. */

interface SaisieOuverture {
  /** Money in the drawer at the opening. Empty: not declared. */
  fonds?: unknown;
  programme?: string;
  equipe?: string;
}

type ControleOuverture = ResultatAction<{
  session: SessionCaisse;
  montant: number;
  programme: string;
  equipe: string;
}> & { session?: SessionCaisse };

/** Reason why the session can't be opened now, whatever the user has typed. null: it can. */
function refusSession(C: DonneesCaisse, session: SessionCaisse): string | null {
  const { id, caisse, etat, caissier } = session;
  if (etat === "Ouverte") {
    return `La session ${id} (${caisse}) est déjà ouverte depuis ${session.ouverture} : ouverture en double refusée.`;
  }
  if (etat === "Clôturée") return `La session ${id} est clôturée : elle ne peut pas être rouverte.`;
  if (etat === "En attente de validation") {
    return `La clôture de la session ${id} est soumise et attend la validation du gérant : ouverture refusée.`;
  }
  const autres = sessionsDe(C).filter((une) => une !== session);
  if (autres.some((une) => une.caisse === caisse && /^(Ouverte|En attente de validation)$/.test(une.etat))) {
    return `Une autre session est déjà ouverte ou en cours de clôture sur ${caisse} : ouverture refusée.`;
  }
  const ouverte = autres.find((une) => une.etat === "Ouverte");
  if (ouverte) {
    return `La caisse de ${ouverte.caissier} (${ouverte.caisse}, session ${ouverte.id}) est encore ouverte : une seule caisse peut être ouverte dans l’établissement. Ouverture refusée.`;
  }
  return autres.some((une) => une.caissier === caissier && une.etat !== "Non ouverte")
    ? `${caissier} a déjà ouvert une caisse pour cette journée : ouverture refusée.`
    : null;
}

function refusFonds(fonds: string): string | null {
  if (!fonds) return null;
  if (!/^\d+$/.test(fonds)) {
    return "Montant invalide : saisissez un nombre entier positif en FCFA, sans signe ni décimales.";
  }
  if (Number(fonds) === 0) {
    return "Le fonds de caisse déclaré doit être supérieur à 0 FCFA (laissez le champ vide pour ne rien déclarer).";
  }
  return Number(fonds) > FONDS_MAX
    ? `Montant trop élevé : plafond de démonstration de ${montant(FONDS_MAX)}.`
    : null;
}

export function controlerOuverture(
  C: DonneesCaisse,
  id: string,
  saisie: SaisieOuverture | string | number | null | undefined,
): ControleOuverture {
  verifier(C);
  const { fonds, programme, equipe } =
    typeof saisie === "object" && saisie !== null ? saisie : ({ fonds: saisie } satisfies SaisieOuverture);
  const refuser = (champ: string, erreur: string): Echec => ({ ok: false, champ, erreur });
  if (C.journee.etat !== "Ouverte") {
    return refuser(
      "session",
      `La journée d’exploitation ${C.journee.id} est clôturée : aucune ouverture n’est possible.`,
    );
  }
  const session = sessionDe(C, id);
  if (!session) return refuser("session", "Session inconnue : choisissez une session de la journée.");
  const refus = refusSession(C, session);
  if (refus) return { ...refuser("session", refus), session };
  const declare = chiffresSaisis(fonds);
  const refusMontant = refusFonds(declare);
  if (refusMontant) return { ...refuser("fonds", refusMontant), session };
  const programmes = C.programmes ?? [];
  if (!programme || !programmes.includes(programme)) {
    const debut = programme ? "Programme inconnu : choisissez" : "Choisissez le programme :";
    return { ...refuser("programme", `${debut} ${programmes.join(", ")}.`), session };
  }
  if (!equipe) return { ...refuser("equipe", "Choisissez l’équipe."), session };
  if (!C.equipes?.includes(equipe)) {
    return { ...refuser("equipe", "Équipe inconnue : choisissez une équipe de la liste."), session };
  }
  return { ok: true, session, montant: Number(declare), programme, equipe };
}

export function ouvrirSession(
  C: DonneesCaisse,
  id: string,
  saisie: SaisieOuverture | string | number | null | undefined,
  heure: string,
  options?: OptionsAction,
): ControleOuverture {
  const droit = controlerDroit(options, "caisse.ouvrir-session");
  if (!droit.ok) return droit;
  const controle = controlerOuverture(C, id, saisie);
  if (!controle.ok) return controle;
  const { session, montant: fondInitial, programme, equipe } = controle;
  Object.assign(session, { etat: "Ouverte", fondInitial, ouverture: heure, programme, equipe });
  verifier(C);
  return controle;
}
