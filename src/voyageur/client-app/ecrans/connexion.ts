import { racineApi } from "../../../commun/configuration.ts";
import { el, lien } from "../../../commun/elements.ts";
import { paramsRoute } from "../navigation/adresses.ts";
import {
  baseConnexion,
  formulaireSession,
  lienSession,
  nonConfiguree,
  retourDemande,
} from "../session/formulaire.ts";
import { CONNEXION_MANQUEE, phraseMotif } from "../session/motifs.ts";

const INCOMPLETE = "Indiquez votre téléphone ou votre e-mail, et votre mot de passe.";

export function ecranConnexion(): void {
  const retour = retourDemande();
  const section = baseConnexion("Connexion à votre espace client", phraseMotif(paramsRoute().get("motif")));
  if (!racineApi()) {
    section.append(nonConfiguree());
    return;
  }
  const formulaire = formulaireSession({
    route: "clients/sessions",
    champs: [
      {
        nom: "identifiant",
        id: "qc-identifiant",
        libelle: "Téléphone ou e-mail",
        attributs: {
          autocomplete: "username",
          inputmode: "email",
          autocapitalize: "none",
          spellcheck: "false",
        },
        refus: (lire) => !lire("identifiant") && INCOMPLETE,
      },
      {
        nom: "mot_de_passe",
        id: "qc-mdp",
        libelle: "Mot de passe",
        attributs: { type: "password", autocomplete: "current-password" },
        refus: (lire) => !lire("mot_de_passe") && INCOMPLETE,
      },
    ],
    erreur: { id: "qc-connexion-erreur", titre: "Connexion", ...CONNEXION_MANQUEE },
    bouton: { id: "qc-se-connecter", texte: "Se connecter" },
    vider: (reponse) => reponse !== null,
  });
  const sansCompte = lien("#/catalogue", null, "Continuer sans compte");
  sansCompte.id = "qc-sans-compte";
  section.append(
    formulaire,
    el("div", "qc-connexion-liens", lienSession("inscription", "Créer un compte", retour), sansCompte),
  );
}
