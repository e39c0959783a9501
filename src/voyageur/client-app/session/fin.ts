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
 * After a 401 of any route of the account, which alone ends nothing: the account tells whether the session is over.
 * A screen that needs one then leads through the sign-in and back, if the traveller asked for something (`parGeste`)
 * or hasn't begun anything there. Any other stays as it is. The booking form says by itself what to do.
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
