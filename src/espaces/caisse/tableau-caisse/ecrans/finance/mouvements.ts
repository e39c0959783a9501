import { el, phrase } from "../../../../../commun/elements.ts";
import type { CarteIndicateur, Composants } from "../../../../../commun/espaces/composants.ts";
import type { ContexteGestionCaisse } from "../../../../../commun/espaces/contexte.ts";
import type { NomIcone } from "../../../../../commun/icones-metier.ts";
import { compte, milliers } from "../../../../../commun/typographie.ts";
import { dateCourte } from "../../modele/dates.ts";
import {
  type AnalyseFinanciere,
  analyseFinanciere,
  type JourneeFinance,
  journeesFinance,
} from "../../modele/finance.ts";
import type { PageCaisse } from "../../modele/vocabulaire.ts";
import { racine } from "../kit/elements.ts";
import { jeuCaisse } from "../kit/jeu.ts";
import { tableauConsultation } from "./table.ts";

function analyse(UI: Composants, { predH, predR, predD, predMg, recos }: AnalyseFinanciere): HTMLElement {
  const carte = (
    libelle: string,
    icone: NomIcone,
    valeur: number,
    etat: "info" | "avert" | "succes" | "erreur",
    sous = "Moyenne des 5 dernières journées",
  ): CarteIndicateur => ({ libelle, icone, valeur: milliers(valeur), unite: "FCFA", etat, sous });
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
        ...recos.map(([ton, titre, texte]) =>
          el("li", ton, el("b", null, ...phrase(titre)), el("span", null, ...phrase(texte))),
        ),
      ),
    ],
  );
}

type Colonne = "Recette" | "Dépôt" | "Décaissement" | "Marge" | "Solde";

const ACTIVITES: Readonly<Record<string, Readonly<Record<Colonne, (jour: JourneeFinance) => number>>>> = {
  Restauration: {
    Recette: ({ resto }) => resto,
    Dépôt: ({ fondR }) => fondR,
    Décaissement: ({ depR }) => depR,
    Marge: ({ mResto }) => mResto,
    Solde: ({ soldeResto }) => soldeResto,
  },
  Boutique: {
    Recette: ({ boutique }) => boutique,
    Dépôt: () => 0,
    Décaissement: () => 0,
    Marge: ({ mBoutique }) => mBoutique,
    Solde: ({ soldeBoutique }) => soldeBoutique,
  },
  Hébergement: {
    Recette: ({ heberg }) => heberg,
    Dépôt: ({ fondH }) => fondH,
    Décaissement: ({ depH }) => depH,
    Marge: ({ mHeberg }) => mHeberg,
    Solde: ({ soldeHeberg }) => soldeHeberg,
  },
};

/** Page of the money received and paid out each day, with a forecast for the next day. */
export function construireMouvements({ UI }: ContexteGestionCaisse, page: PageCaisse): HTMLElement {
  const C = jeuCaisse();
  const journees = journeesFinance(C);
  const tables = Object.entries(ACTIVITES).map(([titre, colonnes]) =>
    UI.panneau({ titre, icone: "graphique", note: "5 journées" }, [
      tableauConsultation(
        titre,
        { Journée: ({ date }) => dateCourte(date), ...colonnes },
        journees.slice(0, 5),
        `caisse-mouvements-${titre.toLowerCase()}`,
        ["Décaissement"],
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
          "Mouvement financier cumulé",
          {
            Journée: ({ date }) => dateCourte(date),
            Hébergement: ({ heberg }) => heberg,
            Restauration: ({ resto }) => resto,
            Boutique: ({ boutique }) => boutique,
            Dépôt: ({ depot }) => depot,
            Décaissement: ({ decais }) => decais,
            Marge: ({ marge }) => marge,
            "Solde cumulé": ({ solde }) => solde,
          },
          journees,
          "caisse-mouvements-cumul",
          ["Décaissement"],
        ),
      ],
    ),
    UI.note(
      "Marge = hébergement + restauration + boutique + dépôt − décaissement ; solde cumulé depuis la première journée de démonstration (règles de QUORVEL PC). Consultation seulement.",
    ),
  );
}
