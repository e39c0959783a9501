import { outils } from "../../../commun/coque.ts";
import { el } from "../../../commun/elements.ts";
import { travailDe } from "../detail/travail.ts";

/** Says what was just done: above the payment block, or above the whole detail once all is paid. */
export function dessinerSucces(z: HTMLElement): void {
  const travail = travailDe(z);
  // For good: the next one speaks for itself.
  if (!travail.succes?.tient(travail)) travail.succes = null;
  for (const ancienne of z.parentElement?.querySelectorAll(".qs-succes") ?? []) ancienne.remove();
  // A screen that still waits for its record tells it once drawn: nobody would see it before.
  if (!travail.succes || !z.querySelector(".qs-synthese")) return;
  travail.succes.dit = true;
  const ligne = el("p", "ligne-succes qs-succes", travail.succes.texte);
  ligne.setAttribute("role", "status");
  (z.querySelector("#qs-payer") ?? z).before(ligne);
}

/** The same while something is being typed: what no longer holds goes, and its place stays. */
export function accorderSucces(z: HTMLElement): void {
  const travail = travailDe(z);
  const ligne = z.querySelector<HTMLElement>(".qs-succes");
  if (ligne && !travail.succes?.tient(travail)) outils().effacerSurPlace(ligne);
}
