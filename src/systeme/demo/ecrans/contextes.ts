import { el } from "../../../commun/elements.ts";
import type { Composants } from "../../../commun/espaces/composants.ts";
import type {
  BoutonDialogue,
  ConfirmerQuestion,
  ContexteDepannage,
  ContexteFichesClients,
  ContexteTechnicien,
  Fenetre,
} from "../../../commun/espaces/contexte.ts";
import { motifReserve, roleActeur } from "../cadre/acces.ts";
import { executer, informerInchange } from "../cadre/executer.ts";
import { redessiner } from "../cadre/redessiner.ts";
import { catalogue, etat } from "../etat.ts";
import { boiteDialogue, fermerSiOuvert, informer, ouvrir, questionner } from "../fenetres/dialogue.ts";
import { consulter } from "../fenetres/fiche.ts";
import { ScriptAbsent } from "./espaces/ecran.ts";

/** This file makes the contexts: objects through which the engine lends its functions to the workspaces' pages. */

export function composants(): Composants {
  const { QUORVEL_UI } = window;
  if (!QUORVEL_UI) throw new ScriptAbsent("composants absents");
  return QUORVEL_UI;
}

export const base = () => ({ D: catalogue(), UI: composants() });

const FERMER: BoutonDialogue = { texte: "Fermer" };
export const FERMER_SECONDAIRE: BoutonDialogue = { texte: "Fermer", classe: "bouton secondaire" };

/** "Fermer" is a secondary button when the window has a main one: a link, a form, or a button that leads on. */
const fermeture = (contenu: readonly Node[]): BoutonDialogue =>
  contenu.some((noeud) => noeud instanceof Element && noeud.matches("a, form, .dialogue-suite"))
    ? FERMER_SECONDAIRE
    : FERMER;

export const fenetre: Fenetre = (titre, contenu, boutons = [fermeture(contenu)]) =>
  ouvrir(boiteDialogue("consultation", titre, contenu, boutons));

/** Asks to confirm, with this note, then runs the action through `executer`, which reports any error. */
export const confirmerAvec =
  (note: string): ConfirmerQuestion =>
  (titre, texte, action) =>
    questionner({ titre, texte, note }, () => executer(titre, action));

/** Why actions are disabled while the user reads another workspace; null: they aren't. */
export const motifConsultation = (): string | null => (etat.consultationCourante ? motifReserve() : null);

export const contexteClients = (): ContexteFichesClients => ({
  el,
  acteur: roleActeur(),
  consultation: motifConsultation(),
  fenetre,
  fermer: fermerSiOuvert,
  informer,
});

export const contexteTechnicien = (note: string): ContexteTechnicien => ({
  ...base(),
  acteur: roleActeur(),
  consulter,
  rafraichir: redessiner,
  dialogue: (titre, contenu) => fenetre(titre, contenu, [FERMER_SECONDAIRE]),
  fermer: fermerSiOuvert,
  confirmer: confirmerAvec(note),
  informer: informerInchange,
});

/** Context of the windows where the administrator and the manager decide on repairs. */
export const contexteDepannage = (role: ContexteDepannage["role"]): ContexteDepannage => ({
  ...contexteTechnicien("Démonstration : décision locale, en mémoire uniquement ; rien n’est transmis."),
  role,
});
