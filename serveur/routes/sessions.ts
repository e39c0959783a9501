import { randomUUID } from "node:crypto";
import { jourIso } from "../../src/commun/dates.ts";
import { objet, texte } from "../../src/commun/lecture.ts";
import type { Appareil } from "../contrat.ts";
import { accepter, type Gestionnaire, privee, type Route, refuser, route } from "../http.ts";
import { type Compte, type Monde, ouvrirSession } from "../monde.ts";
import { hacher, verifier } from "../mots-de-passe.ts";

/** Digits of a telephone number without the country's code: "+225 07 07 12 34 56" gives "0707123456". */
const chiffres = (telephone: string): string =>
  telephone.replace(/\D/g, "").replace(/^(00)?225(?=\d{10}$)/, "");

function trouverCompte(monde: Monde, identifiant: string): Compte | undefined {
  const email = identifiant.trim().toLowerCase();
  const numero = /^[\d\s+().-]+$/.test(identifiant) ? chiffres(identifiant) : "";
  return Array.from(monde.comptes.values()).find(
    (compte) =>
      (email !== "" && compte.email?.toLowerCase() === email) ||
      (numero !== "" && compte.telephone !== null && chiffres(compte.telephone) === numero),
  );
}

function lireAppareil(valeur: unknown): Appareil {
  const lu = objet(valeur);
  return {
    identifiant: texte(lu.identifiant),
    libelle: texte(lu.libelle),
    plateforme: texte(lu.plateforme),
    version_app: texte(lu.version_app),
  };
}

const ouvrir = (monde: Monde, compte: Compte, appareil: unknown) =>
  accepter<{ jeton: string }>({ jeton: ouvrirSession(monde, compte, lireAppareil(appareil)) });

const connecter: Gestionnaire<"POST clients/sessions"> = ({ monde, corps }) => {
  const compte = trouverCompte(monde, texte(corps.identifiant));
  // The same message for an unknown account and a wrong password: nobody can find out which accounts exist.
  return compte && verifier(texte(corps.mot_de_passe), compte.motDePasse)
    ? ouvrir(monde, compte, corps.appareil)
    : refuser(401, "Identifiant ou mot de passe incorrect.");
};

const inscrire: Gestionnaire<"POST clients/inscription"> = ({ monde, corps, maintenant }) => {
  const nom = texte(corps.nom_complet).trim();
  const telephone = texte(corps.telephone).trim();
  const email = texte(corps.email).trim();
  const motDePasse = texte(corps.mot_de_passe);
  const fautif = (champ: Exclude<keyof typeof corps, "appareil">, message: string) =>
    refuser(422, message, { champ });
  if (nom.length < 3) return fautif("nom_complet", "Indiquez votre nom complet.");
  if (!telephone && !email)
    return fautif("telephone", "Indiquez un numéro de téléphone ou une adresse e-mail.");
  if (telephone && chiffres(telephone).length < 8) {
    return fautif("telephone", "Ce numéro de téléphone est incomplet.");
  }
  if (email && !/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email)) {
    return fautif("email", "Cette adresse e-mail n’est pas valable.");
  }
  if (motDePasse.length < 8) {
    return fautif("mot_de_passe", "Le mot de passe doit contenir au moins 8 caractères.");
  }
  if (telephone && trouverCompte(monde, telephone)) {
    return fautif("telephone", "Un compte existe déjà avec ce numéro de téléphone.");
  }
  if (email && trouverCompte(monde, email)) {
    return fautif("email", "Un compte existe déjà avec cette adresse e-mail.");
  }
  const compte: Compte = {
    id: randomUUID(),
    nom_complet: nom,
    telephone: telephone || null,
    email: email || null,
    statut: "ACTIF",
    inscription: jourIso(maintenant),
    motDePasse: hacher(motDePasse),
    favoris: [],
  };
  monde.comptes.set(compte.id, compte);
  return ouvrir(monde, compte, corps.appareil);
};

export const sessions: Route[] = [
  route("POST clients/sessions", connecter),
  route("POST clients/inscription", inscrire),
  privee("DELETE clients/sessions/courante", ({ monde, jeton }) => {
    if (jeton) {
      monde.jetons.delete(jeton);
      monde.appareils.delete(jeton);
    }
    return accepter({});
  }),
  privee("PUT clients/moi/appareil/push", ({ monde, jeton, corps }) => {
    const appareil = monde.appareils.get(jeton ?? "");
    const push = { jeton: texte(corps.jeton), fournisseur: texte(corps.fournisseur) };
    if (!appareil || !push.jeton || push.fournisseur !== "FCM")
      return refuser(422, "Jeton de notification refusé.");
    appareil.push = push;
    return accepter({});
  }),
];
