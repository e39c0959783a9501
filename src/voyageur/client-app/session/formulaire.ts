import { adresseCourante, adresseInterne } from "../../../commun/adresse.ts";
import { type Saisies, suivreSaisies } from "../../../commun/brouillon.ts";
import { el, lien } from "../../../commun/elements.ts";
import { blocEnvoi, occuper } from "../../../commun/formulaires/bloc-envoi.ts";
import { type Attributs, champEtiquete, saisie } from "../../../commun/formulaires/champ.ts";
import { dire, ligneErreur } from "../../../commun/formulaires/erreurs.ts";
import { objet } from "../../../commun/lecture.ts";
import { avecPatience } from "../../../commun/reseau.ts";
import { enPanne, type ReponseApi, raisonEchec } from "../../../commun/serveur/reponse.ts";
import { vivant } from "../../../commun/vivant.ts";
import { appeler } from "../api.ts";
import { annoncerManque } from "../manque.ts";
import { marque } from "../marque.ts";
import { paramsRoute, remplacer } from "../navigation/adresses.ts";
import { detruireCarte } from "../recherche/carte-proche.ts";
import { contenu, VIE } from "../vie/etat.ts";
import { appareil } from "./appareil.ts";
import { pendantConnexion } from "./en-cours.ts";
import { apresConnexion } from "./ouverture.ts";

/** Parts that the sign-in and registration screens share. */

/** Address where the traveller was going before the sign-in. */
export const retourDemande = (): string => adresseInterne(paramsRoute().get("retour")) ?? "#/catalogue";

/** Draws the frame of the sign-in and registration screens; returns the section to fill. */
export function baseConnexion(titre: string, texte: string): HTMLElement {
  document.documentElement.dataset.ecran = "connexion";
  const section = el(
    "section",
    "ecran qc-ecran",
    marque(48, "qc-connexion-marque"),
    el("h1", null, titre),
    el("p", null, texte),
  );
  if (!VIE.vrai) {
    detruireCarte();
    scrollTo(0, 0);
  }
  contenu().replaceChildren(section);
  return section;
}

export const nonConfiguree = (): HTMLElement =>
  ligneErreur("Application non configurée : l’adresse du serveur QUORVEL est absente.");

/** Returns what is typed in a field. */
type Lire<Nom extends string> = (nom: Nom) => string;

interface ChampSession<Nom extends string> {
  /** Name of the field in the request. */
  nom: Nom;
  id: string;
  libelle: string;
  attributs: Attributs;
  aide?: string;
  /** Returns the error to show beside this field, or false if it can be sent. */
  refus?: (lire: Lire<Nom>) => string | false;
}

interface DemandeSession<Nom extends string> {
  route: "clients/sessions" | "clients/inscription";
  /** Fields in the order in which they are shown and checked. All are sent except `confirmation`. */
  champs: readonly ChampSession<Nom>[];
  erreur: { id: string; titre: string; refus: string; injoignable: string };
  bouton: { id: string; texte: string };
  /** For a registration whose answer was lost: returns what to sign in with, since the account may already exist. */
  identifiants?: (lire: Lire<Nom>) => object;
  /** Whether this answer empties the password fields. null: no answer came. */
  vider: (reponse: ReponseApi | null) => boolean;
}

/**
 * Text typed in the registration form, except passwords, kept until a session opens. The sign-in form keeps nothing:
 * the next person must not find somebody else's number there.
 */
const INSCRIPTION: Saisies = [];

const EN_PANNE = "Serveur indisponible : réessayez dans un instant.";

/** The last form sent. The answer to an earlier one is ignored: it could open someone else's session. */
let dernier: HTMLFormElement | null = null;

/** A request failed or got no answer: the account may have been created all the same. */
let compteIncertain = false;

const estSecret = ({ type }: HTMLInputElement): boolean => type === "password";

