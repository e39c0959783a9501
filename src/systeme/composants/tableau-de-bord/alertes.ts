import { el, lien } from "../../../commun/elements.ts";
import type { PointAttention } from "../../../commun/espaces/composants.ts";
import { icone } from "../icones.ts";
import { vide } from "./textes.ts";

export function alertes(points: PointAttention[]): HTMLElement {
  if (points.length === 0) return vide("Aucun point d’attention.");
  return el("ul", "tb-alertes", ...points.map((point) => el("li", null, alerte(point))));
}

function alerte({ etat = "info", ...point }: PointAttention): HTMLElement {
  const ligne = point.lien ? lien(point.lien) : el("div");
  ligne.className = `tb-alerte ${etat}`;
  const image = icone(point.icone || (etat === "info" ? "info" : "alerte"), 18);
  if (image) ligne.append(image);
  ligne.append(
    el(
      "div",
      "tb-alerte-corps",
      el("p", "tb-alerte-titre", point.titre),
      point.texte ? el("p", "tb-alerte-texte", point.texte) : null,
      point.origine ? el("p", "tb-alerte-origine", point.origine) : null,
    ),
  );
  if (point.ancre) montrerAuToucher(ligne, point.ancre);
  return ligne;
}

/** A tap scrolls to `ancre` when this page has it; otherwise the link is followed. */
function montrerAuToucher(ligne: HTMLElement, ancre: string): void {
  ligne.dataset.ancre = ancre;
  ligne.addEventListener("click", (evenement) => {
    const endroit = document.getElementById(ancre);
    if (!endroit) return;
    evenement.preventDefault();
    endroit.scrollIntoView({ block: "start" });
    endroit.querySelector<HTMLElement>("a[href], button")?.focus({ preventScroll: true });
  });
}
