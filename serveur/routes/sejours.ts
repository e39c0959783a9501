import { texte } from "../../src/commun/lecture.ts";
import {
  type Appel,
  accepter,
  type Demande,
  type Donnees,
  type Gestionnaire,
  type NomRoute,
  privee,
  type Route,
  refuser,
} from "../http.ts";
import type { Compte } from "../monde.ts";
import { heure, type Reservation, reserver } from "../reservations.ts";
import { annulerDirectement, demanderAnnulation, retirerDemande } from "../sejours/annulation.ts";
import { evaluer, reclamer } from "../sejours/avis.ts";
import { declarerPaiement, enregistrerNumero } from "../sejours/caisse.ts";
import { detail, dossier, listes } from "../sejours/fiches.ts";
import type { Refus } from "../sejours/suite.ts";

const SEJOUR = "clients/moi/reservations/{code}/{reference}";
type NomSejour = Extract<NomRoute, `${string} ${typeof SEJOUR}${string}`>;

/** `le`: the time of the request. */
type Sejour = { compte: Compte; reservation: Reservation; le: string };

/** Declares a route about one booking. Another traveller's booking gets a 404, as if it didn't exist. */
function surReservation<N extends NomSejour>(nom: N, traiter: Gestionnaire<N, Sejour>): Route {
  return privee(nom, (demande) => {
    const { monde, parametres, compte, maintenant } = demande;
    const reservation = monde.reservations.get(parametres.reference ?? "");
    return reservation?.compte === compte.id && reservation.etablissement.code === parametres.code
      ? traiter({ ...demande, reservation, le: heure(maintenant) })
      : refuser(404, "Réservation introuvable.");
  });
}

/** Declares a route that changes a booking: `regle` makes the change, or refuses it. */
const ecriture = <N extends NomSejour>(
  nom: N,
  regle: (demande: Demande<N> & Sejour) => Refus,
  donnees: (demande: Demande<N> & Sejour) => Donnees<N>,
): Route =>
  surReservation(nom, (demande) => {
    const refus = regle(demande);
    return refus ? refuser(422, refus) : accepter(donnees(demande));
  });

const rien = () => ({});
const fiche = ({ monde, reservation }: Appel & Sejour) => detail(monde, reservation);

export const sejours: Route[] = [
  privee("GET clients/moi/reservations", ({ monde, compte }) =>
    accepter(
      listes(
        Array.from(monde.reservations.values()).filter((reservation) => reservation.compte === compte.id),
      ),
    ),
  ),
  privee("POST clients/moi/reservations", ({ monde, compte, corps, maintenant }) => {
    const faite = reserver(monde, compte, corps, maintenant);
    if (typeof faite === "string") return refuser(422, faite);
    const { reference, qr, etablissement, type_chambre, arrivee, depart, nuits, personnes } = faite;
    return accepter({
      reference,
      qr,
      etablissement: { nom: etablissement.nom },
      type_chambre: { nom: type_chambre },
      arrivee,
      depart,
      nuits,
      personnes,
      tarif_nuit: faite.tarif_nuit,
      total: faite.total,
    });
  }),
  surReservation(`GET ${SEJOUR}`, (demande) => accepter(fiche(demande))),
  surReservation(`GET ${SEJOUR}/complet`, ({ monde, reservation, maintenant }) =>
    accepter(dossier(monde, reservation, maintenant)),
  ),
  ecriture(
    `POST ${SEJOUR}/reclamations`,
    ({ reservation, corps, le }) => reclamer(reservation, corps, le),
    rien,
  ),
  ecriture(
    `POST ${SEJOUR}/evaluation`,
    ({ reservation, corps, maintenant }) => evaluer(reservation, corps, maintenant),
    rien,
  ),
  ecriture(
    `POST ${SEJOUR}/numero`,
    ({ reservation, corps }) => enregistrerNumero(reservation, texte(corps.telephone)),
    rien,
  ),
  ecriture(
    `POST ${SEJOUR}/paiements`,
    ({ monde, reservation, corps, le }) => declarerPaiement(monde, reservation, corps, le),
    rien,
  ),
  ecriture(
    `POST ${SEJOUR}/annulation`,
    ({ reservation, corps }) => annulerDirectement(reservation, texte(corps.motif).trim()),
    fiche,
  ),
  ecriture(
    `POST ${SEJOUR}/annulation/demande`,
    ({ monde, reservation, corps, le }) => demanderAnnulation(monde, reservation, corps, le),
    fiche,
  ),
  ecriture(`POST ${SEJOUR}/annulation/retrait`, ({ reservation }) => retirerDemande(reservation), fiche),
  privee("GET clients/moi/codes", ({ monde, compte, maintenant }) =>
    accepter({
      codes: monde.codes
        .filter((code) => code.compte === compte.id && code.expire > maintenant.getTime())
        .map(({ id, code, etablissement, reference, expire }) => ({
          id,
          code,
          etablissement,
          reference,
          expire_dans_s: Math.ceil((expire - maintenant.getTime()) / 1000),
        })),
    }),
  ),
];
