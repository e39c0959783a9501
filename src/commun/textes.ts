/** Sentences that several screens share to the letter. */
export const NON_ABOUTIE = "La demande n’a pas abouti. Réessayez.";
export const INJOIGNABLE = "Serveur injoignable.";
export const RIEN_ENVOYE = "Serveur injoignable : rien n’a été envoyé.";
export const SANS_RESEAU = "Serveur injoignable : vérifiez votre connexion.";
/** In place of a figure that can't be had. */
export const NON_DISPONIBLE = "Non disponible";

/** What a form says, after the sign-in, of something that hadn't left when the session ended. */
export const nonParti = (manque: string): string =>
  `${manque} : votre session s’est terminée avant. Votre saisie est gardée.`;
