import { adresseSejour } from "../../../commun/adresse.ts";
import { montant } from "../../../commun/argent.ts";
import { dateEntiere } from "../../../commun/dates.ts";
import { el, lien, lignes } from "../../../commun/elements.ts";
import { objet, texte } from "../../../commun/lecture.ts";
import { quandVenus } from "../../../commun/pieces.ts";
import { insister } from "../../../commun/reprise.ts";
import type { FicheEtablissement } from "../../../commun/serveur/fiche.ts";
import { routeReservation } from "../../../commun/serveur/reservation.ts";
import type { ReservationCreee } from "../../../commun/serveur/reservation-creee.ts";
import { compte, joindre } from "../../../commun/typographie.ts";
import { icone } from "../icones.ts";

/** Marks this history entry as booked: Back then skips the form and opens the hotel's page. */
const noterReservee = (): void => history.replaceState({ ...objet(history.state), reservee: true }, "");

export const estReservee = (): boolean => objet(history.state).reservee === true;

const NOTE =
  "Vous pouvez payer tout ou partie en ligne. L’établissement vérifie votre paiement et confirme la chambre. Présentez ce QR code à votre arrivée.";

function dessinerQr(texte: string): HTMLElement | string {
  try {
    const image = window.QUORVEL_QR?.svg(texte, 170);
    return image ? el("div", "qs-qr-image qc-res-qr", image) : "QR code indisponible.";
  } catch {
    return ""; // The text is too long for a QR code: the reference is shown anyway.
  }
}

/**
 * Creates the place of the QR code and fills it when the code can be drawn. A late answer can write in `place` without
 * `vivant`, because this screen is never refreshed.
 */
function placeQr({ qr, reference }: ReservationCreee, code: string): HTMLElement {
  const place = el("div");
  const dessiner = (contenu: string) => {
    if (contenu) quandVenus(["QUORVEL_QR"], () => place.replaceChildren(dessinerQr(contenu)));
  };
  if (qr !== null) dessiner(qr);
  else
    void insister(routeReservation(code, reference), () => place.isConnected).then((reponse) =>
      dessiner(texte(objet(reponse?.data).qr)),
    );
  return place;
}

function billet(reservation: ReservationCreee, code: string): HTMLElement {
  const { nuits, personnes } = reservation;
  const reference = el("b", "qr-reference", reservation.reference);
  const qr = placeQr(reservation, code);
  const haut = el("div", "qr-billet-haut", el("small", null, "Référence"), reference, qr);
  return el(
    "div",
    "qr-billet",
    haut,
    lignes("qc-tarifs qc-res-recap", [
      ["Chambre", reservation.type_chambre.nom],
      ["Arrivée", dateEntiere(reservation.arrivee)],
      ["Départ", dateEntiere(reservation.depart)],
      ["Séjour", joindre(compte(nuits, "nuit"), personnes && compte(personnes, "personne"))],
      ["Tarif", `${montant(reservation.tarif_nuit)} / nuit`],
      ["Total estimé", montant(reservation.total)],
    ]),
  );
}

/** Shows "Demande envoyée" in place of the form. */
export function reservationEnvoyee(
  corps: HTMLElement,
  reservation: ReservationCreee,
  fiche: FicheEtablissement,
): void {
  const adresse = adresseSejour(fiche.code, reservation.reference);
  const embleme = el("div", "grand-losange", icone("calendrierCoche", 34));
  const titre = el("h1", null, "Demande envoyée");
  titre.tabIndex = -1;
  const somme = montant(reservation.total);
  const payer = lien(`${adresse}?payer=1`, "demarrage-bouton principal", `Payer maintenant · ${somme}`);
  payer.id = "qc-res-payer";
  const hotel = reservation.etablissement.nom || "L’établissement";
  const bloc = el(
    "div",
    "qc-res-ok",
    embleme,
    titre,
    el("p", null, `${hotel} a bien reçu votre demande. Elle sera confirmée par sa réception.`),
    el("span", "badge attente", "En attente de confirmation"),
    billet(reservation, fiche.code),
    el("p", "qr-note", NOTE),
    payer,
    lien(adresse, "demarrage-bouton secondaire", "Suivre ma réservation"),
  );
  corps.replaceChildren(bloc);
  noterReservee();
  scrollTo(0, 0);
  // The button that had the focus is gone. From the title, a screen reader reads on.
  titre.focus({ preventScroll: true });
}
