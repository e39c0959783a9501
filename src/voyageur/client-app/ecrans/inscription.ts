import { suivreSaisies } from "../../../commun/brouillon.ts";
import { racineApi } from "../../../commun/configuration.ts";
import { el } from "../../../commun/elements.ts";
import { objet, texte } from "../../../commun/lecture.ts";
import { appareil } from "../session/appareil.ts";
import {
  baseConnexion,
  champEtiquete,
  formulaireSession,
  INSCRIPTION,
  lienSession,
  nonConfiguree,
  type Refus,
  retourDemande,
  saisie,
} from "../session/formulaire.ts";
import { VIE } from "../vie/etat.ts";

const NOM_MINIMAL = 3;
const MOT_DE_PASSE_MINIMAL = 8;

export function ecranInscription(): void {
  const retour = retourDemande();
  const section = baseConnexion(
    "Créer votre compte client",
    "Un seul compte pour réserver, suivre vos séjours et retrouver vos établissements favoris.",
  );
  if (!racineApi()) {
    section.append(nonConfiguree());
    return;
  }
  const nom = saisie("text", { autocomplete: "name", maxlength: "120" });
  const telephone = saisie("tel", { autocomplete: "tel", inputmode: "tel", maxlength: "25" });
  const email = saisie("email", { autocomplete: "email", autocapitalize: "none", maxlength: "190" });
  const motDePasse = saisie("password", { autocomplete: "new-password" });
  const confirmation = saisie("password", { autocomplete: "new-password" });
  suivreSaisies(INSCRIPTION, nom, telephone, email);
  /** The fields by the name that the server gives them. */
  const champs = new Map([
    ["nom_complet", nom],
    ["telephone", telephone],
    ["email", email],
    ["mot_de_passe", motDePasse],
  ]);

  const verifier = (): Refus | null => {
    if (nom.value.trim().length < NOM_MINIMAL) {
      return { message: "Indiquez votre nom complet.", champ: nom };
    }
    if (!telephone.value.trim() && !email.value.trim()) {
      return { message: "Indiquez un numéro de téléphone ou une adresse e-mail.", champ: telephone };
    }
    if (motDePasse.value.length < MOT_DE_PASSE_MINIMAL) {
      return { message: "Le mot de passe doit contenir au moins 8 caractères.", champ: motDePasse };
    }
    if (motDePasse.value !== confirmation.value) {
      return { message: "Les deux mots de passe ne sont pas identiques.", champ: confirmation };
    }
    return null;
  };

  const formulaire = formulaireSession({
    route: "clients/inscription",
    groupes: [
      champEtiquete("Nom complet", nom, "qc-ins-nom"),
      champEtiquete("Téléphone", telephone, "qc-ins-tel", "Téléphone ou e-mail : au moins l’un des deux."),
      champEtiquete("E-mail", email, "qc-ins-mail"),
      champEtiquete("Mot de passe", motDePasse, "qc-ins-mdp", "Au moins 8 caractères."),
      champEtiquete("Confirmer le mot de passe", confirmation, "qc-ins-mdp2"),
    ],
    erreur: {
      id: "qc-inscription-erreur",
      titre: "Inscription",
      refus: "Inscription refusée.",
      injoignable: "Serveur injoignable : l’inscription demande le réseau.",
    },
    bouton: { id: "qc-creer-compte", texte: "Créer mon compte" },
    verifier,
    // What is left empty is not sent.
    corps: () => ({
      nom_complet: nom.value.trim(),
      telephone: telephone.value.trim() || undefined,
      email: email.value.trim() || undefined,
      mot_de_passe: motDePasse.value,
      appareil: appareil(),
    }),
    identifiants: () => ({
      identifiant: email.value.trim() || telephone.value.trim(),
      mot_de_passe: motDePasse.value,
      appareil: appareil(),
    }),
    repondu: ({ success, data }) => {
      if (!success) return champs.get(texte(objet(data).champ));
      motDePasse.value = "";
      confirmation.value = "";
      return undefined;
    },
  });
  section.append(
    formulaire,
    el("div", "qc-connexion-liens", lienSession("connexion", "J’ai déjà un compte", retour)),
  );
  if (!VIE.vrai) nom.focus();
}
