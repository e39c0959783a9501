import { el } from "../../../commun/elements.ts";
import type { OptionsProgression } from "../../../commun/espaces/composants.ts";
import { nommerJauge } from "../../../commun/jauge.ts";
import { INSECABLE } from "../../../commun/typographie.ts";
import { pourcentage } from "./parts.ts";

/** A value above `max` fills the bar; the text still says the true figure. */
export function progression({ libelle, valeur, max, texte, etat }: OptionsProgression): HTMLElement {
  const avance = pourcentage(valeur, max);
  const dit = texte || `${avance}${INSECABLE}%`;
  const plein = el("span", "tb-progression-remplissage");
  plein.style.width = `${Math.min(100, avance)}%`;
  const barre = el("div", "tb-progression-barre", plein);
  nommerJauge(barre, libelle, valeur, { max, texte: dit });
  return el(
    "div",
    etat ? `tb-progression ${etat}` : "tb-progression",
    el("div", "tb-progression-haut", el("span", null, libelle), el("span", "tb-progression-pct", dit)),
    barre,
  );
}
