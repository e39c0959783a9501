import { outils } from "../../../commun/coque.ts";
import { bouton } from "../../../commun/elements.ts";
import { blocEnvoi } from "../../../commun/formulaires/bloc-envoi.ts";
import { ligneErreur } from "../../../commun/formulaires/erreurs.ts";
import { lireDossier } from "../../../commun/serveur/dossier-reservation.ts";
import { RIEN_ENVOYE } from "../../../commun/textes.ts";
import { recharger } from "../detail/dessin.ts";
import { note, zoneTexte } from "../detail/elements.ts";
import { tenter } from "../detail/envoi.ts";
import { accorder, type Travail, travailDe } from "../detail/travail.ts";
import { garderEvaluation } from "./appareil.ts";
import { pointsNotes } from "./synthese.ts";

export const aEvaluer = ({ notation: { notes, commentaire } }: Travail): boolean =>
  notes.size > 0 || commentaire.trim() !== "";

/** Updates the rating's tabs from `Travail`. Returns whether the comment form is shown. */
export function accorderEvaluation(zone: HTMLElement): boolean {
  const travail = travailDe(zone);
  for (const groupe of zone.querySelectorAll<HTMLFieldSetElement>(".qs-groupe-corps fieldset")) {
    groupe.disabled = travail.evaluation.enRoute;
  }
  const champ = zone.querySelector<HTMLTextAreaElement>("#qs-commentaire");
  if (!champ) return false;
  const { commentaire } = travail.notation;
  if (champ.value !== commentaire) champ.value = commentaire;
  const envoi = zone.querySelector<HTMLButtonElement>(".qs-evaluer");
  outils().occuper(envoi, travail.evaluation.enRoute);
  if (envoi && !travail.evaluation.enRoute) envoi.disabled = !aEvaluer(travail);
  outils().dire(
    zone.querySelector("#qs-complet .ligne-erreur"),
    aEvaluer(travail) ? travail.evaluation.erreur : "",
  );
  return true;
}

/** Sends the rating, once and for all. */
function envoyer(z: HTMLElement): void {
  const travail = travailDe(z);
  const { evaluation, notation, route } = travail;
  if (!confirm("Envoyer votre évaluation ? Elle est définitive et ne pourra plus être modifiée.")) return;
  const notes = new Map(notation.notes);
  const commentaire = notation.commentaire.trim();
  const envoyee = { notes, commentaire };
  tenter(
    travail,
    evaluation,
    {
      route: `${route}/evaluation`,
      corps: () => ({
        notes: Object.fromEntries(notation.notes),
        commentaire: notation.commentaire.trim() || null,
      }),
      prefixe: "qs-e-",
      injoignable: RIEN_ENVOYE,
      trace: {
        route: `${route}/complet`,
        trouver: (data) => (lireDossier(data).evaluation.deja ? envoyee : null),
      },
      reussir: (issue) => {
        // A rating is final. If an earlier version did arrive, keep that one: the changes can't be sent any more.
        garderEvaluation(route, issue.etat === "retrouvee" ? issue.trouvee : envoyee);
        // Close the rating now, since the reload may fail.
        if (travail.dossier)
          Object.assign(travail.dossier.evaluation, { deja: true, disponible: false, raison: "" });
        void recharger(travail, issue.changee ? travail.onglet : "note");
      },
    },
    accorderEvaluation,
  );
}

/** The comment field, and the button that sends it with the stars. */
export function commentaire(z: HTMLElement): HTMLElement[] {
  const { notation } = travailDe(z);
  const champ = zoneTexte(5, 1000, "Votre avis sur le séjour (facultatif)", "Votre commentaire");
  champ.id = "qs-commentaire";
  champ.addEventListener("input", () => {
    notation.commentaire = champ.value;
    accorder(accorderEvaluation);
  });
  const nombre = notation.notes.size;
  return [
    note(
      nombre > 0
        ? `${pointsNotes(nombre)}. Ajoutez un commentaire si vous le souhaitez.`
        : "Écrivez votre commentaire (les notes de l’onglet « Note » sont facultatives).",
    ),
    blocEnvoi(
      champ,
      ligneErreur(),
      bouton("Envoyer mon évaluation", "demarrage-bouton principal qs-evaluer", () => envoyer(z)),
    ),
  ];
}
