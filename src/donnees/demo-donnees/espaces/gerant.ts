import type { Espace } from "../../../commun/espaces/catalogue.ts";

export const gerant = (): Espace<"gerant"> => ({
  id: "gerant",
  nom: "Gérant",
  initiales: "GE",
  couleur: "#0b1b33",
  description: "Indicateurs, finances, tarifs et assistant IA.",
  modules: [
    {
      id: "indicateurs",
      nom: "Indicateurs du jour",
      type: "indicateurs",
      tuiles: [
        { libelle: "Taux d’occupation", valeur: "50 %" },
        { libelle: "Arrivées", valeur: "6" },
        { libelle: "Départs", valeur: "4" },
        { libelle: "Recette du jour", valeur: "480 000 FCFA" },
      ],
    },
    {
      id: "tarifs",
      nom: "Tarifs des chambres",
      type: "liste",
      actions: ["Modifier le tarif"],
      elements: [
        {
          titre: "Standard",
          sous: "Passage 10 000 · Nuitée 25 000 · Séjour 22 000 FCFA",
          etat: "En vigueur",
          ton: "neutre",
        },
        {
          titre: "Confort",
          sous: "Passage 15 000 · Nuitée 40 000 · Séjour 36 000 FCFA",
          etat: "En vigueur",
          ton: "neutre",
        },
        {
          titre: "Suite",
          sous: "Passage 20 000 · Nuitée 60 000 · Séjour 55 000 FCFA",
          etat: "En vigueur",
          ton: "neutre",
        },
      ],
    },
    {
      id: "finances",
      nom: "Finances et dépenses",
      type: "indicateurs",
      tuiles: [
        { libelle: "Encaissements", valeur: "410 000 FCFA" },
        { libelle: "Dépenses", valeur: "85 000 FCFA" },
        { libelle: "Créances clients", valeur: "85 000 FCFA" },
      ],
    },
    {
      id: "assistant",
      nom: "Assistant IA",
      type: "formulaire",
      champs: [{ nom: "Votre question", type: "zone" }],
      action: "Envoyer la question",
    },
  ],
});
