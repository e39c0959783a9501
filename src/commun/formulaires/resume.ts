import { bouton, el } from "../elements.ts";

/** Tells a page that a form's summary has just been filled, so that it adds its own blocks. */
export interface DetailResume {
  liste: HTMLElement;
  /** The step that holds the list. */
  resume: HTMLElement;
}

declare global {
  interface HTMLElementEventMap {
    "quorvel-resume": CustomEvent<DetailResume>;
  }
}

/** The heading of a form's last step, which takes the focus when the step is shown. */
export function titreResume(texte: string): HTMLElement {
  const titre = el("h2", "etapes-resume-titre", texte);
  titre.tabIndex = -1;
  return titre;
}

/** A line of the summary: what was typed, and the way back to change it. */
export function ligneResume(libelle: string, valeur: string, modifier: () => void): HTMLElement {
  const retour = bouton("Modifier", "etapes-modifier", modifier);
  retour.ariaLabel = `Modifier : ${libelle}`;
  return el(
    "div",
    "etapes-resume-ligne",
    el("dt", null, libelle),
    el("dd", valeur ? null : "vide", valeur || "Non renseigné"),
    retour,
  );
}
