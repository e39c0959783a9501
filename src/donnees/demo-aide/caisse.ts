import type { AideEspace } from "./publie.ts";

export const caisse = (): AideEspace<"caisse"> => ({
  espace:
    "Espace du caissier, en lecture seule. Vous y consultez la session, les paiements clients, les recettes, les décaissements, le tableau de bord et le mouvement financiers, les clôtures, les créances et les reçus. Toute saisie se fait sur QUORVEL PC.",
  modules: {
    "caisse/session":
      "Tableau de bord du caissier, en lecture seule : état de la caisse, encaissements du jour, créances et leur répartition par état, accès rapides et points d’attention. Les encaissements du jour supposent une session de caisse ouverte ; « Paiements du jour » reste « Non disponible ». L’ouverture, le comptage et la clôture se font sur QUORVEL PC.",
    "caisse/encaissement":
      "Encaissement complémentaire : saisie uniquement sur QUORVEL PC (caisse en lecture seule sur QUORVEL Mobile).",
    "caisse/creances": "Dossiers dont le paiement est partiel ou absent, avec le reste à payer.",
    "caisse/recus": "Reçus et factures émis, à afficher ou à imprimer.",
  },
  champs: {},
});
