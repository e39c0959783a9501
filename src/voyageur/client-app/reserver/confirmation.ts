import { adresseReserver, nuitsAdresse } from "../../../commun/adresse.ts";
import { nuits } from "../../../commun/dates.ts";
import { direMaintenant } from "../manque.ts";
import { corrigerAdresse } from "../navigation/adresses.ts";
import { memoriserRecherche, R } from "../recherche/criteres.ts";
import { connecte, exigerConnexion } from "../session/session.ts";
import { type Choix, fauteDe, memeChoix } from "./choix.ts";
import type { Commencee } from "./commencee.ts";
import { envoyerDemande } from "./envoi.ts";
import { conclure } from "./issue.ts";
import { direRefus, montrerEnvoi } from "./pied.ts";

function seReconnecter(code: string, { type }: Choix): void {
  const adresse = adresseReserver(code, type?.nom);
  // Gives the form the address that the sign-in leads back to. Otherwise, the history would hold the form twice.
  corrigerAdresse(adresse);
  exigerConnexion(adresse, "reserver");
}

/** Puts the chosen nights into the search. */
function retenirNuits(code: string, { type, arrivee, depart }: Choix): void {
  Object.assign(R, { arrivee, depart });
  memoriserRecherche();
  // Removes the former dates from the address. Otherwise the form would show them again when the traveller comes back.
  if (nuitsAdresse()) corrigerAdresse(adresseReserver(code, type?.nom, null));
}

function envoyer(commencee: Commencee, choix: Choix): void {
  const { corps, enRoute } = commencee;
  direRefus(corps, "");
  montrerEnvoi(corps, true);
  // Another form of this hotel has already sent the same choice: wait for its answer.
  if (enRoute.some((partie) => memeChoix(partie, choix))) return;
  commencee.enRoute = [choix, ...enRoute];
  const partir = () => envoyerDemande(commencee, choix, (issue) => conclure(commencee, choix, issue));
  commencee.envoi = commencee.envoi.then(partir, partir);
}

/** Sends the choice that the form shows, or says there what is wrong with it. */
export function confirmer(commencee: Commencee, choix: Choix): void {
  const { fiche, corps } = commencee;
  retenirNuits(fiche.code, choix);
  const faute = fauteDe(choix);
  if (faute) {
    const { arrivee, depart } = choix;
    const date = document.getElementById(arrivee ? "qc-res-depart" : "qc-res-arrivee");
    return direRefus(corps, faute, nuits(arrivee, depart) ? null : date);
  }
  // The traveller doesn't know yet that an earlier request has booked a room: tells them before they book another.
  if (commencee.presente) {
    direMaintenant(commencee.presente);
    return direRefus(corps, "Rien d’autre n’a été envoyé.");
  }
  if (connecte()) envoyer(commencee, choix);
  else seReconnecter(fiche.code, choix);
}
