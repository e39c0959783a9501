import { nonParti } from "../../../commun/textes.ts";
import { aReclamer } from "../dossier/reclamation.ts";
import { aEvaluer } from "../evaluation/commentaire.ts";
import { aDeclarer, numeroPayeur } from "../paiement/regles.ts";
import { mener } from "./defilement.ts";
import { type Envoi, envois, type Travail, travailDe, ZONE } from "./travail.ts";

/**
 * Says of each form what hasn't left, as long as there is something in it; `interrompu` tells that the session ended there.
 * Without an answer, nobody knows whether it got through.
 */
function annoncer(travail: Travail, interrompu: boolean): void {
  const { detail, paiement, reclamation, evaluation } = travail;
  const dire = <T>(envoi: Envoi<T>, saisi: boolean) => {
    // What is still on its way will tell by itself.
    if (envoi.enCours) return;
    if (!saisi) envoi.erreur = envoi.doublon = "";
    else if (envoi.perdue)
      envoi.erreur = "Envoi resté sans réponse : recommencez, il ne comptera qu’une fois.";
    else envoi.erreur = interrompu ? envoi.erreur || envoi.doublon || nonParti(envoi.manque) : "";
  };
  dire(paiement.enregistrement, paiement.numero !== null && !(detail && numeroPayeur(detail, paiement)));
  dire(paiement, aDeclarer(paiement));
  dire(reclamation, aReclamer(reclamation));
  // Notes may wait for their comment: only those that were sent haven't left.
  dire(evaluation, aEvaluer(travail) && Boolean(evaluation.erreur || evaluation.perdue));
}

/** Leads to the form that says that it hasn't left, or opens its sheet again. */
function menerAuManque(z: HTMLElement): void {
  const travail = travailDe(z);
  const { rouvrir } = travail;
  travail.rouvrir = null;
  travail.aRevoir = false;
  rouvrir?.(z);
  if (envois(travail).some(({ erreur, doublon }) => erreur || doublon)) {
    // Even for who comes back: it may stand far from where they were reading.
    document.getElementById("app")?.removeAttribute("data-revient");
    mener(`#${ZONE} .ligne-erreur:not([hidden])`, innerHeight / 2);
  }
}

/**
 * After the sign-in that a session's end asked for, what was typed is still there, and is said not to have left: whoever
 * has paid must not believe that it is declared.
 */
export function reprendreSaisies(z: HTMLElement): void {
  const travail = travailDe(z);
  annoncer(travail, true);
  menerAuManque(z);
}

/** A new visit finds what was begun. What an earlier one has seen, a success or a refusal, isn't said again. */
export function reprendreTravail(z: HTMLElement): void {
  const travail = travailDe(z);
  const { lectures } = travail;
  lectures.echec = "";
  // The tabs would contradict what now stands above them: they wait for this visit's own reading.
  if (lectures.detail !== JSON.stringify(travail.detail)) travail.dossier = null;
  if (travail.aRevoir) return menerAuManque(z);
  const { detail, paiement, reclamation } = travail;
  if (travail.succes?.dit) travail.succes = null;
  if (reclamation.dite) reclamation.envoyee = false;
  travail.rouvrir = null;
  // The number that stands there is the one that pays.
  const { enCours, perdue } = paiement.enregistrement;
  if (detail?.numero_paiement && !enCours && !perdue) paiement.numero = null;
  annoncer(travail, false);
}
