import { pourVoyageur } from "../../../../commun/configuration.ts";
import { el } from "../../../../commun/elements.ts";
import type { VueAccueil } from "../vue.ts";

export function preferences({ ctx: { UI }, C }: VueAccueil): HTMLElement[] {
  return [
    UI.panneau(
      { titre: "Mes préférences", icone: "client", ...(!pourVoyageur() && { note: "Démonstration" }) },
      [
        el(
          "div",
          "tb-preferences",
          C.preferences.length > 0
            ? el(
                "dl",
                "tb-profil-infos",
                ...C.preferences.map(({ libelle, valeur }) =>
                  el("div", "tb-profil-info", el("dt", null, libelle), el("dd", null, valeur)),
                ),
              )
            : UI.indisponible("Aucune préférence déclarée."),
          UI.note("Préférences de démonstration : elles ne sont enregistrées sur aucun serveur."),
        ),
      ],
    ),
  ];
}
