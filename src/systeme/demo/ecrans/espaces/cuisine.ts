import type { Module } from "../../../../commun/espaces/catalogue.ts";
import type { ContexteCuisine } from "../../../../commun/espaces/contexte.ts";
import type {} from "../../../../espaces/cuisine/tableau-cuisine/publie.ts";
import { estConsultation } from "../../espaces.ts";
import { ouvrirFiche } from "../../fenetres/fiche-actions.ts";
import { type EcranDedie, type EcransEspace, present } from "./ecran.ts";

const contexte = (module: Module): ContexteCuisine => ({ module, estConsultation, fiche: ouvrirFiche });

const page = (
  module: string,
  constructeur: "construireVentes" | "construireJournal" | "construireCommandes" | "construireListeModule",
): EcranDedie<Module> => ({
  panne: `Écran du cuisinier non affiché (${module})`,
  dessiner: (affiche) => {
    const { QUORVEL_TABLEAU_CUISINE: tableau } = window;
    if (!present("QUORVEL_CUISINE") || !tableau) return null;
    tableau.projeter();
    return tableau[constructeur](contexte(affiche));
  },
});

export const cuisine: EcransEspace<"cuisine"> = {
  moduleAccueil: {
    id: "kds",
    panne: "Écran cuisine non affiché (accueil de l’espace cuisinier)",
    pret: () => true,
  },
  modules: {
    ventes: page("ventes", "construireVentes"),
    journal: page("journal", "construireJournal"),
    commandes: page("commandes", "construireCommandes"),
    recettes: page("recettes", "construireListeModule"),
    ruptures: page("ruptures", "construireListeModule"),
    articles: page("articles", "construireListeModule"),
  },
};
