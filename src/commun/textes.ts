/** Sentences that several screens use word for word. */
export const NON_ABOUTIE = "La demande n’a pas abouti. Réessayez.";
export const INJOIGNABLE = "Serveur injoignable.";
export const RIEN_ENVOYE = "Serveur injoignable : rien n’a été envoyé.";
export const SANS_RESEAU = "Serveur injoignable : vérifiez votre connexion.";
/** Shown instead of a figure that is missing. */
export const NON_DISPONIBLE = "Non disponible";

/** Shown on a form after a new sign-in, if the session had ended before the request was sent. */
export const nonParti = (manque: string): string =>
  `${manque} : votre session s’est terminée avant. Votre saisie est gardée.`;
