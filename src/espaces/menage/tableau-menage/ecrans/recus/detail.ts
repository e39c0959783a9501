import { dateEntiere } from "../../../../../commun/dates.ts";
import { el } from "../../../../../commun/elements.ts";
import type { BoutonDialogue, Fenetre } from "../../../../../commun/espaces/contexte.ts";
import { fiche } from "../../../../../commun/fiche.ts";
import type { EvaluationPrestation, RemiseEntretien } from "../../../../gouvernante/publie.ts";
import { etatDemande, lieuDemande } from "../../modele/recus.ts";
import { galerie } from "../galerie.ts";
import { noteEcrite } from "./notes.ts";

type Outils = { fenetre?: Fenetre } | null;

/** When an entry was received: "15/10/2026 à 14:05". Today's records also have seconds, left out here. */
export const recuLe = ({ date, heure }: { date: string; heure: string }): string =>
  `${dateEntiere(date)} à ${heure.slice(0, 5)}`;

/** Shows a request to clean again, with its photos, in a window. Without `ctx.fenetre`, only returns the content. */
export function ouvrirDemande(
  ctx: Outils,
  remise: RemiseEntretien,
  boutons?: readonly BoutonDialogue[],
): HTMLElement {
  const { QUORVEL_GOUVERNANTE: G, QUORVEL_MENAGE: M } = window;
  const { ref, motif, photos, filles, date, heure, par } = remise;
  const lieu = lieuDemande(G, remise);
  const corps = el(
    "div",
    "menage-recu",
    fiche([
      ["Lieu", lieu],
      ["Demandée par", par],
      ["Le", `${dateEntiere(date)} à ${heure}`],
      ["Motif", motif],
      ["État", etatDemande(G, M, remise)],
      ["Envoyée à", filles.join(", ")],
      ["Référence", ref],
    ]),
    el("h3", "tb-section-titre", el("span", null, "Photos de la zone à nettoyer")),
    photos.length > 0
      ? galerie(photos, (rang, nom) => `${lieu}, photo ${rang} : ${nom}`)
      : el("p", "aide-champ", "Aucune photo jointe."),
  );
  ctx?.fenetre?.(`Demande de la gouvernante · ${lieu}`, [corps], boutons);
  return corps;
}

export function ouvrirNote(
  ctx: Outils,
  evaluation: EvaluationPrestation,
  boutons?: readonly BoutonDialogue[],
): void {
  const lieu = lieuDemande(window.QUORVEL_GOUVERNANTE, evaluation);
  const { ref, note, commentaire, par } = evaluation;
  const lignes = fiche([
    ["Lieu", lieu],
    ["Note", noteEcrite(note)],
    ["Notée par", par],
    ["Le", recuLe(evaluation)],
    ["Commentaire", commentaire || "Aucun"],
    ["Référence", ref],
  ]);
  ctx?.fenetre?.(`Note de la gouvernante · ${lieu}`, [lignes], boutons);
}
