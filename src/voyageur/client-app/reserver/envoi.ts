import { outils } from "../../../commun/coque.ts";
import { EtatCompte } from "../../../commun/etat-compte.ts";
import { insister } from "../../../commun/reprise.ts";
import { lireReservations, RESERVATIONS } from "../../../commun/serveur/reservation.ts";
import { lireReservationCreee, type ReservationCreee } from "../../../commun/serveur/reservation-creee.ts";
import { changerCle, nouvelleTentative, type Tentative } from "../../../commun/tentative.ts";
import { envoyerUneFois, type Requete, type Retrait } from "../../../commun/une-fois.ts";
import { hasard } from "../api.ts";
import { type Choix, preparerDemande } from "./choix.ts";

/** The booking under way in each establishment; it outlives the form, which may be left before the answer comes. */
const TENTATIVES = new EtatCompte(() => new Map<string, Tentative<ReservationCreee>>());

/** References of the stays that this phone has heard of. One asked for now is none of them, even if it is alike. */
const connues = new Set<string>();

/** Reads them while the form is being filled in; the booking doesn't wait for them. */
export async function preparerEnvoi(): Promise<void> {
  const reponse = await insister(RESERVATIONS, outils().connecte);
  if (!reponse?.success) return;
  for (const { reference } of lireReservations(reponse.data).en_cours) connues.add(reference);
}

/** What became of a booking: why there is none, or the one there is; `changee` when the form shows another choice. */
export type IssueReservation =
  { message: string; http?: number } | { reservation: ReservationCreee; changee: boolean };

interface Envoi extends Pick<Requete<ReservationCreee>, "suivie"> {
  etablissement: string;
  /** What the form shows, by now. */
  lire: () => Choix;
  conclure: (issue: IssueReservation) => Retrait;
}

export function envoyerDemande({ etablissement, lire, suivie, conclure }: Envoi): void {
  const { type, arrivee, depart, personnes } = lire();
  const tentatives = TENTATIVES.courant;
  const tentative = tentatives.get(etablissement) ?? nouvelleTentative<ReservationCreee>();
  tentatives.set(etablissement, tentative);
  const avant = new Set(connues);
  void envoyerUneFois(tentative, {
    route: RESERVATIONS,
    corps: () => {
      const demande = preparerDemande(etablissement, lire());
      return typeof demande === "string" ? {} : demande;
    },
    cle: () => `qc-res-${hasard()}`,
    injoignable: "Serveur injoignable : vérifiez votre connexion. Rien n’a été envoyé.",
    suivie,
    trace: {
      route: RESERVATIONS,
      trouver: (data) => {
        const trouvee = lireReservations(data).en_cours.find(
          (reservation) =>
            !avant.has(reservation.reference) &&
            reservation.etablissement.code === etablissement &&
            reservation.type_chambre === type?.nom &&
            reservation.arrivee === arrivee &&
            reservation.depart === depart,
        );
        if (!trouvee) return null;
        const type_chambre = { nom: trouvee.type_chambre };
        return { ...trouvee, qr: "", type_chambre, personnes, tarif_nuit: type?.tarifs.nuit ?? 0 };
      },
    },
    conclure: (issue) => {
      if (issue.etat === "refusee") return conclure(issue);
      const reservation = issue.etat === "acceptee" ? lireReservationCreee(issue.data) : issue.trouvee;
      connues.add(reservation.reference);
      return conclure({ reservation, changee: issue.changee });
    },
  });
}

/** Another choice is another request: under the old key, the answer to the old one might come back. */
export function changerDemande(): void {
  for (const tentative of TENTATIVES.courant.values()) changerCle(tentative);
}
