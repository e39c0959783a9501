import { el } from "../../../../../commun/elements.ts";
import type { BoutonDialogue, ContexteRecus } from "../../../../../commun/espaces/contexte.ts";
import { entree } from "../../../../../commun/espaces/entree.ts";
import { lu, marquerLu } from "../../modele/lus.ts";
import { type EntreeRecue, lieuDemande, recus } from "../../modele/recus.ts";
import { noteBas } from "../kit.ts";
import { enteteEntrees, labelLu } from "../lecture.ts";
import { ouvrirDemande, ouvrirNote, recuLe } from "./detail.ts";
import { noteEcrite } from "./notes.ts";

/** Texts of the two lists that the maid reads: the head housekeeper's requests and her ratings. */
export const PAGES = {
  demande: {
    titre: "Demandes de la gouvernante",
    nom: "demande",
    vide: "Aucune demande reçue pour le moment.",
  },
  note: { titre: "Mes notes", nom: "note", vide: "Aucune note reçue pour le moment." },
} as const;

/** Opens the full list of requests or ratings, newest first. `actualiser` runs when an entry has been read. */
export function ouvrirRecus(ctx: ContexteRecus, type: "demande" | "note", actualiser: () => void): void {
  const { QUORVEL_GOUVERNANTE: G, QUORVEL_MENAGE: M } = window;
  const { titre, nom, vide } = PAGES[type];
  const entrees = recus(G, M)
    .filter((recu) => recu.type === type)
    .reverse();

  const ouvrir = (recu: EntreeRecue) => {
    marquerLu(M, recu.cle);
    actualiser();
    const boutons: BoutonDialogue[] = [
      {
        texte: "Retour à la liste",
        classe: "bouton secondaire",
        action: () => ouvrirRecus(ctx, type, actualiser),
      },
      { texte: "Fermer" },
    ];
    if (recu.type === "demande") ouvrirDemande(ctx, recu.x, boutons);
    else ouvrirNote(ctx, recu.x, boutons);
  };
  const une = (recu: EntreeRecue) => {
    const vue = lu(M, recu.cle);
    const lieu = lieuDemande(G, recu.x);
    const dit = recu.type === "demande" ? recu.x.motif : recu.x.commentaire;
    const quand = recuLe(recu.x);
    return entree({
      titre:
        recu.type === "note"
          ? el("span", null, `${lieu} · `, el("span", "d-un-tenant", noteEcrite(recu.x.note)))
          : lieu,
      marque: labelLu(vue),
      lignes: [dit && `« ${dit} »`, `${quand} · ${recu.x.par}`],
      libelle: `${recu.type === "demande" ? "Demande" : "Note"} de la gouvernante, ${lieu}, reçue le ${quand}, ${vue ? "lue" : "non lue"}. Consulter`,
      ouvrir: () => ouvrir(recu),
    });
  };
  ctx.fenetre(titre, [
    noteBas("Les plus récentes en haut. Touchez une entrée pour la consulter : elle passe à « Lu »."),
    ...(entrees.length > 0
      ? [
          enteteEntrees(titre, entrees.length, nom, entrees.filter(({ cle }) => !lu(M, cle)).length, "lue"),
          el("div", "cartes", ...entrees.map(une)),
        ]
      : [el("p", "aide-champ", vide)]),
  ]);
}
