import { dateJour } from "../../../commun/dates.ts";
import { bouton, el } from "../../../commun/elements.ts";
import { badge } from "../../../commun/espaces/elements.ts";
import { etatReservation } from "../../../commun/espaces/reservations.ts";
import { alerteErreur } from "../../../commun/formulaires/champ.ts";
import { compteLie, joindre } from "../../../commun/typographie.ts";
import { redessiner } from "../../../systeme/demo/cadre/redessiner.ts";
import {
  boiteDialogue,
  corpsDialogue,
  noteDialogue,
  ouvrir,
} from "../../../systeme/demo/fenetres/dialogue.ts";
import type { Reservation } from "../demo-reception/publie.ts";
import { modeleReception } from "../modele.ts";
import { ficheArriveeR } from "./fiche.ts";
import { formulaireReference } from "./reference.ts";

function trouvee(reservation: Reservation): HTMLButtonElement {
  const { ref, client, type, arrivee, nuits } = reservation;
  const element = bouton("", "rc-trouvee", () => ficheArriveeR(reservation, []));
  const date = `arrivée ${dateJour(arrivee, false).toLowerCase()}`;
  element.append(
    el("span", "rc-trouvee-tete", el("strong", null, ref), badge(...etatReservation(reservation))),
    el("span", "rc-trouvee-detail", joindre(client, type, date, compteLie(nuits, "nuit"))),
    el("span", "rc-trouvee-suite", "Ouvrir la réservation ›"),
  );
  return element;
}

/** Booking that the simulated scan finds: if possible, that of a known client who arrives today. */
function prochainClient(): Reservation | undefined {
  const { plan, regles } = modeleReception();
  const attendus = plan.reservations.filter((une) => regles.raisonSansArrivee(une) === null);
  const connus = attendus.filter(({ titulaire }) => !titulaire.nouveau);
  return connus.find(({ arrivee }) => arrivee === 0) ?? connus[0] ?? attendus[0];
}

/** Opens the window that finds a guest's booking, by its QR code or by its reference. */
export function rechercheArriveeR(mode: "qr" | "ref"): void {
  const champ = el("input");
  const { ligne, signaler } = alerteErreur("rc-recherche-erreur", champ);
  const resultat = el("div", "rc-resultat");
  resultat.ariaLive = "polite";
  /** Shows an error, and removes the booking found before. */
  const echouer = (erreur: string) => {
    signaler(erreur);
    resultat.replaceChildren();
  };
  const rechercher = (texte: string) => {
    // Reading a photo takes time: the window may have been closed meanwhile.
    if (!resultat.isConnected) return;
    const { plan, regles } = modeleReception();
    const reponse = regles.rechercherAccueil(plan, texte);
    if (!reponse.ok) return echouer(reponse.erreur);
    signaler(null);
    if (reponse.importee) {
      // An online booking has just joined the hotel's plan: the page behind must show it. Drawing the page closes this
      // window, so open it again.
      redessiner();
      ouvrir(boite);
    }
    const suite = trouvee(reponse.reservation);
    resultat.replaceChildren(el("h3", null, "Résultat"), suite);
    // Moving the focus hides the phone's keyboard, and scrolls to the booking found.
    suite.focus();
  };

  const simuler = () => {
    const reservation = prochainClient();
    if (!reservation) return echouer("Aucune réservation à accueillir pour la démonstration.");
    rechercher(reservation.ref);
    resultat.prepend(
      noteDialogue(
        `Scan simulé : QR code de la réservation ${reservation.ref} lu. Ouvrez la réservation pour vérifier l’identité puis la valider.`,
      ),
    );
  };
  const parCode = (): Node[] => {
    const zone = el("div", "pile-boutons");
    modeleReception().regles.zoneQr(zone, el, rechercher, echouer);
    zone.append(
      bouton("Simuler un scan (démonstration)", "bouton secondaire", simuler),
      bouton("Saisir la référence", "bouton secondaire", () => rechercheArriveeR("ref")),
    );
    const consigne =
      "Scannez le QR code de la réservation présenté par le client (photo), ou choisissez une image.";
    return [...corpsDialogue(consigne), zone];
  };

  const boite = boiteDialogue(
    "consultation",
    mode === "qr" ? "Rechercher par QR code" : "Rechercher par référence",
    [
      ...(mode === "qr" ? parCode() : [formulaireReference("rc-reference", champ, null, rechercher)]),
      ligne,
      resultat,
      noteDialogue(
        "Réservations de la réception et réservations en ligne de l’espace client (HÔTEL DÉMO). Démonstration : aucune donnée n’est transmise.",
      ),
    ],
    [{ texte: "Fermer", classe: "bouton secondaire" }],
  );
  ouvrir(boite);
  if (mode !== "qr") champ.focus();
}

/** Section with the two buttons that find the booking of a guest who arrives. */
export function outilsArriveeR(): HTMLElement {
  const entree = (signe: string, texte: string, mode: "qr" | "ref") => {
    const classe = mode === "qr" ? "bouton" : "bouton secondaire";
    const element = bouton("", classe, () => rechercheArriveeR(mode));
    const emoji = el("span", "emoji", signe);
    emoji.ariaHidden = "true";
    element.ariaHasPopup = "dialog";
    element.append(emoji, el("span", null, texte));
    return element;
  };
  const section = el(
    "section",
    "rc-arrivee",
    el("h2", null, "Arrivée d’un client : retrouvez sa réservation"),
    el(
      "div",
      null,
      entree("📷", "Rechercher par QR code", "qr"),
      entree("🔎", "Rechercher par référence", "ref"),
    ),
  );
  section.ariaLabel = "Retrouver une réservation";
  return section;
}
