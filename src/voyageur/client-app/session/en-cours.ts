import { estConnexion } from "../../../commun/adresse.ts";
import { E } from "../etat.ts";
import { contenu } from "../vie/etat.ts";

/** The sign-ins that have left, until they are over. */
let envoyees = 0;

export async function pendantConnexion(envoyer: () => Promise<void>): Promise<void> {
  envoyees++;
  try {
    await envoyer();
  } finally {
    envoyees--;
  }
}

/**
 * Whether someone is signing in, or has begun to type: on somebody else's phone, maybe. The session of its owner, if it can
 * only open now, neither takes that away nor shows them what is hers. Who has just been accepted is waited for no more.
 */
export function connexionEnCours(): boolean {
  if (E.ouverture) return false;
  const { adresse = "", ecrite = false } = contenu().quorvelVisite ?? {};
  return envoyees > 0 || (estConnexion(adresse) && (ecrite || adresse.startsWith("#/inscription")));
}
