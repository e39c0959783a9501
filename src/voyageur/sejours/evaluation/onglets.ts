import { bouton, el } from "../../../commun/elements.ts";
import { ligneErreur } from "../../../commun/formulaires/erreurs.ts";
import type { DossierReservation, EvaluationSejour } from "../../../commun/serveur/dossier-reservation.ts";
import { montrerOnglet } from "../detail/dessin.ts";
import { note } from "../detail/elements.ts";
import { type Travail, travailDe } from "../detail/travail.ts";
import { dh } from "../formats.ts";
import { type EvaluationEnvoyee, lireEvaluationEnvoyee, resumer } from "./appareil.ts";
import { aEvaluer, commentaire } from "./commentaire.ts";
import { groupesLus, groupesNotes } from "./groupes.ts";

/** This file draws the tabs "Note" and "Commentaire": the form that rates a stay, then the rating that was sent. */

type Partie = "note" | "commentaire";

function envoyee(
  partie: Partie,
  evaluation: EvaluationSejour,
  surAppareil: EvaluationEnvoyee | null,
  travail: Travail,
): HTMLElement[] {
  const raison = evaluation.raison || "Vous avez évalué ce séjour. Une évaluation est définitive.";
  const tete: HTMLElement[] = [el("p", "ligne-succes", `✓ ${raison}`)];
  // The server had saved a first rating, but its answer was lost: the traveller has changed the rating since.
  if (surAppareil && aEvaluer(travail) && resumer(surAppareil) !== resumer(travail.notation)) {
    tete.push(ligneErreur("Votre première évaluation était déjà enregistrée, sans vos changements."));
  }
  if (partie === "note") {
    return [
      ...tete,
      surAppareil
        ? groupesLus(evaluation, surAppareil.notes, travail.notation)
        : el(
            "p",
            "qc-vide",
            "Votre évaluation est enregistrée de façon anonyme : le détail des notes n’est visible que sur l’appareil qui l’a envoyée.",
          ),
    ];
  }
  if (!surAppareil) return tete;
  return [
    ...tete,
    surAppareil.commentaire
      ? el("blockquote", "qs-citation", surAppareil.commentaire)
      : el("p", "qc-vide", "Pas de commentaire."),
  ];
}

function fermee({ close, raison }: EvaluationSejour): HTMLElement {
  const texte = raison || "Évaluation indisponible.";
  return el("p", close ? "qc-vide verrouille" : "qc-vide", close ? `🔒 ${texte}` : texte);
}

export function ongletEvaluation(
  partie: Partie,
  { evaluation }: DossierReservation,
  z: HTMLElement,
): HTMLElement[] {
  const travail = travailDe(z);
  const surAppareil = lireEvaluationEnvoyee(travail.route);
  if (evaluation.deja || surAppareil) return envoyee(partie, evaluation, surAppareil, travail);
  if (!evaluation.disponible) return [fermee(evaluation)];
  const limite = evaluation.limite
    ? [
        note(
          `⏳ Notation ouverte jusqu’au ${dh(evaluation.limite)} (48 h après la fin du séjour). Ensuite, la note et le commentaire seront verrouillés.`,
        ),
      ]
    : [];
  if (partie === "commentaire") return [...limite, ...commentaire(z)];
  return [
    ...limite,
    note(
      "Ouvrez chaque groupe et notez de 1 à 5 étoiles ce qui vous concerne : un point non noté est simplement ignoré. Puis passez à « Commentaire » pour envoyer (évaluation anonyme et définitive).",
    ),
    groupesNotes(evaluation, travail.notation),
    bouton("Continuer vers le commentaire →", "demarrage-bouton secondaire", () =>
      montrerOnglet("commentaire"),
    ),
  ];
}
