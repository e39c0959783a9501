import { adresseReserver, adresseSejour, nuitsAdresse } from "../../../commun/adresse.ts";
import { dateCourte, nuits } from "../../../commun/dates.ts";
import { el, faits } from "../../../commun/elements.ts";
import {
  blocEnvoi,
  dire,
  effacerSurPlace,
  ligneErreur,
  occuper as signalerEnvoi,
} from "../../../commun/envoi.ts";
import { EtatCompte } from "../../../commun/etat-compte.ts";
import { propre } from "../../../commun/noms.ts";
import type { FicheEtablissement } from "../../../commun/serveur/fiche.ts";
import type { ReservationCreee } from "../../../commun/serveur/reservation-creee.ts";
import type { Retrait } from "../../../commun/une-fois.ts";
import { vivant } from "../../../commun/vivant.ts";
import { informer } from "../fenetre.ts";
import { icone } from "../icones.ts";
import { annoncerManque, quandCalme } from "../manque.ts";
import { aller, taire } from "../navigation/adresses.ts";
import { memoriserRecherche, R } from "../recherche/criteres.ts";
import { connecte, exigerConnexion } from "../session/session.ts";
import { type Choix, preparerDemande } from "./choix.ts";
import { oublierChoix } from "./commence.ts";
import { envoyerDemande, type IssueReservation, preparerEnvoi } from "./envoi.ts";
import { reservationEnvoyee } from "./envoyee.ts";

const CONFIRMER = "Confirmer la réservation";

/** The choice last sent to an establishment, for whoever comes back to it before they have seen what became of it. */
interface Envoyee {
  choix: Choix;
  enRoute: boolean;
  /** Why it never left, until it has been said. */
  raison: string;
  /** The screen that shows it, its choice, and what says there what became of it: those of the form drawn last. */
  corps: HTMLElement;
  lire: () => Choix;
  conclure: (envoyee: Envoyee, issue: IssueReservation) => Retrait;
}
const ENVOYEES = new EtatCompte(() => new Map<string, Envoyee>());

/** The choice on its way to an establishment, unless the traveller comes back for another room. */
export function choixEnRoute(code: string, typeChoisi: string | null): Choix | null {
  const envoyee = ENVOYEES.courant.get(code);
  if (!envoyee?.enRoute) return null;
  return typeChoisi === null || typeChoisi === envoyee.choix.type?.nom ? envoyee.choix : null;
}

/** How many persons the form starts with: those of the choice that it goes on with, else those searched for. */
export const personnesVoulues = (code: string): number =>
  ENVOYEES.courant.get(code)?.choix.personnes || Math.max(1, R.adultes + R.enfants);

function seReconnecter(code: string, { type }: Choix): void {
  const adresse = adresseReserver(code, type?.nom);
  // The form is left under the very address that the sign-in comes back to, and Back steps over it.
  taire(adresse);
  exigerConnexion(adresse, "reserver");
}

/** Where the booking screen says why nothing can be sent. */
export function erreurReservation(message = ""): HTMLElement {
  const ligne = ligneErreur(message);
  ligne.id = "qc-res-erreur";
  return ligne;
}

const PRESENTE = "Demande déjà enregistrée";

/** What is said of one that is there already, from a try whose answer was lost, when the form shows another choice. */
function direPresente({ type_chambre, arrivee, depart }: ReservationCreee): string {
  const reservation = `${propre(type_chambre.nom)}, ${dateCourte(arrivee)} → ${dateCourte(depart)}`;
  return `Vous avez déjà réservé : ${reservation}. Votre nouveau choix n’a pas été envoyé.`;
}

/**
 * Sends what the form holds; the body of the screen then shows the request sent. A form that shows the choice `enRoute`
 * waits for its answer.
 */
