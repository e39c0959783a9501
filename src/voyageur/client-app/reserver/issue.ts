import { adresseReserver, adresseSejour } from "../../../commun/adresse.ts";
import type { Manque } from "../../../commun/coque.ts";
import { dateCourte } from "../../../commun/dates.ts";
import { propre } from "../../../commun/noms.ts";
import type { ReservationCreee } from "../../../commun/serveur/reservation-creee.ts";
import type { Refusee, Retrait } from "../../../commun/une-fois.ts";
import { vivant } from "../../../commun/vivant.ts";
import { annoncerManque } from "../manque.ts";
import { noterSejoursVus, quandVisible } from "../sejours-connus.ts";
import { type Choix, memeChoix } from "./choix.ts";
import type { Commencee } from "./commencee.ts";
import type { IssueReservation } from "./envoi.ts";
import { reservationEnvoyee } from "./envoyee.ts";
import { avancerNuits } from "./formulaire.ts";
import { oublierDemande } from "./gardee.ts";
import { direRefus, montrerEnvoi } from "./pied.ts";

const EXPIREE = "Votre session a expiré : reconnectez-vous, votre choix est conservé.";

type Lien = Pick<Manque, "adresse" | "retour">;

const retourAuChoix = ({ fiche }: Commencee, choix: Choix): Lien => ({
  adresse: adresseReserver(fiche.code, choix.type?.nom, choix),
  retour: "Revenir à mon choix",
});

const nommer = (type: string, { arrivee, depart }: Pick<Choix, "arrivee" | "depart">): string =>
  `${propre(type)}, ${dateCourte(arrivee)} → ${dateCourte(depart)}`;

/** Says why `envoye` isn't booked: on its form `zone`, or in a window if `zone` is null. */
function direManque(commencee: Commencee, envoye: Choix, echec: Refusee, zone: Element | null): Retrait {
  const { http, message } = echec;
  commencee.manquee = envoye;
  if (zone) {
    avancerNuits();
    direRefus(zone, http === 401 ? EXPIREE : message);
    return null;
  }
  const raison = `${nommer(envoye.type?.nom ?? "", envoye)} : ${message}`;
  const lien = retourAuChoix(commencee, envoye);
  const retirer = annoncerManque({ titre: "Réservation non envoyée", raison, ...lien });
  if (!retirer) commencee.aDire = message;
  return retirer;
}

/**
 * Says that a stay is already booked. `suite`: a sentence to add. `lien`: a way back, in place of the link to the stay.
 * The stay counts as seen only once the traveller has closed this message. Until then, the same request sent again is
 * no wish for a second room.
 */
function direPresente(
  commencee: Commencee,
  reservation: ReservationCreee,
  suite = "",
  lien?: Lien | null,
): void {
  const { code } = commencee.fiche;
  const message = annoncerManque({
    titre: "Demande déjà enregistrée",
    raison: `Vous avez déjà réservé : ${nommer(reservation.type_chambre.nom, reservation)}.${suite}`,
    adresse: adresseSejour(code, reservation.reference),
    retour: "Voir ma réservation",
    lu: () => {
      // A second message may wait: the traveller has left the form and sent another choice meanwhile.
      if (commencee.presente === message) commencee.presente = null;
      noterVue(code, reservation.reference);
    },
    ...lien,
  });
  commencee.presente = message;
}

/** Remembers that the traveller has seen a stay, and forgets the request that made it. */
const noterVue = (code: string, reference: string): void =>
  quandVisible(() => {
    oublierDemande(code);
    noterSejoursVus(reference);
  });

/**
 * Shows the result of sending `envoye`: on its form, or in a window if the traveller has left it. Called again when a
 * request that seemed lost is found.
 */
export function conclure(commencee: Commencee, envoye: Choix, issue: IssueReservation): Retrait {
  const { fiche, choix, corps, manquee } = commencee;
  commencee.enRoute = commencee.enRoute.filter((partie) => partie !== envoye);
  // null if the traveller has left the form, or if it now shows another choice.
  const zone = corps && choix && memeChoix(choix, envoye) ? vivant(corps) : null;
  montrerEnvoi(zone, false);
  if (issue.etat === "refusee") return direManque(commencee, envoye, issue, zone);

  const { reservation, ancienne } = issue;
  // Whether the traveller must be told: they believe that `envoye` failed, or an earlier request was found instead.
  const inattendue = ancienne || manquee === envoye;
  // Says nothing: the form no longer shows this choice, and the list of stays will show the booking.
  if (!zone && !inattendue) return null;
  commencee.manquee = null;
  if (ancienne) {
    const lien = zone ? null : retourAuChoix(commencee, envoye);
    direPresente(commencee, reservation, " Votre nouveau choix n’a pas été envoyé.", lien);
  } else if (zone) {
    noterVue(fiche.code, reservation.reference);
    commencee.saisie = null;
    reservationEnvoyee(zone, reservation, fiche);
  } else direPresente(commencee, reservation);
  return null;
}
