import { adresseCourante } from "../../../commun/adresse.ts";
import { accorderBarres } from "../cadre.ts";
import { aller } from "../navigation/adresses.ts";
import { contenu } from "../vie/etat.ts";
import { recommencer } from "../vie/rafraichissement.ts";
import { jeton } from "./jeton.ts";
import { chargerCompte } from "./session.ts";

let verification = false;
let demandee = false;

/**
 * Called after a 401 from a route of the account: loads the account to know whether the session is really over. If it
 * is, a screen that needs a session leads to the sign-in and back. It does so when the traveller asked for something
 * (`parGeste`) or hasn't begun anything there. The booking form deals with it by itself.
 */
export async function verifierSession(parGeste: boolean): Promise<void> {
  demandee ||= parGeste;
  if (verification) return;
  verification = true;
  await chargerCompte();
  verification = false;
  const mener = demandee;
  demandee = false;
  if (jeton()) return;
  recommencer();
  accorderBarres();
  const adresse = adresseCourante();
  const { privee, entamee } = contenu().quorvelVisite ?? {};
  if (privee && (mener || !entamee) && !adresse.startsWith("#/reserver/")) aller(adresse);
}
