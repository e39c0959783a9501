import { nonParti } from "../../../commun/textes.ts";
import { ouvrirFeuille } from "../annulation/bloc.ts";
import { aEvaluer } from "../evaluation/commentaire.ts";
import { aDeclarer, numeroPayeur } from "../paiement/regles.ts";
import { aReclamer } from "../reclamation/regles.ts";
import { mener } from "./defilement.ts";
import { type Envoi, envois, type Travail, travailDe, ZONE } from "./travail.ts";

/**
 * Sets the error of each filled form, if the session has ended (`interrompu`) or the answer was lost. Otherwise, clears
 * it.
 */
function annoncer(travail: Travail, interrompu: boolean): void {
  const { detail, paiement, reclamation, evaluation } = travail;
  const dire = <T>(envoi: Envoi<T>, saisi: boolean) => {
    // The answer, when it comes, will set the message.
    if (envoi.enRoute) return;
    if (!saisi) envoi.erreur = envoi.doublon = "";
    else if (envoi.perdue)
      envoi.erreur = "Envoi resté sans réponse : recommencez, il ne comptera qu’une fois.";
    else envoi.erreur = interrompu ? envoi.erreur || envoi.doublon || nonParti(envoi.titreEchec) : "";
  };
  dire(paiement.enregistrement, paiement.numero !== null && !(detail && numeroPayeur(detail, paiement)));
  dire(paiement, aDeclarer(paiement));
  dire(reclamation, aReclamer(reclamation));
  // The traveller may not have finished this rating: warn only if they have tried to send it.
  dire(evaluation, aEvaluer(travail) && Boolean(evaluation.erreur || evaluation.perdue));
}

/** Scrolls to the form that couldn't be sent, or opens the cancellation window again. */
function menerAuManque(z: HTMLElement): void {
  const travail = travailDe(z);
  travail.aRevoir = false;
  if (travail.rouvrir) ouvrirFeuille(z);
  if (envois(travail).some(({ erreur, doublon }) => erreur || doublon)) {
    // After a tap on Back, this attribute would stop `mener`.
    document.getElementById("app")?.removeAttribute("data-revient");
    mener(`#${ZONE} .ligne-erreur:not([hidden])`, innerHeight / 2);
  }
}

/** After a new sign-in, says that the filled forms weren't sent: a payment must not seem declared. */
export function reprendreSaisies(z: HTMLElement): void {
  const travail = travailDe(z);
  annoncer(travail, true);
  menerAuManque(z);
}

/** Begins a new visit: leads to what has failed since the last one, or else removes the messages already seen. */
export function reprendreTravail(z: HTMLElement): void {
  const travail = travailDe(z);
  const { lectures } = travail;
  lectures.echec = "";
  // The booking has changed since the data of its tabs were read: show nothing old while they are read again.
  if (lectures.detail !== JSON.stringify(travail.detail)) travail.dossier = null;
  if (travail.aRevoir) return menerAuManque(z);
  const { detail, paiement, reclamation } = travail;
  if (travail.succes?.dit) travail.succes = null;
  if (reclamation.dite) {
    reclamation.envoyee = false;
    // `dossier` may be older than the claim, if the network failed just after: the tab would say that there is none.
    travail.dossier = null;
  }
  travail.rouvrir = null;
  // Show the recorded number again, not the one typed since: the traveller pays with the recorded number.
  const { enRoute, perdue } = paiement.enregistrement;
  if (detail?.numero_paiement && !enRoute && !perdue) paiement.numero = null;
  annoncer(travail, false);
}
