import { bouton, el } from "../elements.ts";

/** Sent with the event "quorvel-resume" when the summary of a form has been filled, so that a page can add to it. */
export interface DetailResume {
  liste: HTMLElement;
  /** The step that shows the summary: `liste` is inside. */
  resume: HTMLElement;
}

declare global {
  interface HTMLElementEventMap {
    "quorvel-resume": CustomEvent<DetailResume>;
  }
}

/** Creates the heading of a form's last step. It gets the focus when the step is shown. */
export function titreResume(texte: string): HTMLElement {
  const titre = el("h2", "etapes-resume-titre", texte);
  titre.tabIndex = -1;
  return titre;
}

/** Creates a line of the summary: a label, the value typed, and the button "Modifier". */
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
