import { montant } from "../../../../../commun/argent.ts";
import type { CarteIndicateur, Composants, EtatWidget } from "../../../../../commun/espaces/composants.ts";
import type { ContexteGestionCaisse } from "../../../../../commun/espaces/contexte.ts";
import { badge } from "../../../../../commun/espaces/elements.ts";
import { tableDonnees } from "../../../../../commun/espaces/table-donnees.ts";
import type { NomIcone } from "../../../../../commun/icones-metier.ts";
import { compte, milliers } from "../../../../../commun/typographie.ts";
import type { DonneesCaisse } from "../../../demo-caisse/publie.ts";
import { dateCourte, jourCourt } from "../../modele/dates.ts";
import {
  type JourneeFinance,
  operationsRecentes,
  recapMensuel,
  statsDecaissement,
} from "../../modele/finance.ts";
import type { PageCaisse } from "../../modele/vocabulaire.ts";
import { barresSvg } from "../graphes/barres.ts";
import { racine } from "../kit/elements.ts";
import { jeuCaisse } from "../kit/jeu.ts";
import { cartesEtat } from "./etats.ts";
import { tableauConsultation } from "./table.ts";

type Champ = "decais" | "depH" | "depR" | "depot" | "fondH" | "fondR";

/** Chart and table of the money paid out or received each day: total, hotel's part, restaurant's part. */
function parJournee(
  UI: Composants,
  titre: "Décaissements" | "Encaissements",
  icone: NomIcone,
  journees: readonly JourneeFinance[],
  [total, hotel, restaurant]: readonly [total: Champ, hotel: Champ, restaurant: Champ],
): HTMLElement {
  const cle = titre.toLowerCase();
  const sans = cle.replace("é", "e");
  const recentes = journees.slice(0, 20);
  const points = [...recentes]
    .reverse()
    .map((jour) => ({ libelle: jourCourt(jour.date), montant: jour[total] }));
  const libelle = `${titre} par journée`;
  return UI.panneau({ titre, icone, note: "20 journées" }, [
    barresSvg(points, `caisse-finance-graph-${sans}`, libelle),
    tableDonnees({
      id: `caisse-finance-table-${sans}`,
      libelle,
      lignes: recentes,
      colonnes: {
        Journée: ({ date }) => dateCourte(date),
        Total: (jour) => montant(jour[total]),
        "BANQUE HOTEL": (jour) => montant(jour[hotel]),
        "BANQUE RESTAURANT": (jour) => montant(jour[restaurant]),
      },
      essentiel: "Total",
      enTexte: true,
      nombres: ["Total", "BANQUE HOTEL", "BANQUE RESTAURANT"],
    }),
  ]);
}

const dernieres = (UI: Composants, C: DonneesCaisse): HTMLElement =>
  UI.panneau({ titre: "Dernières opérations", icone: "liste", note: "8 au plus" }, [
    tableDonnees({
      id: "caisse-finance-operations",
      libelle: "Dernières opérations",
      lignes: operationsRecentes(C, 8),
      colonnes: {
        Date: ({ date }) => dateCourte(date),
        Type: ({ type }) => type,
        Libellé: ({ libelle }) => libelle,
        Montant: (operation) =>
          operation.montant < 0
            ? badge(`− ${montant(-operation.montant)}`, "alerte")
            : badge(montant(operation.montant), "ok"),
      },
      essentiel: "Montant",
      enTexte: true,
      larges: ["Libellé"],
      montant: "Montant",
      ouvrir: ({ lien }) => ({ lien }),
    }),
  ]);

/** Page "Tableau de bord financier", over all the days in the records. */
export function construireFinance(ctx: ContexteGestionCaisse, page: PageCaisse): HTMLElement {
  const { UI } = ctx;
  const C = jeuCaisse();
  const { encours, max, min, moyenne, journees } = statsDecaissement(C);
  const recap = recapMensuel(C);
  const carte = (
    libelle: string,
    icone: NomIcone,
    valeur: number,
    etat: EtatWidget,
    sous: string,
  ): CarteIndicateur => ({
    libelle,
    icone,
    valeur: milliers(valeur),
    unite: "FCFA",
    etat,
    sous,
  });
  const indicateurs = UI.kpis([
    carte("Encours du jour", "depart", encours, "avert", "Décaissements de la journée"),
    carte("Maximum historique", "plus", max, "erreur", "Journée la plus élevée"),
    carte("Minimum historique", "moins", min, "succes", "Journée la plus faible"),
    carte("Moyenne / journée", "indicateurs", moyenne, "info", compte(journees.length, "journée")),
  ]);
  indicateurs.id = "caisse-finance-decaissements";
  return racine(
    UI,
    page,
    UI.sectionTitre("Décaissement — aujourd’hui", "depart"),
    indicateurs,
    ...cartesEtat(ctx),
    parJournee(UI, "Décaissements", "depart", journees, ["decais", "depH", "depR"]),
    parJournee(UI, "Encaissements", "arrivee", journees, ["depot", "fondH", "fondR"]),
    dernieres(UI, C),
    UI.panneau(
      {
        titre: "Récapitulatif comptable mensuel",
        icone: "calendrier",
        note: `${recap.length} mois`,
      },
      [
        tableauConsultation(
          "Récapitulatif comptable mensuel",
          {
            Mois: ({ mois }) => mois,
            Année: ({ annee }) => String(annee),
            "Décaissement total": ({ decais }) => decais,
            "Panier moyen": ({ panierMoyen }) => panierMoyen,
          },
          recap,
          "caisse-finance-recap",
        ),
      ],
    ),
    UI.note("Consultation seulement, calculs de QUORVEL PC. Données fictives de démonstration."),
  );
}
