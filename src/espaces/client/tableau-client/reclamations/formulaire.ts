import { bouton, el } from "../../../../commun/elements.ts";
import { fiche } from "../../../../commun/fiche.ts";
import { parcours } from "../../../../commun/formulaires/parcours.ts";
import type { SaisieReclamation } from "../modele/reclamations.ts";
import type { ReservationCalculee } from "../publie.ts";
import { champsReclamation, nomSejour } from "./champs.ts";

function resume({ sejour, motif, description, photo }: SaisieReclamation): HTMLElement {
  const lignes = fiche([
    ["Séjour", nomSejour(sejour)],
    ["Motif", motif],
    ["Description", description],
    ["Photo", photo?.nom ?? "Aucune"],
  ]);
  lignes.id = "client-reclamation-resume";
  return lignes;
}

interface FormulaireReclamation {
  formulaire: HTMLFormElement;
  /** Empties the form and shows its first question. */
  recommencer: () => void;
}

/** The form of a claim: one question at a time, then a summary with the button that sends it. */
export function formulaireReclamation(
  sejours: readonly ReservationCalculee[],
  envoyer: (saisie: SaisieReclamation) => void,
): FormulaireReclamation {
  const { questions, photo, lire, vider } = champsReclamation(sejours);
  const [sejour, motif, description] = questions;
  const formulaire = el("form", "formulaire tb-client-rec-form");
  formulaire.id = "client-reclamation-form";
  formulaire.noValidate = true;
  formulaire.addEventListener("submit", (evenement) => evenement.preventDefault());
  const releve = el("div");
  const envoi = bouton("Envoyer la réclamation", "bouton", () => {
    const saisie = lire();
    // The second click of a double tap finds the form empty: the first one has sent the claim.
    if (saisie) envoyer(saisie);
  });
  envoi.id = "client-reclamation-envoyer";
  const { montrer, precedent, suivant } = parcours(
    formulaire,
    [
      { titre: "Séjour concerné", contenu: [sejour.champ.groupe] },
      { titre: "Motif", contenu: [motif.champ.groupe] },
      {
        titre: "Description",
        contenu: [description.champ.groupe, el("p", "etiquette", "Photo (facultative)"), ...photo.noeuds],
      },
      {
        titre: "Résumé",
        contenu: [
          el("p", "aide-champ", "Vérifiez votre réclamation avant de l’envoyer au gérant."),
          releve,
          envoi,
        ],
      },
    ],
    {
      attendre: photo.quandLue,
      verifier: (rang) => questions[rang]?.verifier() ?? true,
      surEtape: (rang) => {
        for (const { champ } of questions) champ.signaler(null);
        const saisie = rang === questions.length && lire();
        if (saisie) releve.replaceChildren(resume(saisie));
      },
    },
  );
  precedent.id = "client-reclamation-precedent";
  suivant.id = "client-reclamation-suivant";
  return {
    formulaire,
    recommencer: () => {
      vider();
      montrer(0);
    },
  };
}
