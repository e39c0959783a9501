import { el } from "../../../../../commun/elements.ts";
import type { ContexteGestionCaisse } from "../../../../../commun/espaces/contexte.ts";
import type { PageCaisse } from "../../../../../commun/espaces/ecrans.ts";
import { compte } from "../../../../../commun/typographie.ts";
import type { CarteIndicateur, Composants } from "../../../../../systeme/composants/publie.ts";
import { dateCourte } from "../../modele/dates.ts";
import {
  type AnalyseFinanciere,
  analyseFinanciere,
  type JourneeFinance,
  journeesFinance,
} from "../../modele/finance.ts";
import { fcfa } from "../../modele/montants.ts";
import { racine } from "../kit/elements.ts";
import { jeuCaisse } from "../kit/jeu.ts";
import { tableauConsultation } from "./table.ts";

function analyse(UI: Composants, { predH, predR, predD, predMg, recos }: AnalyseFinanciere): HTMLElement {
  const carte = (
    libelle: string,
    icone: string,
    valeur: number,
    etat: "info" | "avert" | "succes" | "erreur",
    sous = "Moyenne des 5 dernières journées",
  ): CarteIndicateur => ({ libelle, icone, valeur: fcfa(valeur), unite: "FCFA", etat, sous });
  return UI.panneau(
    { titre: "Analyse et intelligence financière", icone: "graphique", note: "Démonstration" },
    [
      el("p", "tb-caisse-fictif-ia", "Prévisions fictives — données de démonstration"),
      UI.kpis([
        carte("Hébergement J+1", "lit", predH, "info"),
        carte("Restauration J+1", "cuisine", predR, "info"),
        carte("Décaissements J+1", "depart", predD, "avert"),
        carte(
          "Marge prévisionnelle",
          "indicateurs",
          predMg,
          predMg >= 0 ? "succes" : "erreur",
          "Prévision pour J+1",
        ),
      ]),
      el(
        "ul",
        "tb-caisse-recos",
        ...recos.map(([ton, titre, texte]) => el("li", ton, el("b", null, titre), el("span", null, texte))),
      ),
    ],
  );
}

type Montants = (jour: JourneeFinance) => readonly number[];

const ACTIVITES: readonly (readonly [titre: string, Montants])[] = [
  ["Restauration", (j) => [j.resto, j.fondR, j.depR, j.mResto, j.soldeResto]],
  ["Boutique", (j) => [j.boutique, 0, 0, j.mBoutique, j.soldeBoutique]],
  ["Hébergement", (j) => [j.heberg, j.fondH, j.depH, j.mHeberg, j.soldeHeberg]],
];

/** Where the money went, day by day, and what it announces. */
export function construireMouvements({ UI }: ContexteGestionCaisse, page: PageCaisse): HTMLElement {
  const C = jeuCaisse();
  const journees = journeesFinance(C);
  const tables = ACTIVITES.map(([titre, montants]) =>
    UI.panneau({ titre, icone: "graphique", note: "5 journées" }, [
      tableauConsultation(
        ["Journée", "Recette", "Dépôt", "Décaissement", "Marge", "Solde"],
        journees.slice(0, 5).map((jour) => [dateCourte(jour.date), ...montants(jour)]),
        `caisse-mouvements-${titre.toLowerCase()}`,
        [3],
      ),
    ]),
  );
  return racine(
    UI,
    page,
    analyse(UI, analyseFinanciere(C)),
    ...tables,
    UI.panneau(
      {
        titre: "Mouvement financier cumulé",
        icone: "indicateurs",
        note: compte(journees.length, "journée"),
      },
      [
        tableauConsultation(
          [
            "Journée",
            "Hébergement",
            "Restauration",
            "Boutique",
            "Dépôt",
            "Décaissement",
            "Marge",
            "Solde cumulé",
          ],
          journees.map((j) => [
            dateCourte(j.date),
            j.heberg,
            j.resto,
            j.boutique,
            j.depot,
            j.decais,
            j.marge,
            j.solde,
          ]),
          "caisse-mouvements-cumul",
          [5],
        ),
      ],
    ),
    UI.note(
      "Marge = hébergement + restauration + boutique + dépôt − décaissement ; solde cumulé depuis la première journée de démonstration (règles de QUORVEL PC). Consultation seulement.",
    ),
  );
}
