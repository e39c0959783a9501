import { activable } from "../../../../commun/activable.ts";
import { el } from "../../../../commun/elements.ts";
import type { CarteIndicateur, Composants } from "../../../../commun/espaces/composants.ts";
import type { NomIcone } from "../../../../commun/icones-metier.ts";

type Kit = Composants | undefined;

/** Tile with the number of unread entries; a tap opens the full list. */
export function indicateurNonLus(
  carte: Omit<CarteIndicateur, "valeur" | "etat"> & { valeur: number },
  nonLus: string,
  ouvrir: () => void,
): HTMLElement {
  const { libelle, valeur } = carte;
  const complete: CarteIndicateur = { ...carte, ...(valeur > 0 && { etat: "avert" }) };
  const kit: Kit = window.QUORVEL_UI;
  const tuile = kit?.kpi(complete) ?? el("div", "tb-kpi", `${libelle} : ${valeur}`);
  tuile.setAttribute("role", "button");
  return activable(tuile, `${libelle} : ${valeur} ${nonLus}. Ouvrir la page « ${libelle} »`, ouvrir);
}

export function sectionIndicateurs(
  id: string,
  titre: string,
  icone: NomIcone,
  grille: HTMLElement | null,
): HTMLElement {
  const kit: Kit = window.QUORVEL_UI;
  const section = el("section", "tb", kit?.sectionTitre(titre, icone) ?? el("h2", null, titre), grille);
  section.id = id;
  return section;
}
