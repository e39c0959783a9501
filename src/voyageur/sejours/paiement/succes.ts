import { el } from "../../../commun/elements.ts";
import { travailDe } from "../detail/travail.ts";

/** Says what was just done: above the payment block, or above the whole detail once all is paid. */
export function dessinerSucces(z: HTMLElement): void {
  const travail = travailDe(z);
  // For good: the next one speaks for itself.
  if (!travail.succes?.tient(travail)) travail.succes = null;
  const texte = travail.succes?.texte;
  const suivant = z.querySelector("#qs-payer") ?? z;
  const ancienne = z.parentElement?.querySelector(".qs-succes");
  // Drawn anew, it would be read out again.
  if (ancienne?.textContent === texte && ancienne?.nextElementSibling === suivant) return;
  ancienne?.remove();
  if (!texte) return;
  const ligne = el("p", "ligne-succes qs-succes", texte);
  ligne.setAttribute("role", "status");
  suivant.before(ligne);
}
