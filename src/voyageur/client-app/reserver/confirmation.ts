import { adresseReserver, nuitsAdresse } from "../../../commun/adresse.ts";
import { nuits } from "../../../commun/dates.ts";
import { taire } from "../navigation/adresses.ts";
import { memoriserRecherche, R } from "../recherche/criteres.ts";
import { connecte, exigerConnexion } from "../session/session.ts";
import { type Choix, fauteDe, memeChoix } from "./choix.ts";
import type { Commencee } from "./commencee.ts";
import { envoyerDemande } from "./envoi.ts";
import { conclure } from "./issue.ts";
import { direRefus, montrerEnvoi } from "./pied.ts";

function seReconnecter(code: string, { type }: Choix): void {
  const adresse = adresseReserver(code, type?.nom);
  // The form is left under the very address that the sign-in comes back to, and Back steps over it.
  taire(adresse);
  exigerConnexion(adresse, "reserver");
}

/** The nights chosen become those searched for. */
function retenirNuits(code: string, { type, arrivee, depart }: Choix): void {
  Object.assign(R, { arrivee, depart });
  memoriserRecherche();
  // Whoever comes back finds these nights, and no longer those that they came for.
  if (nuitsAdresse()) taire(adresseReserver(code, type?.nom, null));
}

function envoyer(commencee: Commencee, choix: Choix): void {
  const { corps, enRoute } = commencee;
  direRefus(corps, "");
  montrerEnvoi(corps, true);
  // The same choice may be on its way from a form left since: this one then waits for its answer.
  if (enRoute && memeChoix(enRoute, choix)) return;
  commencee.enRoute = choix;
  const partir = () => envoyerDemande(commencee, choix, (issue) => conclure(commencee, choix, issue));
  commencee.envoi = commencee.envoi.then(partir, partir);
}

/** Sends what the form shows, or says there what is wrong with it. */
export function confirmer(commencee: Commencee, choix: Choix): void {
  const { fiche, corps } = commencee;
  retenirNuits(fiche.code, choix);
  const faute = fauteDe(choix);
  if (faute) {
    const { arrivee, depart } = choix;
    const date = document.getElementById(arrivee ? "qc-res-depart" : "qc-res-arrivee");
    return direRefus(corps, faute, nuits(arrivee, depart) ? null : date);
  }
  if (connecte()) envoyer(commencee, choix);
  else seReconnecter(fiche.code, choix);
}
