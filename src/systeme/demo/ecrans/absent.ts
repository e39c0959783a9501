import { bouton, el } from "../../../commun/elements.ts";
import type { Module } from "../../../commun/espaces/catalogue.ts";
import { icone } from "../../../commun/icones-metier.ts";
import { guillemets } from "../../../commun/typographie.ts";
import { VERSION } from "../etat.ts";
import { confirmerPuisInformer } from "../fenetres/confirmation.ts";

const CONNEXION = "Connexion au serveur QUORVEL";

const PRESENTATION = [
  "Cette version présente l’organisation de l’application mobile par espace métier.",
  "Toutes les données affichées sont fictives. Aucune donnée n’est lue, enregistrée ni envoyée : l’application n’établit aucune connexion réseau.",
  "Chaque action métier demande une confirmation, puis indique qu’elle est en attente du raccordement au serveur. Aucune réservation, aucun paiement ni aucune modification n’est effectué.",
  `Les écrans ${guillemets("Non disponible dans QUORVEL")} signalent des fonctionnalités qui n’existent pas encore dans l’application.`,
];

export function ecranApropos(): HTMLElement {
  return el(
    "section",
    "ecran ecran-apropos",
    el(
      "header",
      "entete-module",
      el("h1", "entete-titre", "Démonstration QUORVEL Mobile"),
      el("p", "entete-desc", `Version ${VERSION}`),
    ),
    el("div", "carte statique", ...PRESENTATION.map((texte) => el("p", "paragraphe", texte))),
    el(
      "div",
      "pile-boutons",
      bouton(CONNEXION, "bouton secondaire", () => confirmerPuisInformer(CONNEXION)),
    ),
  );
}

/** Draws the page of a feature that the application doesn't have yet. */
export function rendreAbsent(module: Module, section: HTMLElement): void {
  section.append(
    el(
      "div",
      "etat-vide indisponible",
      el("div", "etat-vide-icone", icone("absent", 28)),
      el("p", "etat-vide-titre", "Fonctionnalité absente de l’application"),
      el("p", null, "texte" in module ? module.texte : ""),
      el(
        "p",
        "etat-vide-note",
        "Cet écran situe la fonctionnalité dans l’application ; il ne propose aucune action.",
      ),
    ),
  );
}
