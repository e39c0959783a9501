import { el } from "../../../../../commun/elements.ts";
import type { Composants } from "../../../../../commun/espaces/composants.ts";
import { NON_DISPONIBLE } from "../../../../../commun/textes.ts";
import type { DonneesCaisse } from "../../../demo-caisse/publie.ts";
import { chiffreAffaires } from "../../modele/chiffre.ts";
import { adressePage } from "../../modele/vocabulaire.ts";
import { lienSecondaire } from "../kit/elements.ts";
import { cartesChiffre } from "./marge.ts";

/** Turnover of the current session, for the home page. */
export function blocChiffreJour(UI: Composants, C: DonneesCaisse): HTMLElement {
  const ca = chiffreAffaires(C, C.session.id);
  const bloc = el(
    "div",
    "tb-caisse-chiffre-jour",
    UI.sectionTitre("Chiffre d’affaires du jour", "graphique"),
  );
  bloc.id = "caisse-chiffre-jour";
  const cartes = cartesChiffre(ca, "Montant des transactions − remises");
  if (C.session.etat === "Non ouverte") {
    bloc.append(
      UI.kpis(
        cartes.map(({ libelle, icone }) => ({
          libelle,
          icone,
          valeur: NON_DISPONIBLE,
          etat: "indisponible",
          sous: "Session non ouverte",
        })),
      ),
    );
  } else {
    bloc.append(
      UI.kpis(cartes),
      lienSecondaire("Voir le détail du chiffre d’affaires", adressePage("chiffre")),
    );
  }
  return bloc;
}
