import { el } from "../../../../../commun/elements.ts";
import type { ContexteRecus } from "../../../../../commun/espaces/contexte.ts";
import type { NomIcone } from "../../../../../commun/icones-metier.ts";
import { pluriel } from "../../../../../commun/typographie.ts";
import { lu } from "../../modele/lus.ts";
import { moyenne, recus } from "../../modele/recus.ts";
import { indicateurNonLus, sectionIndicateurs } from "../indicateur.ts";
import { notesDe, surCinq } from "./notes.ts";
import { ouvrirRecus, PAGES } from "./page.ts";

/** Tiles with the head housekeeper's unread requests and ratings; each opens its full list. */
export function panneauRecus(ctx: ContexteRecus): HTMLElement {
  const grille = el("div", "tb-kpis menage-recus-kpis");
  let tuiles: HTMLElement[] = [];

  const tuile = (type: "demande" | "note", icone: NomIcone, suite: string, aucune: string) => {
    const { QUORVEL_GOUVERNANTE: G, QUORVEL_MENAGE: M } = window;
    const entrees = recus(G, M).filter((recu) => recu.type === type);
    const valeur = entrees.filter(({ cle }) => !lu(M, cle)).length;
    const recues = `${entrees.length} ${pluriel(entrees.length, "reçue")}${suite}`;
    return indicateurNonLus(
      { libelle: PAGES[type].titre, valeur, icone, sous: entrees.length > 0 ? recues : aucune },
      `non ${pluriel(valeur, "consultée")}`,
      () => ouvrirRecus(ctx, type, afficher),
    );
  };
  const afficher = () => {
    const note = moyenne(notesDe(recus(window.QUORVEL_GOUVERNANTE, window.QUORVEL_MENAGE)));
    const neuves = [
      tuile("demande", "gouvernante", " au total", "Aucune demande reçue"),
      tuile("note", "indicateurs", ` · moyenne ${surCinq(note ?? 0)}`, "Aucune note reçue"),
    ];
    // Other panels add tiles to the same grid: replace only these two, and keep them first.
    for (const ancienne of tuiles) ancienne.remove();
    grille.prepend(...neuves);
    tuiles = neuves;
  };
  afficher();
  return sectionIndicateurs(
    "menage-recus-indicateurs",
    "Demandes, notes et signalements",
    "gouvernante",
    grille,
  );
}
