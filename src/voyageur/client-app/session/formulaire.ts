import { adresseCourante, adresseInterne } from "../../../commun/adresse.ts";
import { type Saisies, suivreSaisies } from "../../../commun/brouillon.ts";
import { el, lien } from "../../../commun/elements.ts";
import { blocEnvoi, dire, ligneErreur, occuper } from "../../../commun/envoi.ts";
import { type Attributs, champEtiquete, saisie } from "../../../commun/formulaires/champ.ts";
import { objet } from "../../../commun/lecture.ts";
import { enPanne, type ReponseApi, raisonEchec } from "../../../commun/serveur/reponse.ts";
import { vivant } from "../../../commun/vivant.ts";
import { appeler, avecPatience } from "../api.ts";
import { annoncerManque } from "../manque.ts";
import { marque } from "../marque.ts";
import { paramsRoute, remplacer } from "../navigation/adresses.ts";
import { detruireCarte } from "../recherche/carte-proche.ts";
import { contenu, VIE } from "../vie/etat.ts";
import { appareil } from "./appareil.ts";
import { pendantConnexion } from "./en-cours.ts";
import { apresConnexion } from "./ouverture.ts";

/** What sign-in and registration are both made of. */

/** Where the traveller was going. */
export const retourDemande = (): string => adresseInterne(paramsRoute().get("retour")) ?? "#/catalogue";

/** The frame of both screens; returns the section to fill. */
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

/** What is typed in a field. */
type Lire<Nom extends string> = (nom: Nom) => string;

interface ChampSession<Nom extends string> {
  /** The server's own for it. */
  nom: Nom;
  id: string;
  libelle: string;
  attributs: Attributs;
  aide?: string;
  /** Why what is typed can't be sent: told beside this field. */
  refus?: (lire: Lire<Nom>) => string | false;
}

interface DemandeSession<Nom extends string> {
  route: "clients/sessions" | "clients/inscription";
  /** In the order in which they are shown and checked. All are sent but the one named `confirmation`. */
  champs: readonly ChampSession<Nom>[];
  erreur: { id: string; titre: string; refus: string; injoignable: string };
  bouton: { id: string; texte: string };
  /** Signs in with what was typed: the account may be there since a try that the server hasn't said it refused. */
  identifiants?: (lire: Lire<Nom>) => object;
  /** Whether the passwords go once this has come. */
  vider: (reponse: ReponseApi | null) => boolean;
}

/**
 * What is typed in the registration, its passwords aside: it lasts until a session opens, whoever's it is. A sign-in is
 * short, and the next person must not find somebody's number there: nothing of it is kept.
 */
const INSCRIPTION: Saisies = [];

const EN_PANNE = "Serveur indisponible : réessayez dans un instant.";

/** The form sent last. One sent before it, and left for it, no longer opens the session of someone else. */
let dernier: HTMLFormElement | null = null;

/** One has had no answer, or none that tells what became of it: its account may be there. */
let perdue = false;

const estSecret = ({ type }: HTMLInputElement): boolean => type === "password";

/** The form that opens a session. It stays busy from the tap until a refusal or the next screen. */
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
      // Whoever has sent another one has nothing more to hear of it.
      if (dernier !== formulaire) return;
      const { titre } = demande.erreur;
      annoncerManque({ titre, raison: message, adresse, retour: "Réessayer" });
      return;
    }
    occuper(bouton, false);
    dire(erreur, message, champ ?? formulaire);
    // Beside its field: below the last one it may be off the screen of a small phone.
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
    // What is left empty is not sent.
    const corps = Object.fromEntries(champs.map(({ nom }) => [nom, lire(nom) || undefined]));
    const envoi = appeler("POST", route, { ...corps, confirmation: undefined, appareil: appareil() });
    let reponse = await envoi.catch(() => null);
    perdue ||= enPanne(reponse);
    if (!reponse?.success && perdue && demande.identifiants) {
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
      perdue = false;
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

/** From one screen to the other, `retour` kept. Neither leaves an entry that Back would meet after the sign-in. */
export function lienSession(ecran: "connexion" | "inscription", texte: string, retour: string): HTMLElement {
  const adresse = `#/${ecran}?retour=${encodeURIComponent(retour)}`;
  const element = lien(adresse, null, texte);
  element.addEventListener("click", (evenement) => {
    evenement.preventDefault();
    remplacer(adresse);
  });
  return element;
}
