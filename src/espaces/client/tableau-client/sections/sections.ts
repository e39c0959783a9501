import { el } from "../../../../commun/elements.ts";
import { APP } from "../vocabulaire.ts";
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
  icone: string;
  contenu: (vue: VueAccueil) => HTMLElement[];
}

/** In the order of the drawer. */
export const SECTIONS: readonly Section[] = [
  { id: "prochaines", titre: "Mes prochaines réservations", icone: "arrivee", contenu: prochaines },
  { id: "evolution", titre: "Évolution des réservations", icone: "graphique", contenu: evolution },
  { id: "historique", titre: "Historique et répartition", icone: "lit", contenu: historique },
  { id: "depenses", titre: "Dépenses et habitudes", icone: "billet", contenu: depenses },
  { id: "preferences", titre: "Mes préférences", icone: "client", contenu: preferences },
  { id: "fidelite", titre: "Ma fidélité", icone: "graphique", contenu: fidelite },
  { id: "activite", titre: "Activité récente", icone: "liste", contenu: activite },
  { id: "restaurant", titre: "Mes commandes au restaurant", icone: "cuisine", contenu: restaurant },
  { id: "reclamations", titre: "Mes réclamations", icone: "question", contenu: reclamations },
];

/** Builds a section's window when it opens, from the data and the period of that moment. */
export const ouvreurSections =
  (vue: VueAccueil) =>
  (id: string): void => {
    const section = SECTIONS.find((une) => une.id === id);
    if (!section) return;
    const contenu = el("div", "tb-fenetre-section", ...section.contenu(vue));
    contenu.id = `client-${id}`;
    contenu.dataset.periode = vue.periode.periode.id;
    const note = el("p", "dialogue-note", "Valeurs fictives de démonstration.");
    vue.ctx.fenetre(section.titre, APP ? [contenu] : [contenu, note]);
  };
