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
import type { ResumeReservation } from "../../../commun/serveur/reservation.ts";
import { lireReservationCreee } from "../../../commun/serveur/reservation-creee.ts";
import type { Issue } from "../../../commun/une-fois.ts";
import { EtatVisite, vivant } from "../../../commun/vivant.ts";
import { informer } from "../fenetre.ts";
import { icone } from "../icones.ts";
import { annoncerManque } from "../manque.ts";
import { aller, taire } from "../navigation/adresses.ts";
import { memoriserRecherche, R } from "../recherche/criteres.ts";
import { connecte, exigerConnexion } from "../session/session.ts";
import { type Choix, preparerDemande } from "./choix.ts";
import { oublierChoix } from "./commence.ts";
import { envoyerDemande, preparerEnvoi } from "./envoi.ts";
import { reservationEnvoyee } from "./envoyee.ts";

const CONFIRMER = "Confirmer la réservation";

/** The choice last sent to an establishment, for whoever comes back to it before they have seen what became of it. */
interface Envoyee {
  choix: Choix;
  enRoute: boolean;
  /** Why it never left, until it has been said. */
  raison: string;
  /** The screen that shows it, and what says there what became of it: those of the form drawn last. */
  corps: HTMLElement;
  conclure: (envoyee: Envoyee, issue: Issue<ResumeReservation>) => void;
}
const ENVOYEES = new EtatCompte(() => new Map<string, Envoyee>());

/** The choice on its way to an establishment, unless the traveller comes back for another room. */
export function choixEnRoute(code: string, typeChoisi: string | null): Choix | null {
  const envoyee = ENVOYEES.courant.get(code);
  if (!envoyee?.enRoute) return null;
  return typeChoisi === null || typeChoisi === envoyee.choix.type?.nom ? envoyee.choix : null;
}

/** How many persons there are in the choice that the end of the session interrupted. */
const INTERROMPU = new EtatVisite(() => ({ personnes: 0 }));

/** How many persons the form starts with: those of the choice that it goes on with, else those searched for. */
export const personnesVoulues = (corps: HTMLElement, code: string): number =>
  INTERROMPU.de(corps).personnes ||
  ENVOYEES.courant.get(code)?.choix.personnes ||
  Math.max(1, R.adultes + R.enfants);

function seReconnecter(corps: HTMLElement, code: string, { type, personnes }: Choix): void {
  const adresse = adresseReserver(code, type?.nom);
  INTERROMPU.de(corps).personnes = personnes;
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

/** What is said of one that is there already, most likely from a try whose answer was lost. */
function direPresente({ type_chambre, arrivee, depart }: ResumeReservation, changee: boolean): string {
  const reservation = `${propre(type_chambre)}, ${dateCourte(arrivee)} → ${dateCourte(depart)}`;
  return `Vous avez déjà réservé : ${reservation}.${changee ? " Votre nouveau choix n’a pas été envoyé." : ""}`;
}

/** The traveller decides whether another one is needed. */
function annoncerPresente(trouvee: ResumeReservation, changee: boolean): void {
  const { etablissement, reference } = trouvee;
  informer(PRESENTE, direPresente(trouvee, changee), [
    {
      texte: "Voir ma réservation",
      action: () => aller(adresseSejour(etablissement.code, reference)),
    },
    { texte: changee ? "Garder mon nouveau choix" : "Fermer" },
  ]);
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

  const envoyer = async () => {
    const choix = lire();
    R.arrivee = choix.arrivee;
    R.depart = choix.depart;
    memoriserRecherche();
    // Whoever comes back finds these dates, and no longer those that they came for.
    if (nuitsAdresse()) taire(adresseReserver(fiche.code, choix.type?.nom, null));
    const demande = preparerDemande(fiche.code, choix);
    if (typeof demande === "string") {
      const date = choix.arrivee ? "depart" : "arrivee";
      return refuser(
        demande,
        nuits(choix.arrivee, choix.depart) ? null : formulaire.querySelector(`#qc-res-${date}`),
      );
    }
    if (!connecte()) return seReconnecter(corps, fiche.code, choix);
    dire(erreur, "");
    occuper(true);
    const envoyee: Envoyee = { choix, enRoute: true, raison: "", corps, conclure };
    ENVOYEES.courant.set(fiche.code, envoyee);
    const suivie = () => vivant(envoyee.corps) !== null;
    const issue = await envoyerDemande(demande, choix.type?.nom ?? "", suivie);
    envoyee.enRoute = false;
    envoyee.conclure(envoyee, issue);
  };
  const conclure: Envoyee["conclure"] = (envoyee, issue) => {
    occuper(false);
    const montre = vivant(corps);
    const faite = issue.etat === "acceptee" || (issue.etat === "retrouvee" && !issue.changee);
    if (faite) oublierChoix(fiche.code);
    const envoyees = ENVOYEES.courant;
    if ((montre || faite) && envoyees.get(fiche.code) === envoyee) envoyees.delete(fiche.code);
    if (!montre) {
      if (faite) return;
      // The traveller has gone on, and would wait for a room that nobody was asked for.
      const [titre, raison] =
        issue.etat === "refusee"
          ? ["Réservation non envoyée", issue.message]
          : [PRESENTE, direPresente(issue.trouvee, true)];
      const adresse = adresseReserver(fiche.code, envoyee.choix.type?.nom, envoyee.choix);
      const dite = annoncerManque({ titre, raison, adresse, retour: "Revenir à mon choix" });
      envoyee.raison = dite ? "" : raison;
      return;
    }
    if (issue.etat === "acceptee") {
      return reservationEnvoyee(montre, lireReservationCreee(issue.data), fiche);
    }
    if (issue.etat === "retrouvee") return annoncerPresente(issue.trouvee, issue.changee);
    refuser(
      issue.http === 401
        ? "Votre session a expiré : reconnectez-vous, votre choix est conservé."
        : issue.message,
    );
  };
  const derniere = ENVOYEES.courant.get(fiche.code);
  if (derniere && derniere.choix === enRoute) {
    Object.assign(derniere, { corps, conclure });
    occuper(true);
  } else if (derniere && !derniere.enRoute) {
    ENVOYEES.courant.delete(fiche.code);
    dire(erreur, derniere.raison);
  }
  preparerEnvoi();
  formulaire.addEventListener("change", () => effacerSurPlace(erreur));
  formulaire.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    void envoyer();
  });
}
