import { EtatCompte } from "../../../commun/etat-compte.ts";
import { objet, texte } from "../../../commun/lecture.ts";
import { lireReservations, type ResumeReservation } from "../../../commun/serveur/reservation.ts";
import {
  changerCle,
  envoyerUneFois,
  type Issue,
  nouvelleTentative,
  type Tentative,
} from "../../../commun/une-fois.ts";
import { appeler, hasard } from "../api.ts";
import type { DemandeReservation } from "./choix.ts";

/** The booking under way in each establishment; it outlives the form, which may be left before the answer comes. */
const TENTATIVES = new EtatCompte(() => new Map<string, Tentative<ResumeReservation>>());

const ROUTE = "clients/moi/reservations";

/** References of the stays that this phone has heard of. One asked for now is none of them, even if it is alike. */
const connues = new Set<string>();

/** Reads them while the form is being filled in; the booking doesn't wait for them. */
export async function preparerEnvoi(): Promise<void> {
  const reponse = await appeler("GET", ROUTE).catch(() => null);
  if (!reponse?.success) return;
  for (const { reference } of lireReservations(reponse.data).en_cours) connues.add(reference);
}

export async function envoyerDemande(
  demande: DemandeReservation,
  type: string,
  suivie: () => boolean,
): Promise<Issue<ResumeReservation>> {
  const { etablissement, arrivee, depart } = demande;
  const tentatives = TENTATIVES.courant;
  const tentative = tentatives.get(etablissement) ?? nouvelleTentative<ResumeReservation>();
  tentatives.set(etablissement, tentative);
  const avant = new Set(connues);
  const issue = await envoyerUneFois(tentative, {
    route: ROUTE,
    corps: demande,
    cle: () => `qc-res-${hasard()}`,
    injoignable: "Serveur injoignable : vérifiez votre connexion. Rien n’a été envoyé.",
    suivie,
    trace: {
      route: ROUTE,
      trouver: (data) => {
        const trouvee = lireReservations(data).en_cours.find(
          (reservation) =>
            !avant.has(reservation.reference) &&
            reservation.etablissement.code === etablissement &&
            reservation.type_chambre === type &&
            reservation.arrivee === arrivee &&
            reservation.depart === depart,
        );
        return trouvee ?? null;
      },
    },
  });
  if (issue.etat === "acceptee") connues.add(texte(objet(issue.data).reference));
  if (issue.etat === "retrouvee") connues.add(issue.trouvee.reference);
  return issue;
}

/** Another choice is another request: under the old key, the answer to the old one might come back. */
export function changerDemande(): void {
  for (const tentative of TENTATIVES.courant.values()) changerCle(tentative);
}
