import { cas, chapitre, UI } from "./outils/planche.ts";

/** Sample page of every chart, limits included: no data, a part of zero, more than the whole. */
chapitre(
  "Anneau",
  UI.panneau({ titre: "État des chambres", icone: "lit", note: "48 chambres" }, [
    UI.anneau(
      [
        { libelle: "Occupées", valeur: 24, serie: 4 },
        { libelle: "En entretien", valeur: 5, serie: 1 },
        { libelle: "Disponibles", valeur: 18, serie: 2 },
        { libelle: "Hors service", valeur: 1, serie: 3 },
      ],
      { titre: "État des chambres", valeurCentre: "50 %", libelleCentre: "Occupation" },
    ),
  ]),
  UI.panneau({ titre: "Tâches par zone" }, [
    UI.anneau(
      [
        { libelle: "À nettoyer", valeur: 8 },
        { libelle: "En cours", valeur: 5 },
        { libelle: "Terminées", valeur: 3 },
      ],
      { valeurCentre: "16", libelleCentre: "Réservations" },
    ),
  ]),
  cas(
    "Total nul : l’anneau de fond seul",
    UI.panneau({ titre: "Répartition des réservations", icone: "graphique", note: "0 réservation" }, [
      UI.anneau([
        { libelle: "Confirmée", valeur: 0 },
        { libelle: "En attente", valeur: 0 },
      ]),
    ]),
  ),
);

chapitre(
  "Barre empilée",
  UI.panneau({ titre: "Créances par état", icone: "graphique", note: "85 000 FCFA" }, [
    UI.repartition(
      [
        { libelle: "Partiellement payé", valeur: 25_000, texte: "25 000 FCFA", serie: 1 },
        { libelle: "Impayé", valeur: 60_000, texte: "60 000 FCFA", serie: 3 },
        { libelle: "En litige", valeur: 0, texte: "0 FCFA", serie: 5 },
      ],
      { titre: "Créances par état" },
    ),
  ]),
);

chapitre(
  "Barres",
  UI.panneau({ titre: "Arrivées et départs du jour", icone: "graphique" }, [
    UI.barres([
      { libelle: "Arrivées", valeur: 6, serie: 2 },
      { libelle: "Départs", valeur: 4, serie: 1 },
      { libelle: "Annulées", valeur: 0, serie: 3 },
    ]),
  ]),
  cas(
    "« detaillees » : la valeur passe sous la piste",
    UI.panneau({ titre: "Préférences alimentaires", icone: "graphique", note: "2 articles" }, [
      UI.barres(
        [
          { libelle: "Gâteau maison", valeur: 10_000, texte: "5 000 FCFA · × 2", serie: 2 },
          { libelle: "Jus d’orange", valeur: 3000, texte: "1 500 FCFA · × 1", serie: 2 },
        ],
        { detaillees: true },
      ),
    ]),
  ),
  cas(
    "« etiquettes-haut » : l’étiquette au-dessus",
    UI.panneau({ titre: "Séjours par hôtel", icone: "lit" }, [
      UI.barres(
        [
          { libelle: "Les Paillotes de l’Embouchure", valeur: 3, texte: "3 séjours", serie: 2 },
          { libelle: "Hôtel du Port", valeur: 2, texte: "2 séjours", serie: 2 },
        ],
        { etiquettesHaut: true },
      ),
    ]),
  ),
);

chapitre(
  "Progression",
  UI.panneau({ titre: "Avancement", icone: "indicateurs" }, [
    UI.progression({ libelle: "Chambres nettoyées", valeur: 24, max: 48 }),
    UI.progression({
      libelle: "Vers le niveau Or (2\u00a0000 points)",
      valeur: 1250,
      max: 2000,
      texte: "750 points restants",
      etat: "succes",
    }),
    UI.progression({ libelle: "Stock sous le seuil", valeur: 6, max: 10, etat: "avert" }),
    UI.progression({ libelle: "Capacité dépassée", valeur: 150, max: 100, etat: "erreur" }),
    UI.progression({ libelle: "Rien de prévu", valeur: 0, max: 0 }),
  ]),
);
