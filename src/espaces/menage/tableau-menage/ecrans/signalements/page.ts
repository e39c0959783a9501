import { dateEntiere } from "../../../../../commun/dates.ts";
import { bouton, el } from "../../../../../commun/elements.ts";
import type { ConfirmerAttente, Consulter, Fenetre } from "../../../../../commun/espaces/contexte.ts";
import { badge, etatVide } from "../../../../../commun/espaces/elements.ts";
import { entree } from "../../../../../commun/espaces/entree.ts";
import { fiche } from "../../../../../commun/fiche.ts";
import * as traces from "../../../../../commun/traces.ts";
import { INSECABLE } from "../../../../../commun/typographie.ts";
import type { Signalement } from "../../../demo-menage/publie.ts";
import { journee } from "../../modele/journee.ts";
import { lu, marquerLu } from "../../modele/lus.ts";
import { lignesSignalement, signalements, suiviTechnique } from "../../modele/signalements.ts";
import { TON_PRIORITE } from "../../modele/vocabulaire.ts";
import { noteBas } from "../kit.ts";
import { enteteEntrees, labelLu } from "../lecture.ts";

const TITRE = "Vos signalements";
const TRANSMETTRE = "Transmettre les signalements au service technique";

interface Outils {
  consulter: Consulter;
  confirmerServeur: ConfirmerAttente;
  fenetre?: Fenetre;
}

export const cleLecture = ({ ref }: Signalement): string => `signalement:${ref}`;

/** Opens the list of anomaly reports, newest first. `actualiser` runs when a report has been read. */
export function ouvrirSignalements(ctx: Outils, actualiser?: () => void): void {
  const M = journee();
  const tous = signalements(M);
  const nonLus = tous.filter((un) => !lu(M, cleLecture(un))).length;

  const consulter = (signalement: Signalement) => {
    marquerLu(M, cleLecture(signalement));
    actualiser?.();
    const chambre = `Chambre ${signalement.chambre}`;
    const lignes = lignesSignalement(signalement);
    if (!ctx.fenetre) return ctx.consulter("Signalement d’anomalie", lignes, chambre);
    ctx.fenetre(
      `Signalement d’anomalie · ${chambre}`,
      // `fiche` drops empty values. A no-break space keeps "Suivi technique" there, even when no repair has begun.
      [fiche(lignes.map(([libelle, valeur]) => [libelle, valeur || INSECABLE]))],
      [
        {
          texte: "Retour à la liste",
          classe: "bouton secondaire",
          action: () => ouvrirSignalements(ctx, actualiser),
        },
        { texte: "Fermer" },
      ],
    );
  };
  const une = (signalement: Signalement) => {
    const { ref, chambre, type, priorite, date, heure, statut } = signalement;
    const vu = lu(M, cleLecture(signalement));
    const suivi = suiviTechnique(signalement) || statut;
    const urgence = `priorité ${priorite.toLowerCase()}`;
    return entree({
      titre: ref,
      marque: labelLu(vu),
      lignes: [
        `Chambre ${chambre} · ${type}`,
        badge(`Priorité ${priorite.toLowerCase()}`, TON_PRIORITE[priorite]),
        `${dateEntiere(date)} à ${heure} · ${suivi}`,
      ],
      libelle: `${[ref, `chambre ${chambre}`, type, urgence, suivi, vu ? "lu" : "non lu"].join(", ")}. Consulter`,
      ouvrir: () => consulter(signalement),
    });
  };

  const contenu =
    tous.length === 0
      ? [
          etatVide(
            "Aucun signalement",
            "Vous n’avez signalé aucune anomalie. Touchez une chambre puis « Signaler une anomalie ».",
            traces.alerte,
          ),
        ]
      : [
          noteBas("Les plus récents en haut. Touchez un signalement pour le consulter : il passe à « Lu »."),
          enteteEntrees(TITRE, tous.length, "signalement", nonLus, "lu"),
          el("div", "cartes", ...tous.map(une)),
          bouton("Transmettre au service technique", "bouton secondaire", () =>
            ctx.confirmerServeur(TRANSMETTRE),
          ),
        ];
  const note = noteBas(
    "Signalements de démonstration enregistrés localement : aucun technicien ni responsable n’est averti.",
  );
  ctx.fenetre?.(TITRE, [...contenu, note], [{ texte: "Fermer" }]);
}
