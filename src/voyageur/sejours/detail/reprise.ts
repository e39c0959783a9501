import { nonParti } from "../../../commun/textes.ts";
import { mener } from "./defilement.ts";
import { type Envoi, envois, travailDe, ZONE } from "./travail.ts";

/** `saisi` tells whether there is something to send; without an answer, nobody knows whether it got through. */
function annoncer<T>(envoi: Envoi<T>, saisi: boolean): void {
  // What is still on its way will tell by itself.
  if (envoi.enCours) return;
  if (envoi.perdue) envoi.erreur = "Envoi resté sans réponse : recommencez, il ne comptera qu’une fois.";
  else if (saisi) envoi.erreur ||= nonParti(envoi.manque);
  else envoi.erreur = "";
}

/** Leads to the form that says that it hasn't left, or opens its sheet again. */
function menerAuManque(z: HTMLElement): void {
  const travail = travailDe(z);
  const { rouvrir } = travail;
  travail.rouvrir = null;
  travail.aRevoir = false;
  rouvrir?.(z);
  if (envois(travail).some(({ erreur }) => erreur)) {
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
  const { detail, paiement, reclamation, evaluation } = travail;
  // The number may have got through.
  if (paiement.numero === detail?.numero_paiement) paiement.numero = null;
  annoncer(paiement.enregistrement, paiement.numero !== null);
  annoncer(paiement, Boolean(paiement.montant || paiement.reference));
  annoncer(reclamation, Boolean(reclamation.objet || reclamation.description));
  annoncer(evaluation, evaluation.erreur !== "");
  menerAuManque(z);
}

/** A new visit finds what was begun. What an earlier one has seen, a success or a refusal, isn't said again. */
export function reprendreTravail(z: HTMLElement): void {
  const travail = travailDe(z);
  if (travail.aRevoir) return menerAuManque(z);
  travail.succes = null;
  travail.rouvrir = null;
  travail.reclamation.envoyee = false;
  for (const envoi of envois(travail)) annoncer(envoi, false);
}
