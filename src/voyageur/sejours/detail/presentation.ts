import { montant } from "../../../commun/argent.ts";
import { outils } from "../../../commun/coque.ts";
import { bouton, el, faits, lignes, phrase } from "../../../commun/elements.ts";
import { propre } from "../../../commun/noms.ts";
import type { DetailReservation, PaiementReservation } from "../../../commun/serveur/detail-reservation.ts";
import { compte, joindre } from "../../../commun/typographie.ts";
import { badge, ETATS, PAIE, payable } from "../etats.ts";
import { dateSansAnnee } from "../formats.ts";
import { allerPayer } from "./defilement.ts";
import { etapes, note, panneau } from "./elements.ts";

/** This file draws the blocks of the detail that have no form: header, progress, QR code and amounts, payments. */

export function tete(c: DetailReservation): HTMLElement {
  const bloc = el("div", "qs-tete");
  const haut = el("div", "qs-tete-haut");
  const noms = el(
    "div",
    null,
    el("h1", null, propre(c.etablissement.nom)),
    el("p", null, ...faits(joindre(propre(c.type_chambre), compte(c.nuits, "nuit")))),
  );
  haut.append(noms, badge(c.etat, ETATS));
  const dates = el("div", "qs-dates");
  const jours = `${dateSansAnnee(c.arrivee)}  →  ${dateSansAnnee(c.depart)} ${c.depart.slice(0, 4)}`;
  dates.append(
    outils().icone("calendrier", 16),
    el("span", null, ...phrase(jours)),
    el("small", null, "12 h"),
  );
  bloc.append(haut, dates);
  if (payable(c)) {
    // While the hotel examines a request to cancel, paying isn't the next thing to do.
    const rang = c.annulation?.demande?.statut === "EN_ATTENTE" ? "secondaire" : "principal";
    bloc.append(bouton(`Payer · ${montant(c.reste)}`, `demarrage-bouton ${rang}`, allerPayer));
  }
  return bloc;
}

function noteParcours({ etat, paye_valide, paye_en_verification }: DetailReservation): string {
  if (etat === "CONFIRMEE") return "Votre chambre est confirmée par l’établissement.";
  if (paye_valide + paye_en_verification > 0) {
    const paiement = paye_valide ? "Paiement validé. " : "Paiement en vérification. ";
    return `${paiement}L’établissement examine votre demande et confirme la chambre.`;
  }
  return "Votre part : le paiement (80 % du parcours). L’établissement vérifie puis confirme la chambre.";
}

/** The steps to a confirmed room. null: the stay is no longer to come. */
export function parcours(c: DetailReservation): HTMLElement | null {
  const confirmee = c.etat === "CONFIRMEE";
  if (c.etat !== "DEMANDEE" && !confirmee) return null;
  return el(
    "div",
    "panneau",
    etapes([
      ["Demande", true],
      ["Paiement", c.paye_valide + c.paye_en_verification > 0],
      ["Examen", confirmee],
      ["Confirmée", confirmee],
    ]),
    note(noteParcours(c)),
  );
}

/** Returns the QR code for the reception. If it can't be drawn, returns a text to show in its place. */
function codeQr({ qr, reference }: DetailReservation): Node | string {
  try {
    return window.QUORVEL_QR?.svg(qr, 160) ?? "QR code indisponible.";
  } catch {
    return reference;
  }
}

export function blocQr(c: DetailReservation): HTMLElement {
  const bloc = el("div", "panneau");
  const rangee = el("div", "qs-qr");
  const droite = el(
    "div",
    null,
    el("small", null, "Référence"),
    el("b", "qs-reference", c.reference),
    lignes("serrees", [
      ["Total", montant(c.total)],
      ["Validé", montant(c.paye_valide)],
      ["En vérification", c.paye_en_verification ? montant(c.paye_en_verification) : ""],
    ]),
  );
  if (c.qr) rangee.append(el("div", "qs-qr-image", codeQr(c)));
  rangee.append(droite);
  const reste = el("div", "qs-reste");
  reste.append(el("span", null, "Reste"), el("b", null, montant(c.reste)));
  bloc.append(rangee, reste);
  if (c.qr)
    bloc.append(note("Présentez ce QR code à la réception : il ouvre directement votre réservation."));
  return bloc;
}

function lignePaiement(paiement: PaiementReservation): HTMLElement {
  const { operateur, vers, le, reference, statut, motif } = paiement;
  const moment = le.replace("T", " ").slice(0, 16);
  const ligne = el(
    "div",
    "ligne-liste",
    el("b", null, montant(paiement.montant)),
    badge(statut, PAIE),
    el("span", null, ...faits(joindre(operateur, `vers ${vers}`, moment, reference && `réf. ${reference}`))),
  );
  if (statut === "REJETE" && motif) ligne.append(el("em", null, ...phrase(`Motif : ${motif}`)));
  return ligne;
}

export function blocPaiements({ paiements }: DetailReservation): HTMLElement | null {
  if (paiements.length === 0) return null;
  const bloc = panneau("Mes paiements");
  bloc.append(...paiements.map(lignePaiement));
  return bloc;
}
