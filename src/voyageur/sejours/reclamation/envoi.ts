import { lireDossier } from "../../../commun/serveur/dossier-reservation.ts";
import type { Trace } from "../../../commun/tentative.ts";
import { INJOIGNABLE } from "../../../commun/textes.ts";
import type { Reussie } from "../../../commun/une-fois.ts";
import { tenter } from "../detail/envoi.ts";
import type { Travail } from "../detail/travail.ts";
import { accorderReclamation } from "./accord.ts";
import { CHAMPS } from "./regles.ts";

/** How to find on the server a claim whose answer was lost: by its texts, among the claims that weren't there before. */
function trace({ route, dossier, reclamation }: Travail): Trace<true> {
  const objet = reclamation.objet.trim();
  const description = reclamation.description.trim();
  const connues = new Set(dossier?.reclamations.map(({ reference }) => reference));
  return {
    route: `${route}/complet`,
    trouver: (data) =>
      lireDossier(data).reclamations.some(
        (autre) =>
          !connues.has(autre.reference) && autre.objet === objet && autre.description === description,
      ) || null,
  };
}

/** Sends the claim that `travail` holds. `conclure` is called after a success: `tenter` itself shows a failure. */
export function envoyerReclamation(travail: Travail, conclure: (issue: Reussie<true>) => void): void {
  const { route, reclamation } = travail;
  tenter(
    travail,
    reclamation,
    {
      route: `${route}/reclamations`,
      corps: () => Object.fromEntries(CHAMPS.map((nom) => [nom, reclamation[nom].trim()])),
      prefixe: "qs-r-",
      injoignable: INJOIGNABLE,
      trace: trace(travail),
      reussir: conclure,
    },
    accorderReclamation,
  );
}
