import { adresseCourante, adresseInterne } from "../../../commun/adresse.ts";
import type { Saisies } from "../../../commun/brouillon.ts";
import { el, lien, phrase } from "../../../commun/elements.ts";
import { blocEnvoi, dire, ligneErreur, occuper } from "../../../commun/envoi.ts";
import { enPanne, type ReponseApi, raisonEchec } from "../../../commun/serveur/reponse.ts";
import { vivant } from "../../../commun/vivant.ts";
import { appeler, avecPatience } from "../api.ts";
import { annoncerManque } from "../manque.ts";
import { marque } from "../marque.ts";
import { paramsRoute, remplacer } from "../navigation/adresses.ts";
import { detruireCarte } from "../recherche/carte-proche.ts";
import { contenu, VIE } from "../vie/etat.ts";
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
    el("p", null, ...phrase(texte)),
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

export function saisie(type: string, attributs: Readonly<Record<string, string>>): HTMLInputElement {
  const champ = el("input", "champ");
  champ.type = type;
  for (const [nom, valeur] of Object.entries(attributs)) champ.setAttribute(nom, valeur);
  return champ;
}

/** A field under its label; the help line is read out with it. */
export function champEtiquete(texte: string, champ: HTMLElement, id: string, aide?: string): HTMLElement {
  const groupe = el("div", "groupe");
  const etiquette = el("label", "etiquette", texte);
  etiquette.htmlFor = id;
  champ.id = id;
  groupe.append(etiquette, champ);
  if (aide) {
    const ligne = el("p", "qc-aide", aide);
    ligne.id = `${id}-aide`;
    champ.setAttribute("aria-describedby", ligne.id);
    groupe.append(ligne);
  }
  return groupe;
}

/** What is wrong, and the field that the traveller is led to. */
export interface Refus {
  message: string;
  champ?: HTMLElement | undefined;
}

interface DemandeSession {
  route: "clients/sessions" | "clients/inscription";
  groupes: HTMLElement[];
  erreur: { id: string; titre: string; refus: string; injoignable: string };
  bouton: { id: string; texte: string };
  /** Looks at what was typed: nothing is sent before all is well. */
  verifier(): Refus | null;
  corps(): object;
  /** Signs in with what was typed: the account may be there since a try that the server hasn't said it refused. */
  identifiants?(): object;
  /** A reply has come: empties the passwords that must not stay, and tells the field at fault. */
  repondu(reponse: ReponseApi): HTMLElement | undefined;
}

/** What is typed of a new account, its password aside: it lasts until a session opens, whoever's it is. */
export const INSCRIPTION: Saisies = [];

const EN_PANNE = "Serveur indisponible : réessayez dans un instant.";

/** The form sent last. One sent before it, and left for it, no longer opens the session of someone else. */
let dernier: HTMLFormElement | null = null;

/** One has had no answer, or none that tells what became of it: its account may be there. */
let perdue = false;

/** The form that opens a session. It stays busy from the tap until a refusal or the next screen. */
export function formulaireSession(demande: DemandeSession): HTMLFormElement {
  const formulaire = el("form", "qc-formulaire");
  formulaire.noValidate = true;
  const erreur = ligneErreur();
  erreur.id = demande.erreur.id;
  const bouton = el("button", "demarrage-bouton principal", demande.bouton.texte);
  bouton.type = "submit";
  bouton.id = demande.bouton.id;

  const adresse = adresseCourante();
  const refuser = ({ message, champ }: Refus) => {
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
    (champ?.closest(".groupe") ?? demande.groupes.at(-1))?.after(erreur);
    champ?.focus();
  };
  const envoyer = async () => {
    const refus = demande.verifier();
    if (refus) return refuser(refus);
    dernier = formulaire;
    occuper(bouton, true);
    dire(erreur, "");
    let reponse = await appeler("POST", demande.route, demande.corps()).catch(() => null);
    perdue ||= enPanne(reponse);
    if (!reponse?.success && perdue && demande.identifiants) {
      const essai = appeler("POST", "clients/sessions", demande.identifiants());
      const ouverte = await avecPatience(essai).catch(() => null);
      if (ouverte?.success) reponse = ouverte;
    }
    if (dernier !== formulaire) return;
    const champ = reponse ? demande.repondu(reponse) : undefined;
    if (reponse?.success) {
      INSCRIPTION.length = 0;
      perdue = false;
      await apresConnexion(reponse, retourDemande());
    } else refuser({ message: raisonEchec(reponse, { indisponible: EN_PANNE, ...demande.erreur }), champ });
  };
  formulaire.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    void pendantConnexion(envoyer);
  });
  formulaire.append(blocEnvoi(...demande.groupes, erreur, bouton));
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
