import { lireReservations, type ResumeReservation } from "../../../commun/serveur/reservation.ts";
import {
  changerCle,
  envoyerUneFois,
  type Issue,
  nouvelleTentative,
  oublierCle,
  type Tentative,
} from "../../../commun/une-fois.ts";
import { appeler, avecPatience, hasard } from "../api.ts";
import { jeton } from "../session/jeton.ts";
import type { DemandeReservation } from "./choix.ts";

/** The booking under way in each establishment; it outlives the form, which may be left before the answer comes. */
const tentatives = new Map<string, Tentative<ResumeReservation>>();
/** Whose keys they hold: a new session has its own. */
let porteur = jeton();

const ROUTE = "clients/moi/reservations";

const toutes = (data: unknown): ResumeReservation[] => {
  const { en_cours, passees } = lireReservations(data);
  return [...en_cours, ...passees];
};

/** References of the stays booked before this one, which may be alike on purpose; null when they couldn't be read. */
let connues: Promise<ReadonlySet<string> | null> | null = null;

async function lireConnues(): Promise<ReadonlySet<string> | null> {
  const reponse = await appeler("GET", ROUTE).catch(() => null);
  if (reponse?.success) return new Set(toutes(reponse.data).map(({ reference }) => reference));
  connues = null;
  return null;
}

/** Reads them while the form is being filled in: should an answer be lost, the new booking is told from them. */
export function preparerEnvoi(): void {
  connues = lireConnues();
}

export async function envoyerDemande(
  demande: DemandeReservation,
  type: string,
  suivie: () => boolean,
): Promise<Issue<ResumeReservation>> {
  const { etablissement, arrivee, depart } = demande;
  const tentative = tentatives.get(etablissement) ?? nouvelleTentative<ResumeReservation>();
  tentatives.set(etablissement, tentative);
  if (porteur !== jeton()) for (const ancienne of tentatives.values()) oublierCle(ancienne);
  porteur = jeton();
  connues ??= lireConnues();
  const avant = await avecPatience(connues).catch(() => null);
  const issue = await envoyerUneFois(tentative, {
    route: ROUTE,
    corps: demande,
    cle: () => `qc-res-${hasard()}`,
    injoignable: "Serveur injoignable : vérifiez votre connexion. Rien n’a été envoyé.",
    suivie,
    trace: {
      route: ROUTE,
      trouver: (data) => {
        const trouvee = toutes(data).find(
          (reservation) =>
            avant?.has(reservation.reference) === false &&
            reservation.etablissement.code === etablissement &&
            reservation.type_chambre === type &&
            reservation.arrivee === arrivee &&
            reservation.depart === depart,
        );
        return trouvee ?? null;
      },
    },
  });
  // There is one more by now.
  if (issue.etat !== "refusee") connues = null;
  return issue;
}

/** Another choice is another request: under the old key, the answer to the old one might come back. */
export function changerDemande(): void {
  for (const tentative of tentatives.values()) changerCle(tentative);
}
