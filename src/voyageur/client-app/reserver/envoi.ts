import { hasard } from "../../../commun/hasard.ts";
import { lireReservations, RESERVATIONS } from "../../../commun/serveur/reservation.ts";
import { lireReservationCreee, type ReservationCreee } from "../../../commun/serveur/reservation-creee.ts";
import { changerCle, type Trace } from "../../../commun/tentative.ts";
import { envoyerUneFois, type Refusee, type Retrait } from "../../../commun/une-fois.ts";
import { fixerSejoursVus, sejoursConnus, sejoursVus } from "../sejours-connus.ts";
import { type Choix, demandeDe, memeChoix } from "./choix.ts";
import type { Commencee } from "./commencee.ts";
import { garderDemande, lireGardee, oublierDemande } from "./gardee.ts";

/** Result of sending a choice. `ancienne`: an earlier request was found instead, and this one wasn't sent. */
export type IssueReservation = Refusee | { etat: "faite"; reservation: ReservationCreee; ancienne: boolean };

/**
 * How to find the booking made for a choice, in the traveller's list of stays. `anciens`: references of stays to leave
 * out, since they are older.
 */
const trace = (
  code: string,
  { type, arrivee, depart, personnes }: Choix,
  anciens: readonly string[],
): Trace<ReservationCreee> => ({
  route: RESERVATIONS,
  trouver: (data) => {
    const trouvee = lireReservations(data).en_cours.find(
      (reservation) =>
        !anciens.includes(reservation.reference) &&
        reservation.etablissement.code === code &&
        reservation.type_chambre === type?.nom &&
        reservation.arrivee === arrivee &&
        reservation.depart === depart,
    );
    if (!trouvee) return null;
    const type_chambre = { nom: trouvee.type_chambre };
    return { ...trouvee, qr: null, type_chambre, personnes, tarif_nuit: type?.tarifs.nuit ?? 0 };
  },
});

const contenuDe = (code: string, choix: Choix): string => JSON.stringify(demandeDe(code, choix));

/**
 * Takes up a booking request whose result the traveller hasn't seen, because the application was closed: the phone has
 * kept the request. `envoyerUneFois` then looks on the server for the stay that the request may have made. `vus`:
 * references of the stays that the traveller has already seen, and that the search leaves out.
 */
function reprendreGardee({ fiche, tentative }: Commencee, vus: readonly string[]): void {
  const gardee = lireGardee(fiche.code);
  if (!gardee || tentative.perdue) return;
  const { cle, choix } = gardee;
  tentative.perdue = { cle, contenu: contenuDe(fiche.code, choix), trace: trace(fiche.code, choix, vus) };
}

/**
 * Sends a booking request for `choix`. The same choice keeps its idempotency key until the traveller knows whether it
 * is booked, even if the application was closed meanwhile: the server then books it only once.
 */
export function envoyerDemande(
  commencee: Commencee,
  choix: Choix,
  conclure: (issue: IssueReservation) => Retrait,
): Promise<void> {
  const { fiche, tentative, manquee } = commencee;
  const { code } = fiche;
  const vus = sejoursVus();
  reprendreGardee(commencee, vus);
  const repetee = tentative.perdue?.contenu === contenuDe(code, choix);
  // A refused choice keeps its key when it is sent again. Another choice gets a new key.
  const cle = (manquee && memeChoix(manquee, choix) && tentative.cle) || `qc-res-${hasard()}`;
  // Makes `envoyerUneFois` call the function `cle` below, which also keeps the request on the phone.
  changerCle(tentative);
  return envoyerUneFois(tentative, {
    route: RESERVATIONS,
    corps: () => demandeDe(code, choix),
    // Called only when a new request really leaves. Until then, the phone keeps the one before it.
    cle: () => {
      garderDemande(code, cle, choix);
      return cle;
    },
    injoignable: "Serveur injoignable : vérifiez votre connexion. Rien n’a été envoyé.",
    trace: trace(code, choix, sejoursConnus()),
    conclure: (issue) => {
      if (issue.etat === "refusee") {
        // The form is about to say that nothing was sent, but the list of stays may have shown the new stay meanwhile.
        // If this stay still counted as seen, "Confirmer la réservation" would book a second room.
        if (tentative.perdue) fixerSejoursVus(vus);
        else oublierDemande(code);
        return conclure(issue);
      }
      const reservation = issue.etat === "acceptee" ? lireReservationCreee(issue.data) : issue.trouvee;
      const dejaVue = repetee && vus.includes(reservation.reference);
      if (!dejaVue) return conclure({ etat: "faite", reservation, ancienne: issue.changee });
      // The traveller wants one more room: sends the choice again, under a new key.
      oublierDemande(code);
      void envoyerDemande(commencee, choix, conclure);
      return null;
    },
  });
}