/** The form that opens a session. It stays disabled from the tap until a refusal or the next screen. */
export function formulaireSession<Nom extends string>(demande: DemandeSession<Nom>): HTMLFormElement {
  const { route } = demande;
  const champs = demande.champs.map((champ) => ({ ...champ, controle: saisie(champ.attributs) }));
  const controles = champs.map(({ controle }) => controle);
  if (route === "clients/inscription") {
    suivreSaisies(INSCRIPTION, ...controles.filter((champ) => !estSecret(champ)));
  }
  const champDe = (cherche: unknown) => champs.find(({ nom }) => nom === cherche)?.controle;
  const lire = (nom: Nom) => {
    const champ = champDe(nom);
    return (champ && estSecret(champ) ? champ.value : champ?.value.trim()) ?? "";
  };

  const formulaire = el("form", "qc-formulaire");
  formulaire.noValidate = true;
  const erreur = ligneErreur();
  erreur.id = demande.erreur.id;
  const bouton = el("button", "demarrage-bouton principal", demande.bouton.texte);
  bouton.type = "submit";
  bouton.id = demande.bouton.id;

  const adresse = adresseCourante();
  const refuser = (message: string, champ?: HTMLElement) => {
    if (!vivant(formulaire)) {
      // The traveller has sent another form since: this refusal no longer matters.
      if (dernier !== formulaire) return;
      const { titre } = demande.erreur;
      annoncerManque({ titre, raison: message, adresse, retour: "Réessayer" });
      return;
    }
    occuper(bouton, false);
    dire(erreur, message, champ ?? formulaire);
    // Moves the error just below its field: at the end of the form, a small phone may not show it.
    (champ ?? controles.at(-1))?.closest(".groupe")?.after(erreur);
    champ?.focus();
  };
  const envoyer = async () => {
    for (const { refus, controle } of champs) {
      const message = refus?.(lire);
      if (message) return refuser(message, controle);
    }
    dernier = formulaire;
    occuper(bouton, true);
    dire(erreur, "");
    // Empty fields aren't sent.
    const corps = Object.fromEntries(champs.map(({ nom }) => [nom, lire(nom) || undefined]));
    const envoi = appeler("POST", route, { ...corps, confirmation: undefined, appareil: appareil() });
    let reponse = await envoi.catch(() => null);
    compteIncertain ||= enPanne(reponse);
    if (!reponse?.success && compteIncertain && demande.identifiants) {
      const essai = appeler("POST", "clients/sessions", {
        ...demande.identifiants(lire),
        appareil: appareil(),
      });
      const ouverte = await avecPatience(essai).catch(() => null);
      if (ouverte?.success) reponse = ouverte;
    }
    if (dernier !== formulaire) return;
    if (demande.vider(reponse)) {
      for (const champ of controles.filter(estSecret)) champ.value = "";
    }
    if (reponse?.success) {
      INSCRIPTION.length = 0;
      compteIncertain = false;
      return apresConnexion(reponse, retourDemande());
    }
    const raison = raisonEchec(reponse, { indisponible: EN_PANNE, ...demande.erreur });
    refuser(raison, champDe(objet(reponse?.data).champ));
  };
  formulaire.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    void pendantConnexion(envoyer);
  });
  const groupes = champs.map(({ controle, id, libelle, aide }) =>
    champEtiquete(controle, id, libelle, aide ? el("p", "qc-aide", aide) : null),
  );
  formulaire.append(blocEnvoi(...groupes, erreur, bouton));
  return formulaire;
}

/**
 * Link between the sign-in and registration screens, which keeps `retour`. It replaces the history entry, so that Back
 * doesn't lead to either of them after the sign-in.
 */
export function lienSession(ecran: "connexion" | "inscription", texte: string, retour: string): HTMLElement {
  const adresse = `#/${ecran}?retour=${encodeURIComponent(retour)}`;
  const element = lien(adresse, null, texte);
  element.addEventListener("click", (evenement) => {
    evenement.preventDefault();
    remplacer(adresse);
  });
  return element;
}
