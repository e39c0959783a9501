import type { Espace } from "../../../commun/espaces/catalogue.ts";

export const caisse = (): Espace<"caisse"> => ({
  id: "caisse",
  nom: "Caissier",
  initiales: "CA",
  couleur: "#8a5a12",
  description: "Session de caisse, encaissements et reçus.",
  modules: [
    {
      id: "session",
      nom: "Session de caisse",
      type: "indicateurs",
      tuiles: [
        { libelle: "État", valeur: "Ouverte" },
        { libelle: "Journée", valeur: "Aujourd’hui" },
      ],
    },
    {
      id: "encaissement",
      nom: "Encaissement complémentaire",
      type: "absent",
      texte:
        "Caisse en lecture seule sur QUORVEL Mobile : la saisie d’un encaissement se fait uniquement sur QUORVEL PC.",
    },
    {
      id: "creances",
      nom: "Créances clients",
      type: "liste",
      actions: ["Voir le détail"],
      elements: [
        {
          titre: "DEMO-S-0881 · CLIENT DÉMO F",
          sous: "Reste à payer : 25 000 FCFA",
          etat: "Partiellement payé",
          ton: "attente",
        },
        {
          titre: "DEMO-S-0890 · CLIENT DÉMO G",
          sous: "Reste à payer : 60 000 FCFA",
          etat: "Impayé",
          ton: "alerte",
        },
      ],
    },
    {
      id: "recus",
      nom: "Reçus et factures",
      type: "liste",
      actions: ["Afficher", "Imprimer"],
      elements: [
        { titre: "Reçu DEMO-F-0012", sous: "Hébergement · 45 000 FCFA", etat: "Émis", ton: "neutre" },
      ],
    },
    {
      id: "remboursement",
      nom: "Remboursements",
      type: "absent",
      texte: "Les remboursements n’existent pas encore dans QUORVEL.",
    },
  ],
});
