import { racineApi } from "../../../commun/configuration.ts";
import { el } from "../../../commun/elements.ts";
import {
  baseConnexion,
  formulaireSession,
  lienSession,
  nonConfiguree,
  retourDemande,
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
  const formulaire = formulaireSession({
    route: "clients/inscription",
    champs: [
      {
        nom: "nom_complet",
        id: "qc-ins-nom",
        libelle: "Nom complet",
        attributs: { autocomplete: "name", maxlength: 120 },
        refus: (lire) => lire("nom_complet").length < NOM_MINIMAL && "Indiquez votre nom complet.",
      },
      {
        nom: "telephone",
        id: "qc-ins-tel",
        libelle: "Téléphone",
        attributs: { type: "tel", autocomplete: "tel", inputmode: "tel", maxlength: 25 },
        aide: "Téléphone ou e-mail : au moins l’un des deux.",
        refus: (lire) =>
          !lire("telephone") && !lire("email") && "Indiquez un numéro de téléphone ou une adresse e-mail.",
      },
      {
        nom: "email",
        id: "qc-ins-mail",
        libelle: "E-mail",
        attributs: { type: "email", autocomplete: "email", autocapitalize: "none", maxlength: 190 },
      },
      {
        nom: "mot_de_passe",
        id: "qc-ins-mdp",
        libelle: "Mot de passe",
        attributs: { type: "password", autocomplete: "new-password" },
        aide: "Au moins 8 caractères.",
        refus: (lire) =>
          lire("mot_de_passe").length < MOT_DE_PASSE_MINIMAL &&
          "Le mot de passe doit contenir au moins 8 caractères.",
      },
      {
        nom: "confirmation",
        id: "qc-ins-mdp2",
        libelle: "Confirmer le mot de passe",
        attributs: { type: "password", autocomplete: "new-password" },
        refus: (lire) =>
          lire("mot_de_passe") !== lire("confirmation") && "Les deux mots de passe ne sont pas identiques.",
      },
    ],
    erreur: {
      id: "qc-inscription-erreur",
      titre: "Inscription",
      refus: "Inscription refusée.",
      injoignable: "Serveur injoignable : l’inscription demande le réseau.",
    },
    bouton: { id: "qc-creer-compte", texte: "Créer mon compte" },
    identifiants: (lire) => ({
      identifiant: lire("email") || lire("telephone"),
      mot_de_passe: lire("mot_de_passe"),
    }),
    vider: (reponse) => reponse?.success === true,
  });
  section.append(
    formulaire,
    el("div", "qc-connexion-liens", lienSession("connexion", "J’ai déjà un compte", retour)),
  );
  if (!VIE.vrai) formulaire.querySelector("input")?.focus();
}