export function poserConfirmation(
  formulaire: HTMLFormElement,
  lire: () => Choix,
  corps: HTMLElement,
  fiche: FicheEtablissement,
  enRoute: Choix | null,
): void {
  const erreur = erreurReservation();
  const bouton = el("button", "demarrage-bouton principal qr-confirmer", CONFIRMER);
  bouton.id = "qc-confirmer";
  const mention = el(
    "p",
    "qr-mention",
    icone("calendrierCoche", 15),
    el("span", null, ...faits("Confirmée par l’établissement · sans paiement en ligne")),
  );
  formulaire.append(blocEnvoi(...formulaire.childNodes, erreur, bouton, mention));

  const refuser = (message: string, champ?: Element | null) => {
    dire(erreur, message, champ);
    erreur.scrollIntoView({ block: "center" });
  };
  const occuper = (occupe: boolean) => {
    signalerEnvoi(bouton, occupe);
    bouton.textContent = occupe ? "Envoi de la demande…" : CONFIRMER;
  };

  const envoyer = () => {
    const choix = lire();
    R.arrivee = choix.arrivee;
    R.depart = choix.depart;
    memoriserRecherche();
    // Whoever comes back finds these dates, and no longer those that they came for.
    if (nuitsAdresse()) taire(adresseReserver(fiche.code, choix.type?.nom, null));
    const faute = preparerDemande(fiche.code, choix);
    if (typeof faute === "string") {
      const date = choix.arrivee ? "depart" : "arrivee";
      return refuser(
        faute,
        nuits(choix.arrivee, choix.depart) ? null : formulaire.querySelector(`#qc-res-${date}`),
      );
    }
    if (!connecte()) return seReconnecter(fiche.code, choix);
    dire(erreur, "");
    occuper(true);
    const envoyee: Envoyee = { choix, enRoute: true, raison: "", corps, lire, conclure };
    ENVOYEES.courant.set(fiche.code, envoyee);
    envoyerDemande({
      etablissement: fiche.code,
      lire: () => envoyee.lire(),
      suivie: () => vivant(envoyee.corps) !== null,
      conclure: (issue) => {
        envoyee.enRoute = false;
        return envoyee.conclure(envoyee, issue);
      },
    });
  };
  const conclure: Envoyee["conclure"] = (envoyee, issue) => {
    occuper(false);
    const montre = vivant(corps);
    const faite = "reservation" in issue && !issue.changee;
    if (faite) oublierChoix(fiche.code, envoyee.choix);
    const envoyees = ENVOYEES.courant;
    if ((montre || faite) && envoyees.get(fiche.code) === envoyee) envoyees.delete(fiche.code);
    if (!montre) {
      if (faite) return;
      // The traveller has gone on, and would wait for a room that nobody was asked for.
      const [titre, raison] =
        "message" in issue
          ? ["Réservation non envoyée", issue.message]
          : [PRESENTE, direPresente(issue.reservation)];
      const adresse = adresseReserver(fiche.code, envoyee.choix.type?.nom, envoyee.choix);
      const retirer = annoncerManque({ titre, raison, adresse, retour: "Revenir à mon choix" });
      envoyee.raison = retirer ? "" : raison;
      return retirer;
    }
    if ("message" in issue) {
      refuser(
        issue.http === 401
          ? "Votre session a expiré : reconnectez-vous, votre choix est conservé."
          : issue.message,
      );
    } else if (issue.changee) {
      dire(erreur, "");
      // The traveller decides whether another one is needed.
      const adresse = adresseSejour(fiche.code, issue.reservation.reference);
      quandCalme(() => {
        // Sent meanwhile, or left, that choice has its own end.
        if (!formulaire.isConnected || envoyees.has(fiche.code)) return;
        informer(PRESENTE, direPresente(issue.reservation), [
          { texte: "Voir ma réservation", action: () => aller(adresse) },
          { texte: "Garder mon nouveau choix" },
        ]);
      });
    } else reservationEnvoyee(montre, issue.reservation, fiche);
  };
  const derniere = ENVOYEES.courant.get(fiche.code);
  if (derniere && (derniere.choix === enRoute || !derniere.enRoute)) {
    Object.assign(derniere, { corps, lire, conclure });
    if (derniere.enRoute) occuper(true);
    else {
      ENVOYEES.courant.delete(fiche.code);
      dire(erreur, derniere.raison);
    }
  }
  preparerEnvoi();
  formulaire.addEventListener("change", () => effacerSurPlace(erreur));
  formulaire.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    envoyer();
  });
}
