import { montant } from "../../../../../commun/argent.ts";
import type { CarteIndicateur } from "../../../../../commun/espaces/composants.ts";
import type { ContexteGestionCaisse } from "../../../../../commun/espaces/contexte.ts";
import { tableDonnees } from "../../../../../commun/espaces/table-donnees.ts";
import type { NomIcone } from "../../../../../commun/icones-metier.ts";
import { compte, milliers } from "../../../../../commun/typographie.ts";
import { type BilanCaissier, recettesCaissier } from "../../modele/caisses.ts";
import { dateCourte } from "../../modele/dates.ts";
import type { PageCaisse } from "../../modele/vocabulaire.ts";
import { courbeRecettes } from "../graphes/courbe.ts";
import { ouvrirCaisse } from "../kit/caisse.ts";
import { racine } from "../kit/elements.ts";
import { jeuCaisse } from "../kit/jeu.ts";

function cartes(bilan: BilanCaissier): CarteIndicateur[] {
  const annee = `Année ${bilan.annee}`;
  const montant = (
    libelle: string,
    icone: NomIcone,
    valeur: number,
    etat: "info" | "succes" | "avert",
    sous: string,
  ): CarteIndicateur => ({ libelle, icone, valeur: milliers(valeur), unite: "FCFA", etat, sous });
  return [
    montant(
      `Recette cumulée ${bilan.annee}`,
      "billet",
      bilan.cumul,
      "succes",
      compte(bilan.nombre, "caisse"),
    ),
    { libelle: "Nombre de caisses", icone: "caisse", valeur: bilan.nombre, etat: "info", sous: annee },
    montant("Recette moyenne / jour", "indicateurs", bilan.moyenne, "info", "Cumul ÷ nombre de caisses"),
    montant("Meilleure recette", "plus", bilan.meilleure, "succes", annee),
    montant("Mauvaise recette", "moins", bilan.mauvaise, "avert", "Plus faible recette positive"),
    montant("Première recette", "calendrier", bilan.premiere, "info", "Première caisse"),
    montant("Dernière recette", "calendrier", bilan.derniere, "info", "Dernière caisse"),
    montant("Recette restauration", "cuisine", bilan.restaurant, "info", "Commandes − remises"),
  ];
}

/** Page of the current cashier's takings. */
export function construireRecettes(ctx: ContexteGestionCaisse, page: PageCaisse): HTMLElement {
  const { UI } = ctx;
  const C = jeuCaisse();
  const { caissier } = C.session;
  const bilan = recettesCaissier(C, caissier);
  const indicateurs = UI.kpis(cartes(bilan));
  indicateurs.id = "caisse-recettes-kpis";
  return racine(
    UI,
    page,
    UI.heros({
      surtitre: "Recettes du caissier",
      titre: caissier,
      niveau: "h2",
      texte: "Données fictives de démonstration.",
      badges: [{ texte: `Année ${bilan.annee}` }],
    }),
    indicateurs,
    UI.panneau(
      { titre: "Recettes journalières — 10 dernières journées", icone: "graphique", note: caissier },
      [courbeRecettes(C, caissier, "caisse-courbe-recettes")],
    ),
    UI.panneau(
      { titre: "Recette par caisse", icone: "liste", note: compte(bilan.caisses.length, "caisse") },
      [
        tableDonnees({
          id: "caisse-recettes-liste",
          libelle: "Recette par caisse",
          lignes: bilan.caisses,
          colonnes: {
            Journée: ({ date }) => dateCourte(date),
            Caisse: ({ session }) => session.caisse,
            État: ({ session }) => session.etat,
            Recette: ({ ca }) => montant(ca.recetteTotale),
          },
          essentiel: "Recette",
          enTexte: true,
          nombres: ["Recette"],
          attrs: ({ session }) => ({ "data-session": session.id }),
          ouvrir: ({ session }) => ({ action: () => ouvrirCaisse(ctx, C, session.id) }),
        }),
      ],
    ),
    UI.note(
      "Recette = recette totale de la caisse (transactions − remises), comme dans QUORVEL PC. Données fictives de démonstration.",
    ),
  );
}
