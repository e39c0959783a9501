import type { ReservationCreee } from "../../src/commun/serveur/reservation-creee.ts";
import { accepter, type Demande, privee, type Reponse, type Route, refuser } from "../http.ts";
import type { Compte } from "../monde.ts";
import { heure, type Reservation, reserver } from "../reservations.ts";
import { annulerDirectement, demanderAnnulation, retirerDemande } from "../sejours/annulation.ts";
import { evaluer, reclamer } from "../sejours/avis.ts";
import { declarerPaiement, enregistrerNumero } from "../sejours/caisse.ts";
import { detail, dossier, type Envoi, listes } from "../sejours/fiches.ts";
import type { Refus } from "../sejours/suite.ts";

const RESERVATION = "clients/moi/reservations/{code}/{reference}";

type DemandeSejour = Demande & { compte: Compte; reservation: Reservation; le: string };

/** Declares a route about one booking. Another traveller's booking gets a 404, as if it didn't exist. */
function surReservation(methode: string, suite: string, traiter: (demande: DemandeSejour) => Reponse): Route {
  return privee(methode, RESERVATION + suite, (demande) => {
    const { monde, parametres, compte, maintenant } = demande;
    const reservation = monde.reservations.get(parametres.reference ?? "");
    return reservation?.compte === compte.id && reservation.etablissement.code === parametres.code
      ? traiter({ ...demande, reservation, le: heure(maintenant) })
      : refuser(404, "Réservation introuvable.");
  });
}

/** Declares a route that changes a booking: `regle` makes the change, or refuses it. */
const ecriture = (
  suite: string,
  regle: (demande: DemandeSejour) => Refus,
  donnees: (demande: DemandeSejour) => object = () => ({}),
): Route =>
  surReservation("POST", suite, (demande) => {
    const refus = regle(demande);
    return refus ? refuser(422, refus) : accepter(donnees(demande));
  });

const fiche = ({ monde, reservation }: DemandeSejour): object => detail(monde, reservation);
const motif = (corps: DemandeSejour["corps"]): string =>
  typeof corps.motif === "string" ? corps.motif.trim() : "";

export const sejours: Route[] = [
  privee("GET", "clients/moi/reservations", ({ monde, compte }) =>
    accepter(
      listes(
        Array.from(monde.reservations.values()).filter((reservation) => reservation.compte === compte.id),
      ),
    ),
  ),
  privee("POST", "clients/moi/reservations", ({ monde, compte, corps, maintenant }) => {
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
    } satisfies Envoi<ReservationCreee>);
  }),
  surReservation("GET", "", (demande) => accepter(fiche(demande))),
  surReservation("GET", "/complet", ({ monde, reservation, maintenant }) =>
    accepter(dossier(monde, reservation, maintenant)),
  ),
  ecriture("/reclamations", ({ reservation, corps, le }) => reclamer(reservation, corps, le)),
  ecriture("/evaluation", ({ reservation, corps, maintenant }) => evaluer(reservation, corps, maintenant)),
  ecriture("/numero", ({ reservation, corps }) =>
    enregistrerNumero(reservation, typeof corps.telephone === "string" ? corps.telephone : ""),
  ),
  ecriture("/paiements", ({ monde, reservation, corps, le }) =>
    declarerPaiement(monde, reservation, corps, le),
  ),
  ecriture("/annulation", ({ reservation, corps }) => annulerDirectement(reservation, motif(corps)), fiche),
  ecriture(
    "/annulation/demande",
    ({ monde, reservation, corps, le }) => demanderAnnulation(monde, reservation, corps, le),
    fiche,
  ),
  ecriture("/annulation/retrait", ({ reservation }) => retirerDemande(reservation), fiche),
  privee("GET", "clients/moi/codes", ({ monde, compte, maintenant }) =>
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
