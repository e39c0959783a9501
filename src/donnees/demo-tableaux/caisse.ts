import { herosDuJour } from "./heros.ts";
import { CREANCES, ETAT_CAISSE, IMPAYE } from "./partages.ts";
import type { ConfigTableau } from "./publie.ts";

export const caisse = (): ConfigTableau => ({
  actif: true,
  heros: herosDuJour("Caissier", { source: "caisse/session", tuile: "État", modele: "Caisse : {v}" }),
  sections: [
    {
      type: "kpis",
      titre: "Caisse et paiements",
      icone: "caisse",
      elements: [
        ETAT_CAISSE,
        CREANCES,
        {
          indisponible: true,
          libelle: "Encaissements du jour",
          icone: "billet",
          sous: "Aucun montant du jour dans les données",
        },
        {
          indisponible: true,
          libelle: "Paiements du jour",
          icone: "liste",
          sous: "Aucune opération dans les données",
        },
      ],
    },
    {
      type: "acces",
      titre: "Accès rapides",
      icone: "chevron",
      elements: [
        { module: "caisse/encaissement", icone: "billet", principal: true },
        { module: "caisse/creances", icone: "liste" },
        { module: "caisse/recus", icone: "oeil" },
        { module: "caisse/remboursement", icone: "absent" },
      ],
    },
    {
      type: "actions",
      titre: "Session de caisse",
      icone: "caisse",
      source: "caisse/session",
    },
    {
      type: "repartitionListe",
      titre: "Créances par état",
      icone: "graphique",
      liste: "caisse/creances",
      unite: "FCFA",
      complete: { source: "gerant/finances", tuile: "Créances clients" },
    },
    {
      type: "alertes",
      titre: "Points d’attention",
      icone: "alerte",
      elements: [
        IMPAYE,
        { source: "caisse/creances", element: "DEMO-S-0881 · CLIENT DÉMO F", etat: "avert" },
      ],
    },
  ],
});
