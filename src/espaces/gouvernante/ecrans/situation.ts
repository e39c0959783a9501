import { dateEntiere } from "../../../commun/dates.ts";
import { el } from "../../../commun/elements.ts";
import { ETAT_CHAMBRE } from "../../../commun/espaces/chambres.ts";
import { galerie } from "../../menage/tableau-menage/ecrans/galerie.ts";
import { noteEcrite } from "../../menage/tableau-menage/ecrans/recus/notes.ts";
import { type CibleTrouvee, derniereNote, responsables, tacheDe } from "../modele/controle.ts";
import type { DonneesGouvernante, TypeCible } from "../publie.ts";
import { details, type LigneDetail, section } from "./elements.ts";

/** Details of a room or a space, and why it was last sent back to cleaning. */
export function situation(
  G: DonneesGouvernante,
  cible: CibleTrouvee,
  type: TypeCible,
  id: string,
): HTMLElement[] {
  const lieu: LigneDetail[] =
    "chambre" in cible
      ? [
          ["Chambre", `${id} · ${cible.chambre.type} · étage ${cible.chambre.etage}`],
          ["État", ETAT_CHAMBRE[cible.chambre.etat]],
        ]
      : [
          ["Espace", cible.espace.nom],
          ["État", cible.espace.etat ?? "Propre"],
        ];
  const tache = "chambre" in cible ? tacheDe(id) : null;
  const note = derniereNote(G, type, id);
  const commentaire = note?.commentaire ? ` · « ${note.commentaire} »` : "";
  const lignes = details([
    ...lieu,
    ["Filles de chambre", responsables(G, cible).join(", ") || "Non affectée"],
    [
      "Tâche de nettoyage",
      tache ? `${tache.etat}${tache.motif ? ` (${tache.motif})` : ""}` : "Aucune tâche en cours",
    ],
    [
      "Dernière note",
      note ? `${noteEcrite(note.note)} · ${dateEntiere(note.date)} ${note.heure}${commentaire}` : "Aucune",
    ],
  ]);
  const remise = G.remises.filter((une) => une.type === type && une.cible === id).at(-1);
  if (!remise) return [lignes];
  const { date, heure, motif, filles, photos } = remise;
  return [
    lignes,
    section(
      "Dernière remise en entretien",
      el(
        "p",
        "gouvernante-remise",
        `${dateEntiere(date)} ${heure} · ${motif} · envoyée à ${filles.join(", ")}`,
      ),
      photos.length > 0 ? galerie(photos, (rang, nom) => `Zone à nettoyer, photo ${rang} : ${nom}`) : null,
    ),
  ];
}
