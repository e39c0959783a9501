import type { Espace } from "../../../commun/espaces/catalogue.ts";

export const admin = (): Espace<"admin"> => ({
  id: "admin",
  nom: "Administrateur",
  initiales: "AD",
  couleur: "#6b2d2d",
  description: "Comptes, rôles, modules et établissement.",
  modules: [
    {
      id: "comptes",
      nom: "Comptes utilisateurs",
      type: "liste",
      recherche: true,
      actions: ["Réinitialiser le mot de passe", "Activer", "Désactiver"],
      elements: [
        {
          titre: "usr001 · EMPLOYÉ DÉMO 1",
          sous: "Rôle : Comptable",
          etat: "Actif",
          ton: "actif",
          actions: ["Réinitialiser le mot de passe", "Désactiver"],
        },
        {
          titre: "usr002 · EMPLOYÉ DÉMO 2",
          sous: "Rôle : Employé",
          etat: "Désactivé",
          ton: "neutre",
          actions: ["Activer"],
        },
      ],
    },
    {
      id: "roles",
      nom: "Rôles et permissions",
      type: "liste",
      actions: ["Modifier les permissions"],
      elements: [
        { titre: "Directeur", sous: "Toutes les permissions", etat: "Prédéfini", ton: "neutre" },
        { titre: "RH", sous: "Annuaire, contrats, congés, comptes", etat: "Prédéfini", ton: "neutre" },
        {
          titre: "Chef de service",
          sous: "Supervision d’équipe, validation des congés",
          etat: "Prédéfini",
          ton: "neutre",
        },
        { titre: "Comptable", sous: "Finance, facturation, banque", etat: "Prédéfini", ton: "neutre" },
        {
          titre: "Employé",
          sous: "Consultation et demande de congé personnelle",
          etat: "Prédéfini",
          ton: "neutre",
        },
        { titre: "Auditeur", sous: "Lecture seule", etat: "Prédéfini", ton: "neutre" },
      ],
    },
    {
      id: "creer",
      nom: "Créer un compte",
      type: "formulaire",
      champs: [
        { nom: "Collaborateur", type: "texte" },
        { nom: "Identifiant", type: "texte" },
        {
          nom: "Rôle",
          type: "choix",
          options: ["Directeur", "RH", "Chef de service", "Comptable", "Employé", "Auditeur"],
        },
      ],
      action: "Créer le compte",
    },
    {
      id: "etablissement",
      nom: "Paramètres de l’établissement",
      type: "formulaire",
      champs: [
        { nom: "Nom de l’établissement", type: "texte", valeur: "HÔTEL DÉMO" },
        { nom: "Ville", type: "texte", valeur: "VILLE DÉMO" },
      ],
      action: "Enregistrer",
    },
    {
      id: "modules",
      nom: "Modules actifs",
      type: "liste",
      actions: ["Activer ou désactiver"],
      elements: [
        { titre: "Hébergement et caisse", sous: "Module", etat: "Actif", ton: "actif" },
        { titre: "Restauration", sous: "Module", etat: "Actif", ton: "actif" },
        { titre: "Ménage", sous: "Module", etat: "Actif", ton: "actif" },
        { titre: "Gestion de stock", sous: "Module", etat: "Actif", ton: "actif" },
      ],
    },
  ],
});
