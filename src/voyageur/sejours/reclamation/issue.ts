import type { Reussie } from "../../../commun/une-fois.ts";
import { recharger } from "../detail/dessin.ts";
import { direManque } from "../detail/envoi.ts";
import { nouvelleReclamation, type Travail } from "../detail/travail.ts";
import { accorderReclamation } from "./accord.ts";
import { aReclamer } from "./regles.ts";

const DOUBLON =
  "Votre première réclamation est déjà envoyée, sans vos changements. Envoyez celle-ci seulement si elle est utile en plus.";

/**
 * Shows that the server has the claim; a failure is shown by `tenter`. What the traveller has typed since the claim was
 * sent stays in the form.
 */
export function conclure(travail: Travail, { etat, changee }: Reussie<true>): void {
  const { reclamation } = travail;
  if (changee && aReclamer(reclamation)) {
    direManque(travail, reclamation, DOUBLON, accorderReclamation, "doublon");
  } else {
    Object.assign(reclamation, nouvelleReclamation(), { envoyee: true });
  }
  // If the answer was lost and the claim is found later, stay on the tab that the traveller is reading.
  void recharger(travail, etat === "acceptee" ? "reclamation" : travail.onglet);
}
