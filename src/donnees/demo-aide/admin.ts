import type { AideEspace } from "./publie.ts";

export const admin = (): AideEspace<"admin"> => ({
  espace:
    "Espace de l’administrateur : comptes utilisateurs, rôles et permissions, création de compte, paramètres de l’établissement et modules actifs.",
  modules: {
    "admin/comptes":
      "Les dépannages d’abord : créer une demande, valider les demandes et examiner les devis ; chaque refus exige un motif. Vient ensuite le tableau de bord : rôles prédéfinis, comptes actifs et désactivés, modules actifs, accès rapides et points d’attention ; la supervision technique n’est pas disponible. Les comptes suivent, chacun avec les actions que son état permet.",
    "admin/roles": "Les six rôles prédéfinis de QUORVEL et leurs permissions.",
    "admin/creer": "Créer un compte pour un collaborateur : identifiant et rôle.",
    "admin/etablissement": "Nom et ville de l’établissement.",
    "admin/modules": "Modules activés pour l’établissement.",
  },
  champs: {
    "admin/creer": [
      "Collaborateur à qui le compte est destiné.",
      "Identifiant de connexion.",
      "Un des six rôles prédéfinis de QUORVEL.",
    ],
    "admin/etablissement": ["Nom de l’établissement.", "Ville de l’établissement."],
  },
});
