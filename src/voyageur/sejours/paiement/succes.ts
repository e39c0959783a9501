import { el } from "../../../commun/elements.ts";
import { travailDe } from "../detail/travail.ts";

/** Says what was just done: above the payment block, or above the whole detail once all is paid. */
export function dessinerSucces(z: HTMLElement): void {
  const { succes } = travailDe(z);
  for (const ancienne of z.parentElement?.querySelectorAll(".qs-succes") ?? []) ancienne.remove();
  if (!succes) return;
  const ligne = el("p", "ligne-succes qs-succes", succes);
  ligne.setAttribute("role", "status");
  (z.querySelector("#qs-payer") ?? z).before(ligne);
}
