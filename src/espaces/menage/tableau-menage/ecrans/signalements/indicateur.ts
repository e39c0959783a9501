import { el } from "../../../../../commun/elements.ts";
import type { ContexteSignalements } from "../../../../../commun/espaces/contexte.ts";
import { compte, pluriel } from "../../../../../commun/typographie.ts";
import { journee } from "../../modele/journee.ts";
import { lu } from "../../modele/lus.ts";
import { signalements } from "../../modele/signalements.ts";
import { indicateurNonLus, sectionIndicateurs } from "../indicateur.ts";
import { cleLecture, ouvrirSignalements } from "./page.ts";

const ID = "menage-sig-indicateur";
const TITRE = "Vos signalements";

/** Adds a tile with the number of unread anomaly reports to `ctx.grille` or, without one, to a section of its own. */
export function panneauSignalements(
  ctx: Omit<ContexteSignalements, "grille"> & Partial<ContexteSignalements>,
): HTMLElement {
  const grille = ctx.grille ?? el("div", "tb-kpis");
  const afficher = () => {
    const M = journee();
    const tous = signalements(M);
    const nonLus = tous.filter((un) => !lu(M, cleLecture(un))).length;
    const tuile = indicateurNonLus(
      {
        libelle: TITRE,
        valeur: nonLus,
        icone: "alerte",
        sous: tous.length > 0 ? `${compte(tous.length, "signalement")} au total` : "Aucun signalement",
      },
      `non ${pluriel(nonLus, "consulté")}`,
      () => ouvrirSignalements(ctx, afficher),
    );
    tuile.id = ID;
    grille.querySelector(`#${ID}`)?.remove();
    grille.append(tuile);
  };
  afficher();
  return sectionIndicateurs("menage-sig-indicateurs", TITRE, "alerte", ctx.grille ? null : grille);
}
