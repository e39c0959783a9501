import { phrase } from "../../../commun/elements.ts";
import type { Etape } from "./etapes.ts";

/** Where the traveller is in the guide. */
export interface Position {
  /** Rank of the current step. */
  etape: number;
  /** Side that this step slides in from. */
  sens: "droite" | "gauche" | null;
}

/** Shows the current step in the form: its fields, its question, the progress and the buttons that it needs. */
export function montrerEtape(
  formulaire: HTMLFormElement,
  etapes: readonly Etape[],
  { etape, sens }: Position,
): void {
  formulaire.querySelectorAll(".qp-as-etape").forEach((scene, rang) => {
    scene.className = `qp-as-etape${rang === etape ? ` actif${sens ? ` depuis-${sens}` : ""}` : ""}`;
  });
  formulaire.querySelectorAll(".qp-as-barres i").forEach((barre, rang) => {
    barre.className = rang <= etape ? "fait" : "";
  });
  const ecrire = (classe: string, texte = "") =>
    formulaire.querySelector(`.${classe}`)?.replaceChildren(...phrase(texte));
  ecrire("qp-as-num", `Étape ${etape + 1} sur ${etapes.length}`);
  ecrire("qp-as-titre", etapes[etape]?.titre);
  ecrire("qp-as-sous", etapes[etape]?.aide);
  const precedent = formulaire.querySelector<HTMLButtonElement>(".qp-as-prec");
  if (precedent) precedent.disabled = etape === 0;
  const fin = etape === etapes.length - 1;
  for (const element of formulaire.querySelectorAll<HTMLElement>(".qp-as-suiv, .qp-as-passer, .qp-as-go")) {
    element.hidden = element.matches(".qp-as-go") ? !fin : fin;
  }
}

/** Shakes the step shown, whose dates are wrong. */
export function secouer(scene: HTMLElement): void {
  // The slide-in must not play again after the shake.
  scene.className = "qp-as-etape actif";
  // Reading the width makes the browser restart the animation.
  void scene.offsetWidth;
  scene.classList.add("qp-secoue");
  // With the focus on this field, screen readers read out the error.
  scene.querySelector<HTMLElement>("#qc-depart")?.focus();
}
