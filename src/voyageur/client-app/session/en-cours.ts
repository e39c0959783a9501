import { estConnexion } from "../../../commun/adresse.ts";
import { E } from "../etat.ts";
import { contenu } from "../vie/etat.ts";

/** Number of sign-ins waiting for their answer. */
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
 * Whether someone has begun to sign in or to register. They may be using somebody else's phone: until they finish, the
 * session kept on the phone doesn't open, since it would show them the owner's account. A sign-in that the server has
 * accepted no longer counts.
 */
export function connexionEnCours(): boolean {
  if (E.ouverture) return false;
  const { adresse = "", ecrite = false } = contenu().quorvelVisite ?? {};
  return envoyees > 0 || (estConnexion(adresse) && (ecrite || adresse.startsWith("#/inscription")));
}
