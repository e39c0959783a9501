import { racineApi } from "../../../commun/configuration.ts";
import { el, lien } from "../../../commun/elements.ts";
import { enPanne } from "../../../commun/serveur/reponse.ts";
import { paramsRoute } from "../navigation/adresses.ts";
import { appareil } from "../session/appareil.ts";
import {
  baseConnexion,
  champEtiquete,
  formulaireSession,
  lienSession,
  nonConfiguree,
  retourDemande,
  saisie,
} from "../session/formulaire.ts";
import { CONNEXION_INJOIGNABLE, phraseMotif } from "../session/motifs.ts";

export function ecranConnexion(): void {
  const retour = retourDemande();
  const section = baseConnexion("Connexion à votre espace client", phraseMotif(paramsRoute().get("motif")));
  if (!racineApi()) {
    section.append(nonConfiguree());
    return;
  }
  const identifiant = saisie("text", {
    autocomplete: "username",
    inputmode: "email",
    autocapitalize: "none",
    spellcheck: "false",
  });
  const motDePasse = saisie("password", { autocomplete: "current-password" });
  const formulaire = formulaireSession({
    route: "clients/sessions",
    groupes: [
      champEtiquete("Téléphone ou e-mail", identifiant, "qc-identifiant"),
      champEtiquete("Mot de passe", motDePasse, "qc-mdp"),
    ],
    erreur: {
      id: "qc-connexion-erreur",
      titre: "Connexion",
      refus: "Connexion refusée.",
      injoignable: CONNEXION_INJOIGNABLE,
    },
    bouton: { id: "qc-se-connecter", texte: "Se connecter" },
    verifier: () =>
      identifiant.value.trim() && motDePasse.value
        ? null
        : {
            message: "Indiquez votre téléphone ou votre e-mail, et votre mot de passe.",
            champ: identifiant.value.trim() ? motDePasse : identifiant,
          },
    corps: () => ({
      identifiant: identifiant.value.trim(),
      mot_de_passe: motDePasse.value,
      appareil: appareil(),
    }),
    repondu: (reponse) => {
      if (!enPanne(reponse)) motDePasse.value = "";
      return undefined;
    },
  });
  const sansCompte = lien("#/catalogue", null, "Continuer sans compte");
  sansCompte.id = "qc-sans-compte";
  section.append(
    formulaire,
    el("div", "qc-connexion-liens", lienSession("inscription", "Créer un compte", retour), sansCompte),
  );
}
