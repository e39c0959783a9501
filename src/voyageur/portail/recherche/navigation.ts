import { bouton, el, phrase } from "../../../commun/elements.ts";
import { allure } from "../../../commun/mouvement.ts";
import { vivant } from "../../../commun/vivant.ts";
import { ic } from "../dessin/icones.ts";
import type { ChoixRecherche } from "../publie.ts";
import { montrerEtape, type Position, secouer } from "./dessin.ts";
import { type Etape, resumer } from "./etapes.ts";

const FOCUS = 200;

/** The guide of one search form. */
export interface Guide {
  /** The form for which the guide was made. A refresh may replace it: `vivant` returns the one that is shown. */
  formulaire: HTMLFormElement;
  /** The steps whose fields are in the form. */
  etapes: readonly Etape[];
  position: Position;
  /** Returns what is chosen in the form. */
  choix: () => ChoixRecherche;
}

/** Sums up the choices in one button for each step. The button leads to its step. */
export function montrerResume(guide: Guide): void {
  const forme = vivant(guide.formulaire);
  const destination = forme?.querySelector<HTMLInputElement>("#qc-destination")?.value.trim() ?? "";
  const puces = resumer(destination, guide.choix())
    .slice(0, guide.etapes.length)
    .map(({ icone, texte }, rang) => {
      const classe = rang === guide.position.etape ? "qp-as-puce actif" : "qp-as-puce";
      const puce = bouton("", classe, () => aller(guide, rang));
      puce.append(ic(icone, 14), el("span", null, ...phrase(texte)));
      puce.ariaLabel = `Étape ${rang + 1} : ${texte}`;
      return puce;
    });
  forme?.querySelector(".qp-as-resume")?.replaceChildren(...puces);
}

/** Shows the current step and the summary. */
export function montrer(guide: Guide): void {
  const forme = vivant(guide.formulaire);
  if (!forme) return;
  montrerEtape(forme, guide.etapes, guide.position);
  montrerResume(guide);
}

/** Leads to a step, unless the dates are wrong. */
export function aller(guide: Guide, voulue: number): void {
  const { formulaire, etapes, position } = guide;
  const avant = position.etape;
  const forme = vivant(formulaire);
  const scene = forme?.querySelector<HTMLElement>(".qp-as-etape.actif");
  // While the dates are wrong, the guide doesn't go on from their step: the form already shows the error there.
  if (voulue > avant && scene?.querySelector("#qc-dates-erreur:not([hidden])")) {
    // A refresh must not slide this step in again.
    position.sens = null;
    return secouer(scene);
  }
  const etape = Math.min(etapes.length - 1, Math.max(0, voulue));
  Object.assign(position, { etape, sens: etape > avant ? "droite" : etape < avant ? "gauche" : null });
  montrer(guide);
  // The next question may be above the visible part of the page, since the arrows are low on it.
  forme?.querySelector(".qp-as-tete")?.scrollIntoView({ behavior: allure(), block: "nearest" });
  // `preventScroll`, because the page is still scrolling to the question.
  const viser = (cible: string) =>
    vivant(formulaire)?.querySelector<HTMLElement>(cible)?.focus({ preventScroll: true });
  // The tapped button may have gone with its step, so the focus goes to the new title.
  if (etape > 0 || avant === 0) viser(".qp-as-titre");
  else setTimeout(() => position.etape === 0 && viser("#qc-destination"), FOCUS);
}
