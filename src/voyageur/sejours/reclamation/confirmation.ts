import { montrerFaute } from "../detail/envoi.ts";
import { accorder, travailDe } from "../detail/travail.ts";
import { accorderReclamation } from "./accord.ts";
import { envoyerReclamation } from "./envoi.ts";
import { conclure } from "./issue.ts";
import { champFautif } from "./regles.ts";

/** Sends the claim that the traveller has typed, or says on the form what is missing. */
export function confirmer(z: HTMLElement): void {
  const travail = travailDe(z);
  const { reclamation } = travail;
  reclamation.erreur = champFautif(reclamation) ? "Indiquez un objet et une description." : "";
  if (!reclamation.erreur) return envoyerReclamation(travail, (issue) => conclure(travail, issue));
  accorder(accorderReclamation);
  montrerFaute(z, "#qs-reclamer");
}
