import { CLE_SUIVI } from "../../../commun/cles-stockage.ts";
import { lireReservations, type ResumeReservation } from "../../../commun/serveur/reservation.ts";
import { lireObjet } from "../../../commun/stockage.ts";
import { envoyerUneFois, type Issue, nouvelleTentative, type Tentative } from "../../../commun/une-fois.ts";
import { hasard } from "../api.ts";
import type { DemandeReservation } from "./choix.ts";

/** The booking under way in each establishment; it outlives the form, which may be left before the answer comes. */
const tentatives = new Map<string, Tentative<ResumeReservation>>();

const ROUTE = "clients/moi/reservations";

export function envoyerDemande(
  demande: DemandeReservation,
  type: string,
  suivie: () => boolean,
): Promise<Issue<ResumeReservation>> {
  const { etablissement, arrivee, depart } = demande;
  const tentative = tentatives.get(etablissement) ?? nouvelleTentative<ResumeReservation>();
  tentatives.set(etablissement, tentative);
  // A stay that the phone knew already may well be the same one, booked on purpose.
  const connues = lireObjet(CLE_SUIVI);
  return envoyerUneFois(tentative, {
    route: ROUTE,
    corps: demande,
    cle: () => `qc-res-${hasard()}`,
    injoignable: "Serveur injoignable : vérifiez votre connexion. Rien n’a été envoyé.",
    suivie,
    trace: {
      route: ROUTE,
      trouver: (data) => {
        const { en_cours, passees } = lireReservations(data);
        const trouvee = [...en_cours, ...passees].find(
          (reservation) =>
            !(reservation.reference in connues) &&
            reservation.etablissement.code === etablissement &&
            reservation.type_chambre === type &&
            reservation.arrivee === arrivee &&
            reservation.depart === depart,
        );
        return trouvee ?? null;
      },
    },
  });
}

/** Another choice is another request: under the old key, the answer to the old one might come back. */
export function changerDemande(): void {
  for (const tentative of tentatives.values()) tentative.cle = "";
}
