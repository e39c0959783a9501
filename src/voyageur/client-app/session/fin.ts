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
 * Loads the account after a 401, to know whether the session is really over. If it is, a screen that needs a session
 * opens the sign-in, which leads back to this screen. But a traveller who has begun something here isn't interrupted,
 * unless they have just asked for something (`parGeste`). The booking form handles the end of the session by itself.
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
