import { DONNEES_FICTIVES, herosDuJour } from "./heros.ts";
import type { ConfigTableau } from "./publie.ts";

export const admin = (): ConfigTableau => ({
  actif: true,
  heros: {
    ...herosDuJour("Administrateur", { source: "admin/roles", compte: true, modele: "{v} rôles prédéfinis" }),
    texte: `${DONNEES_FICTIVES} Aucune supervision du système réel.`,
  },
  sections: [
    {
      type: "kpis",
      titre: "Administration",
      icone: "admin",
      elements: [
        {
          compte: { source: "admin/roles" },
          libelle: "Rôles prédéfinis",
          icone: "admin",
          etat: "accent",
          sous: "Rôles et permissions",
        },
        {
          compte: { source: "admin/comptes", etat: "Actif" },
          libelle: "Comptes actifs",
          icone: "client",
          etat: "succes",
          sous: "Dans la liste des comptes",
        },
        {
          compte: { source: "admin/comptes", etat: "Désactivé" },
          libelle: "Comptes désactivés",
          icone: "client",
          etat: "avert",
          sous: "Dans la liste des comptes",
        },
        {
          compte: { source: "admin/modules", etat: "Actif" },
          libelle: "Modules actifs",
          icone: "liste",
          etat: "info",
          sous: "Dans la liste des modules",
        },
      ],
    },
    {
      type: "acces",
      titre: "Accès rapides",
      icone: "chevron",
      elements: [
        { module: "admin/creer", icone: "formulaire", principal: true },
        { module: "admin/roles", icone: "admin" },
        { module: "admin/modules", icone: "liste" },
        { module: "admin/etablissement", icone: "formulaire" },
      ],
    },
    {
      type: "listeModule",
      titre: "Comptes utilisateurs",
      icone: "client",
      source: "admin/comptes",
    },
    {
      type: "alertes",
      titre: "Points d’attention",
      icone: "alerte",
      elements: [
        { source: "admin/comptes", element: "usr002 · EMPLOYÉ DÉMO 2", etat: "info", icone: "client" },
      ],
    },
    {
      type: "nonDisponible",
      titre: "Supervision technique",
      icone: "admin",
      elements: [
        "Connexions et sessions",
        "Utilisateurs connectés",
        "Incidents de sécurité",
        "Sauvegardes",
        "État du serveur",
      ],
      note: "Ces informations ne figurent pas dans les données de démonstration. Cette démonstration locale ne supervise ni le serveur QUORVEL ni le système de production.",
    },
  ],
});
