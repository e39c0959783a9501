import { pourVoyageur } from "../../../../commun/configuration.ts";
import { el } from "../../../../commun/elements.ts";
import type { NomIcone } from "../../../../commun/icones-metier.ts";
import { NON_DISPONIBLE } from "../../../../commun/textes.ts";
import type { VueAccueil } from "../vue.ts";
import { activite } from "./activite.ts";
import { depenses } from "./depenses.ts";
import { evolution } from "./evolution.ts";
import { fidelite } from "./fidelite.ts";
import { historique } from "./historique.ts";
import { preferences } from "./preferences.ts";
import { prochaines } from "./prochaines.ts";
import { reclamations } from "./reclamations.ts";
import { restaurant } from "./restaurant.ts";

interface Section {
  id: string;
  titre: string;
  icone: NomIcone;
  /** Whether the section can be shown before the account's stays are known. */
  sansSejours?: true;
  contenu: (vue: VueAccueil) => HTMLElement[];
}

/** Sections of the home page, in the order of the menu. Each opens in a window. */
export const SECTIONS: readonly Section[] = [
  { id: "prochaines", titre: "Mes prochaines réservations", icone: "arrivee", contenu: prochaines },
  { id: "evolution", titre: "Évolution des réservations", icone: "graphique", contenu: evolution },
  { id: "historique", titre: "Historique et répartition", icone: "lit", contenu: historique },
  { id: "depenses", titre: "Dépenses et habitudes", icone: "billet", contenu: depenses },
  { id: "preferences", titre: "Mes préférences", icone: "client", sansSejours: true, contenu: preferences },
  { id: "fidelite", titre: "Ma fidélité", icone: "graphique", contenu: fidelite },
  { id: "activite", titre: "Activité récente", icone: "liste", contenu: activite },
  {
    id: "restaurant",
    titre: "Mes commandes au restaurant",
    icone: "cuisine",
    sansSejours: true,
    contenu: restaurant,
  },
  {
    id: "reclamations",
    titre: "Mes réclamations",
    icone: "question",
    sansSejours: true,
    contenu: reclamations,
  },
];

function contenu(section: Section, vue: VueAccueil): HTMLElement[] {
  if (vue.chiffree || section.sansSejours) return section.contenu(vue);
  const { titre, icone } = section;
  const { UI } = vue.ctx;
  return [UI.panneau({ titre, icone }, [UI.indisponible(NON_DISPONIBLE)])];
}

/** `ouvrir` shows a section's window. `actualiser` fills it again, once the account's stays are known. */
export function fenetresSections(vue: VueAccueil): { ouvrir: (id: string) => void; actualiser: () => void } {
  let actualiser = () => {};
  return {
    ouvrir: (id) => {
      const section = SECTIONS.find((une) => une.id === id);
      if (!section) return;
      const zone = el("div", "tb-fenetre-section", ...contenu(section, vue));
      zone.id = `client-${id}`;
      zone.dataset.periode = vue.periode.periode.id;
      actualiser = () => {
        if (!section.sansSejours) zone.replaceChildren(...contenu(section, vue));
      };
      const note = el("p", "dialogue-note", "Valeurs fictives de démonstration.");
      vue.ctx.fenetre(section.titre, pourVoyageur() ? [zone] : [zone, note]);
    },
    actualiser: () => actualiser(),
  };
}
