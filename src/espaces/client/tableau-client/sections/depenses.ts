import { montant } from "../../../../commun/argent.ts";
import { el } from "../../../../commun/elements.ts";
import { compte } from "../../../../commun/typographie.ts";
import type { VueAccueil } from "../vue.ts";
import { libellePeriode } from "./periode.ts";

const AUCUN = "Aucun séjour terminé sur cette période.";

export function depenses({ ctx: { UI }, periode }: VueAccueil): HTMLElement[] {
  const { trimestres, nuitsParChambre, sejoursParHotel, moyenneSejour } = periode;
  const total = montant(periode.depenses);
  const moyenne = moyenneSejour === null ? "" : ` · moyenne ${montant(moyenneSejour)} par séjour`;
  const sousTitre = (texte: string) => el("p", "tb-service-titre", texte);

  const habitudes = () => [
    sousTitre("Nuits par type de chambre"),
    UI.barres(
      nuitsParChambre.map(({ libelle, valeur }) => ({
        libelle,
        valeur,
        texte: compte(valeur, "nuit"),
        serie: 5,
      })),
      { titre: "Nuits par type de chambre", detaillees: true },
    ),
    sousTitre("Séjours par hôtel"),
    UI.barres(
      sejoursParHotel.map(({ libelle, valeur }) => ({
        libelle,
        valeur,
        texte: compte(valeur, "séjour"),
        serie: 2,
      })),
      { titre: "Séjours par hôtel", etiquettesHaut: true },
    ),
    UI.note(`Séjours terminés · ${libellePeriode(periode)}.`),
  ];

  return [
    UI.panneau({ titre: "Dépenses hôtelières", icone: "billet", note: total }, [
      trimestres.length > 0
        ? UI.barres(
            trimestres.map((trimestre) => ({
              libelle: trimestre.cle,
              valeur: trimestre.montant,
              texte: montant(trimestre.montant),
              serie: 6,
            })),
            { titre: "Dépenses par trimestre", detaillees: true },
          )
        : UI.indisponible(AUCUN),
      UI.note(
        `Séjours terminés uniquement, par trimestre d’arrivée · total ${total}${moyenne} · ${libellePeriode(periode)}.`,
      ),
    ]),
    UI.panneau(
      { titre: "Habitudes de séjour", icone: "lit" },
      periode.terminees > 0 ? habitudes() : [UI.indisponible(AUCUN)],
    ),
  ];
}
