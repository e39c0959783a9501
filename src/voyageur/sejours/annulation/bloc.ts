import { montant } from "../../../commun/argent.ts";
import { bouton, el, lignes } from "../../../commun/elements.ts";
import { blocEnvoi } from "../../../commun/formulaires/bloc-envoi.ts";
import type { AnnulationReservation, DetailReservation } from "../../../commun/serveur/detail-reservation.ts";
import { INJOIGNABLE } from "../../../commun/textes.ts";
import { note } from "../detail/elements.ts";
import { travailDe } from "../detail/travail.ts";
import { demandeSuivie } from "./demande.ts";
import { ouvrirAnnulationDirecte } from "./directe.ts";
import { envoyer } from "./envoi.ts";
import { suivie } from "./etats.ts";
import { ouvrirDemande } from "./remboursement.ts";

function boutonRetrait(z: HTMLElement): HTMLElement {
  const retirer = () => {
    if (!confirm("Retirer votre demande d’annulation ? Votre réservation sera maintenue.")) return;
    envoyer(z, "annulation/retrait", {
      titreEchec: "Demande d’annulation non retirée",
      injoignable: INJOIGNABLE,
    });
  };
  return blocEnvoi(bouton("Retirer ma demande", "demarrage-bouton secondaire", retirer));
}

/** Whether the traveller can cancel, or ask for it: the hotel isn't dealing with a request already. */
const ouverte = ({ mode, demande }: AnnulationReservation): boolean =>
  mode !== "" && (!suivie(demande) || demande.statut === "REFUSEE");

/**
 * Opens the window in which the booking can be cancelled now, if there is one. A payment or the start of the stay
 * changes which window this is. If the window's last request has failed, the window says why.
 */
export function ouvrirFeuille(z: HTMLElement): void {
  const travail = travailDe(z);
  const { detail, rouvrir } = travail;
  travail.rouvrir = null;
  if (!detail?.annulation || !ouverte(detail.annulation)) return;
  const { mode, schema } = detail.annulation;
  const feuille = mode === "DIRECTE" ? ouvrirAnnulationDirecte : schema ? ouvrirDemande : null;
  feuille?.(z, feuille === rouvrir?.feuille ? rouvrir.raison : "");
}

/** Lets the traveller cancel at once, or send a request. Otherwise tells them to contact the establishment. */
function possibilites(annulation: AnnulationReservation, refusee: boolean, z: HTMLElement): HTMLElement[] {
  const { mode, schema, paye, frais, remboursement_estime } = annulation;
  if (mode === "DIRECTE") {
    return [
      note(
        "Aucun paiement ni avance n’a été fait : vous pouvez annuler vous-même, immédiatement et sans frais.",
      ),
      bouton("Annuler ma réservation", "demarrage-bouton secondaire", () => ouvrirFeuille(z)),
    ];
  }
  if (!schema) {
    return [
      note(
        "Votre réservation est payée ou avancée : pour l’annuler et être remboursé, contactez l’établissement (les demandes en ligne ne sont pas encore ouvertes).",
      ),
    ];
  }
  return [
    lignes("qs-chiffres", [
      ["Déjà payé", montant(paye)],
      ["Frais de remboursement", `− ${montant(frais)}`],
      ["Remboursement estimé", montant(remboursement_estime), "fort"],
    ]),
    note(
      "Votre réservation est payée ou avancée : l’annulation passe par une demande. L’établissement vérifie, annule puis vous rembourse ; les frais de remboursement sont à votre charge.",
    ),
    bouton(
      refusee ? "Faire une nouvelle demande" : "Demander l’annulation et le remboursement",
      "demarrage-bouton secondaire",
      () => ouvrirFeuille(z),
    ),
  ];
}

/** The cancellation block of the detail. null: there is nothing to show or to offer. */
export function blocAnnulation(c: DetailReservation, z: HTMLElement): HTMLElement | null {
  const { annulation } = c;
  if (!annulation) return null;
  const { mode, demande } = annulation;
  const enSuivi = suivie(demande);
  if (!enSuivi && !mode) return null;
  const bloc = el("section", "panneau");
  bloc.id = "qs-annulation";
  if (enSuivi) bloc.append(...demandeSuivie(demande));
  else bloc.append(el("h2", null, "Annuler ma réservation"));
  if (demande?.statut === "EN_ATTENTE") bloc.append(boutonRetrait(z));
  if (ouverte(annulation)) bloc.append(...possibilites(annulation, demande?.statut === "REFUSEE", z));
  return bloc;
}
