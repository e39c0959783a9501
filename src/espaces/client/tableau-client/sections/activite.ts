import { pourVoyageur } from "../../../../commun/configuration.ts";
import { el } from "../../../../commun/elements.ts";
import { NON_DISPONIBLE } from "../../../../commun/textes.ts";
import { dateLongue } from "../formats.ts";
import type { VueAccueil } from "../vue.ts";

/** Suggests a stay, from the traveller's preferences and most visited hotel. */
function suggestion({ C, tout }: VueAccueil): HTMLElement {
  const preference = (cherche: string) =>
    C.preferences.find(({ libelle }) => libelle === cherche)?.valeur ?? "";
  const vue = preference("Vue").toLowerCase();
  const chambre = `Chambre ${preference("Type de chambre")}`.trim() + (vue && `, ${vue}`);
  return el(
    "div",
    "tb-suggestion",
    el("p", "tb-suggestion-titre", "Suggestion de séjour"),
    el(
      "p",
      "tb-suggestion-texte",
      `${chambre} à ${tout.hotelPrefere ?? NON_DISPONIBLE}, votre hôtel le plus fréquenté.`,
    ),
  );
}

export function activite(vue: VueAccueil): HTMLElement[] {
  const { UI } = vue.ctx;
  const { derniereReservation, evenements } = vue.tout;
  return [
    UI.panneau(
      { titre: "Activité récente", icone: "liste", ...(!pourVoyageur() && { note: "Démonstration" }) },
      [
        UI.note(
          derniereReservation
            ? `Dernière réservation : ${dateLongue(derniereReservation)}.`
            : "Aucune réservation pour le moment.",
        ),
        UI.activites(
          evenements.map(({ date, texte, meta, etat, icone }) => ({
            texte,
            meta: `${dateLongue(date)} · ${meta}`,
            etat,
            icone,
          })),
        ),
        suggestion(vue),
        UI.note(
          "Suggestion de démonstration, fondée sur vos préférences et votre historique : aucune disponibilité n’est vérifiée.",
        ),
      ],
    ),
  ];
}
