import { laisserVoir, retenirAppuis, surGeste } from "../../../commun/appui.ts";
import { unSeulAppui } from "../../../commun/double-appui.ts";
import { bouton, el, faits } from "../../../commun/elements.ts";
import type { BoutonDialogue } from "../../../commun/espaces/contexte.ts";
import { icone } from "../../../commun/icones-metier.ts";
import { INSECABLE } from "../../../commun/typographie.ts";
import type {} from "../../ui/publie.ts";
import { desactiverAction } from "../cadre/acces.ts";
import { focaliserRemplacant, visible } from "../cadre/remplacant.ts";
import { etat } from "../etat.ts";
import { PAGE } from "../page.ts";
import { fenetreModifiee } from "./saisie.ts";

/** The workspaces show one window at a time: another one takes its place. */
const VERROU = "dialogue";

let suite: (() => void) | null = null;

/** Runs once the window shown is closed, however that happens; not when another one takes its place. */
export function aLaFermeture(action: (() => void) | null): void {
  suite = action;
}

/** Its first button that can be pressed where it stands; else the window itself, which then says its title. */
function premierEnVue(fenetre: HTMLElement): HTMLElement {
  const pied = fenetre.querySelector(".dialogue-actions");
  const fin = fenetre.getBoundingClientRect().bottom;
  // On a short screen the foot may stand at the end of the text.
  const bas = Math.min(fin, pied?.getBoundingClientRect().top ?? fin);
  const enVue = (element: Element) =>
    visible(element) && element.getBoundingClientRect().bottom <= (pied?.contains(element) ? fin : bas);
  return Array.from(fenetre.querySelectorAll<HTMLElement>("button:not([disabled])")).find(enVue) ?? fenetre;
}

/** A window is read from its top, however long it is. */
export function ouvrir(contenu: HTMLElement): void {
  suite = null;
  // Nothing has the focus when the page behind was redrawn; from one window to the next, it goes back to the page.
  const actif = document.activeElement;
  if (actif !== document.body && !PAGE.dialogue.contains(actif)) etat.dernierFocus = actif;
  const remplace = !PAGE.dialogue.hidden;
  PAGE.dialogue.replaceChildren(contenu);
  PAGE.dialogue.hidden = false;
  document.body.classList.add("bloque");
  window.QUORVEL_UI_COMPORTEMENTS?.verrouiller(VERROU);
  contenu.tabIndex = -1;
  const demandee = surGeste();
  // What a photo has held back was asked for in a window, which may have closed since.
  if (!demandee) (remplace || window.event ? retenirAppuis : laisserVoir)(PAGE.dialogue);
  (demandee ? premierEnVue(contenu) : contenu).focus({ preventScroll: true });
}

function rendreFocus(): void {
  const { dernierFocus } = etat;
  if (!(dernierFocus instanceof HTMLElement)) return;
  if (visible(dernierFocus)) dernierFocus.focus();
  else focaliserRemplacant(dernierFocus);
}

export function fermerDialogue(): void {
  PAGE.dialogue.hidden = true;
  PAGE.dialogue.replaceChildren();
  document.body.classList.remove("bloque");
  window.QUORVEL_UI_COMPORTEMENTS?.deverrouiller(VERROU);
  rendreFocus();
  const action = suite;
  suite = null;
  if (!action) return;
  // The window that comes back has the same buttons at the same place.
  unSeulAppui(window.event);
  action();
}

/**
 * Has the window shown come back as it was, with what was typed there, once the one opened next is closed. Questions,
 * messages and sheets do so by themselves.
 */
export function revenirApres(ouvrirAutre: () => void): void {
  const fenetre = PAGE.dialogue.firstElementChild;
  const apres = suite;
  const actif = document.activeElement;
  const place = fenetre?.scrollTop ?? 0;
  ouvrirAutre();
  if (!(fenetre instanceof HTMLElement)) return;
  aLaFermeture(() => {
    ouvrir(fenetre);
    suite = apres;
    fenetre.scrollTop = place;
    if (actif instanceof HTMLElement && fenetre.contains(actif)) actif.focus({ preventScroll: true });
  });
}

