import { outils } from "../../../commun/coque.ts";
import { el } from "../../../commun/elements.ts";
import { travailDe } from "../detail/travail.ts";

/** Shows the success message above the payment block, or above the whole detail once all is paid. */
export function dessinerSucces(z: HTMLElement): void {
  const travail = travailDe(z);
  // Forget a message that is no longer true, so that it never comes back.
  if (!travail.succes?.tient(travail)) travail.succes = null;
  for (const ancienne of z.parentElement?.querySelectorAll(".qs-succes") ?? []) ancienne.remove();
  // The booking isn't drawn yet: show the message later, when it can be seen.
  if (!travail.succes || !z.querySelector(".qs-synthese")) return;
  travail.succes.dit = true;
  const ligne = el("p", "ligne-succes qs-succes", travail.succes.texte);
  ligne.setAttribute("role", "status");
  (z.querySelector("#qs-payer") ?? z).before(ligne);
}

/** Removes the success message if it is no longer true. Its place stays empty, so that nothing moves while typing. */
export function accorderSucces(z: HTMLElement): void {
  const travail = travailDe(z);
  const ligne = z.querySelector<HTMLElement>(".qs-succes");
  if (ligne && !travail.succes?.tient(travail)) outils().effacerSurPlace(ligne);
}
