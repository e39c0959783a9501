import { bouton, el } from "../../../../commun/elements.ts";
import { fiche } from "../../../../commun/fiche.ts";
import { parcours } from "../../../../commun/formulaires/parcours.ts";
import { type ChampsReclamation, nomSejour, type SaisieReclamation } from "./champs.ts";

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

/**
 * The form of a claim: one question at a time, then a summary with the button that sends it. Once the claim is recorded,
 * `envoyer` must call `recommencer`, which empties the form.
 */
export function formulaireReclamation(
  champs: ChampsReclamation,
  envoyer: (saisie: SaisieReclamation, recommencer: () => void) => void,
): HTMLFormElement {
  const { questions, photo, lire, vider } = champs;
  const [sejour, motif, description] = questions;
  const formulaire = el("form", "formulaire tb-client-rec-form");
  formulaire.id = "client-reclamation-form";
  formulaire.noValidate = true;
  formulaire.addEventListener("submit", (evenement) => evenement.preventDefault());
  const releve = el("div");
  const envoi = bouton("Envoyer la réclamation", "bouton", () => {
    const saisie = lire();
    // The second click of a double tap finds the form empty: the first one has sent the claim.
    if (saisie) {
      envoyer(saisie, () => {
        vider();
        montrer(0);
      });
    }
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
      verifier: (rang) => {
        const { champ, faute } = questions[rang] ?? sejour;
        const erreur = faute();
        champ.signaler(erreur);
        if (erreur) champ.controle.focus();
        return !erreur;
      },
      surEtape: (rang) => {
        for (const { champ } of questions) champ.signaler(null);
        const saisie = rang === questions.length && lire();
        if (saisie) releve.replaceChildren(resume(saisie));
      },
    },
  );
  precedent.id = "client-reclamation-precedent";
  suivant.id = "client-reclamation-suivant";
  return formulaire;
}
