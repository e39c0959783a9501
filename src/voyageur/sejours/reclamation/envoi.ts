import { lireDossier } from "../../../commun/serveur/dossier-reservation.ts";
import { INJOIGNABLE } from "../../../commun/textes.ts";
import { recharger } from "../detail/dessin.ts";
import { direManque, montrerFaute, tenter } from "../detail/envoi.ts";
import { accorder, nouvelleReclamation, travailDe } from "../detail/travail.ts";
import { accorderReclamation } from "./accord.ts";
import { aReclamer, CHAMPS, manque } from "./regles.ts";

/** Sends the claim that `Travail.reclamation` holds, or says what is missing. */
export function envoyerReclamation(z: HTMLElement): void {
  const travail = travailDe(z);
  const { reclamation, route } = travail;
  const objet = reclamation.objet.trim();
  const description = reclamation.description.trim();
  reclamation.envoyee = false;
  reclamation.erreur = manque(reclamation) ? "Indiquez un objet et une description." : "";
  if (reclamation.erreur) {
    accorder(accorderReclamation);
    montrerFaute(z, "#qs-reclamer");
    return;
  }
  const connues = new Set(travail.dossier?.reclamations.map(({ reference }) => reference));
  tenter(
    travail,
    reclamation,
    {
      route: `${route}/reclamations`,
      corps: () => Object.fromEntries(CHAMPS.map((nom) => [nom, reclamation[nom].trim()])),
      prefixe: "qs-r-",
      injoignable: INJOIGNABLE,
      trace: {
        route: `${route}/complet`,
        trouver: (data) => {
          const trouvee = lireDossier(data).reclamations.some(
            (autre) =>
              !connues.has(autre.reference) && autre.objet === objet && autre.description === description,
          );
          return trouvee || null;
        },
      },
      reussir: ({ etat, changee }) => {
        if (changee && aReclamer(reclamation)) {
          direManque(
            travail,
            reclamation,
            "Votre première réclamation est déjà envoyée, sans vos changements. Envoyez celle-ci seulement si elle est utile en plus.",
            accorderReclamation,
            "doublon",
          );
        } else {
          Object.assign(reclamation, nouvelleReclamation(), { envoyee: true });
        }
        // If the answer was lost and the claim is found later, stay on the tab that the traveller is reading.
        void recharger(travail, etat === "acceptee" ? "reclamation" : travail.onglet);
      },
    },
    accorderReclamation,
  );
}
