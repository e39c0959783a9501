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

/** Name under which an open window stops the page from scrolling. */
const VERROU = "dialogue";

let apresFermeture: (() => void) | null = null;

/** Runs `action` when the current window closes, but not when another window replaces it or the page is drawn again. */
export function aLaFermeture(action: (() => void) | null): void {
  apresFermeture = action;
}

/**
 * Element that gets the focus in a window opened by a tap or a key: its first button in sight, else the window itself,
 * whose title is read out.
 */
function premierEnVue(fenetre: HTMLElement): HTMLElement {
  const pied = fenetre.querySelector(".dialogue-actions");
  const fin = fenetre.getBoundingClientRect().bottom;
  // The buttons at the foot (`pied`) cover the end of the text. On a short screen, they scroll with the text instead.
  const bas = Math.min(fin, pied?.getBoundingClientRect().top ?? fin);
  const enVue = (element: Element) =>
    visible(element) && element.getBoundingClientRect().bottom <= (pied?.contains(element) ? fin : bas);
  return Array.from(fenetre.querySelectorAll<HTMLElement>("button:not([disabled])")).find(enVue) ?? fenetre;
}

/** Shows a window, in place of the current one: there is only one at a time. */
export function ouvrir(contenu: HTMLElement): void {
  apresFermeture = null;
  // Remembers the focused element: it gets the focus back when the window closes. If the focus is in another window, or
  // was lost in a redraw, the element remembered before stays.
  const actif = document.activeElement;
  if (actif !== document.body && !PAGE.dialogue.contains(actif)) etat.dernierFocus = actif;
  const remplace = !PAGE.dialogue.hidden;
  PAGE.dialogue.replaceChildren(contenu);
  PAGE.dialogue.hidden = false;
  document.body.classList.add("bloque");
  window.QUORVEL_UI_COMPORTEMENTS?.verrouiller(VERROU);
  contenu.tabIndex = -1;
  const demandee = surGeste();
  // A window that opens by itself may come under a moving finger. For a moment, `laisserVoir` lets taps through to the
  // page below. After another window, `retenirAppuis` ignores taps instead, since the finger was aiming at that window:
  // either `remplace` is true, or that window closed while a photo was loading (`window.event` is then set).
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
  const action = apresFermeture;
  apresFermeture = null;
  if (!action) return;
  // Ignores the second half of a double tap: the window that comes back often has a button at the same place.
  unSeulAppui(window.event);
  action();
}

/**
 * Opens another window with `ouvrirAutre`. When the other window closes, the current one comes back as it was.
 * `questionner`, `informer` and `consulter` already do this.
 */
export function revenirApres(ouvrirAutre: () => void): void {
  const fenetre = PAGE.dialogue.firstElementChild;
  const apres = apresFermeture;
  const actif = document.activeElement;
  const place = fenetre?.scrollTop ?? 0;
  ouvrirAutre();
  if (!(fenetre instanceof HTMLElement)) return;
  aLaFermeture(() => {
    ouvrir(fenetre);
    apresFermeture = apres;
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

/**
 * Builds a window, which `ouvrir` shows. Keep its classes: the scripts of the workspaces look for its parts by them.
 */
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
    // If the action has removed the focused element, gives the focus to the element that replaces it.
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
    // Added last, so that the focus goes to the first action rather than to this button.
    const retour = bouton("", "dialogue-retour", fermerPuis());
    retour.setAttribute("aria-label", "Fermer la fiche");
    retour.append(icone("chevron", 22));
    boite.append(retour);
  }
  return boite;
}

/** Keeps the window's main button, such as "Préparer", in sight while the window scrolls, unless it is disabled. */
export const suiteDialogue = (suivant: HTMLButtonElement): HTMLElement =>
  suivant.disabled ? suivant : el("div", "dialogue-suite", suivant);

/** A note in small letters, for the foot of a window. */
export const noteDialogue = (texte: string): HTMLElement => el("p", "dialogue-note", texte);

/** Content of a simple window: a text and, below it, a note. */
export const corpsDialogue = (texte: string, note?: string): HTMLElement[] => [
  el("p", "dialogue-texte", texte),
  ...(note ? [noteDialogue(note)] : []),
];

export function informer(titre: string, texte: string, note?: string): void {
  const boite = boiteDialogue("information", titre, corpsDialogue(texte, note), [{ texte: "Compris" }]);
  revenirApres(() => ouvrir(boite));
}

interface Question {
  /** Without the question mark, which is added. */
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

/** Asks whether to lose what was typed in a form. Runs `action` if the user agrees. */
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

/** Closes the window when the user leaves it; asks first if something typed there would be lost. */
export function quitterFenetre(): void {
  if (fenetreModifiee()) questionnerDepart(fermerDialogue);
  else fermerDialogue();
}
