/** Why the traveller is asked to sign in, by the `motif` of the address. */
const MOTIFS = new Map([
  ["reserver", "Connectez-vous pour réserver : votre choix est conservé."],
  ["favori", "Connectez-vous pour enregistrer vos établissements favoris."],
  ["espace", "Connectez-vous pour ouvrir votre espace personnel."],
]);

const SANS_MOTIF =
  "Connectez-vous avec le numéro de téléphone ou l’adresse e-mail de votre compte client QUORVEL.";

export const phraseMotif = (motif = ""): string => MOTIFS.get(motif) ?? SANS_MOTIF;

/** Messages for a sign-in that fails, when the server gives no reason itself. */
export const CONNEXION_MANQUEE = {
  refus: "Connexion refusée.",
  injoignable: "Serveur injoignable : la connexion demande le réseau.",
};