export function fermerSiOuvert(): void {
  if (!PAGE.dialogue.hidden) fermerDialogue();
}

const GENRES = {
  confirmation: { role: "alertdialog", icone: "question" },
  information: { role: "dialog", icone: "info" },
  consultation: { role: "dialog", icone: "oeil" },
} as const;

/** A window, not shown yet. The space scripts find its parts again by their classes. */
export function boiteDialogue(
  type: keyof typeof GENRES,
  titreTexte: string,
  corps: readonly Node[],
  boutons: readonly BoutonDialogue[],
): HTMLElement {
  const titre = el("h2", "dialogue-titre", ...faits(titreTexte));
  titre.id = "dialogue-titre";
  const actions = el("div", "dialogue-actions");
  const fermerPuis = (action?: () => void) => () => {
    if (!PAGE.dialogue.contains(actions)) return;
    if (!action) return quitterFenetre();
    fermerDialogue();
    action();
    // The action may have drawn again what had just been given the focus back.
    if (PAGE.dialogue.hidden && document.activeElement === document.body) rendreFocus();
  };
  for (const { texte, classe = "bouton", action, reserve } of boutons) {
    const element = bouton(texte, classe, fermerPuis(action));
    actions.append(reserve ? desactiverAction(element) : element);
  }
  const boite = el(
    "div",
    `dialogue-boite ${type}`,
    el("div", "dialogue-tete", el("span", "dialogue-icone", icone(GENRES[type].icone, 22)), titre),
    ...corps,
    actions,
  );
  boite.setAttribute("role", GENRES[type].role);
  boite.setAttribute("aria-modal", "true");
  boite.setAttribute("aria-labelledby", titre.id);
  if (type === "consultation") {
    // Last in the document, so that the first action takes the focus.
    const retour = bouton("", "dialogue-retour", fermerPuis());
    retour.setAttribute("aria-label", "Fermer la fiche");
    retour.append(icone("chevron", 22));
    boite.append(retour);
  }
  return boite;
}

/** What leads on from a long window: in sight from its first line on, unless it can't be pressed. */
export const suiteDialogue = (suivant: HTMLButtonElement): HTMLElement =>
  suivant.disabled ? suivant : el("div", "dialogue-suite", suivant);

/** What a window adds in small letters, at its foot. */
export const noteDialogue = (texte: string): HTMLElement => el("p", "dialogue-note", texte);

/** What most windows say: a text, and a note that goes with every window of its kind. */
export const corpsDialogue = (texte: string, note?: string): HTMLElement[] => [
  el("p", "dialogue-texte", texte),
  ...(note ? [noteDialogue(note)] : []),
];

export function informer(titre: string, texte: string, note?: string): void {
  const boite = boiteDialogue("information", titre, corpsDialogue(texte, note), [{ texte: "Compris" }]);
  revenirApres(() => ouvrir(boite));
}

interface Question {
  /** Without its question mark. */
  titre: string;
  texte: string;
  note?: string;
  non?: string;
  oui?: string;
}

export function questionner(
  { titre, texte, note, non = "Annuler", oui = "Confirmer" }: Question,
  action: () => void,
): void {
  const boite = boiteDialogue("confirmation", `${titre}${INSECABLE}?`, corpsDialogue(texte, note), [
    { texte: non, classe: "bouton secondaire" },
    { texte: oui, action },
  ]);
  revenirApres(() => ouvrir(boite));
}

/** Asks before what was typed is lost. */
export function questionnerDepart(action: () => void): void {
  questionner(
    {
      titre: "Quitter le formulaire",
      texte: "Les valeurs saisies dans ce formulaire seront perdues.",
      note: "En démonstration, rien n’est enregistré.",
      non: "Continuer la saisie",
      oui: "Quitter",
    },
    action,
  );
}

/** Closes the window shown for who leaves it, whichever way: asks first when something was typed there. */
export function quitterFenetre(): void {
  if (fenetreModifiee()) questionnerDepart(fermerDialogue);
  else fermerDialogue();
}
