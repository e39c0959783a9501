import type { EtatWidget } from "../src/commun/espaces/composants.ts";
import type { NomIcone } from "../src/commun/icones-metier.ts";
import { cas, chapitre, duo, UI } from "./outils/planche.ts";

/** Sample page of the figures and lists of a dashboard, in each of their states. */
const etats: [EtatWidget | undefined, string, string, NomIcone, string][] = [
  [undefined, "Séjours terminés", "6", "lit", "6 séjours en 12 mois"],
  ["info", "Taux d’occupation", "50 %", "lit", "sur 48 chambres"],
  ["succes", "Arrivées du jour", "6", "arrivee", "5 enregistrées"],
  ["accent", "Disponibles", "18", "lit", "5 en entretien"],
  ["avert", "Départs du jour", "4", "depart", "1 à traiter"],
  ["erreur", "Hors service", "1", "technicien", "Chambre 309"],
  ["indisponible", "Écarts éventuels", "Non disponible", "graphique", "Aucun comptage"],
];

chapitre(
  "Carte principale",
  UI.heros({
    surtitre: "Réceptionniste · Lundi 21 décembre 2026",
    titre: "Tableau de bord Réception",
    niveau: "h2",
    texte: "Démonstration — données fictives.",
    badges: [{ texte: "Démonstration", accent: true }, { texte: "48 chambres" }],
  }),
);

chapitre(
  "Indicateurs",
  duo(
    ...etats.map(([etat, libelle, valeur, icone, sous]) =>
      cas(etat ?? "Sans état", UI.kpi({ libelle, valeur, icone, sous, etat })),
    ),
    cas(
      "Avec unité",
      UI.kpi({
        libelle: "Recette du jour",
        valeur: "1 234 567",
        unite: "FCFA",
        icone: "billet",
        etat: "info",
        sous: "Montant et unité",
      }),
    ),
  ),
  UI.kpis([
    { libelle: "Encaissements", valeur: "12", icone: "billet" },
    { libelle: "Remboursements", valeur: "3", icone: "billet" },
    { libelle: "Session", valeur: "Ouverte", evolution: { texte: "depuis 7 h", sens: "stable" } },
    { libelle: "Recettes", valeur: "18", unite: "%", evolution: { texte: "3 points", sens: "hausse" } },
    {
      libelle: "Réapprovisionnements demandés par la gouvernante",
      valeur: "12 345 678",
      unite: "FCFA",
      icone: "stock",
      evolution: { texte: "12 % sur un mois", sens: "baisse" },
    },
  ]),
);

chapitre(
  "Points d’attention",
  UI.panneau({ titre: "Points d’attention", icone: "alerte", note: "4 éléments" }, [
    UI.alertes([
      {
        titre: "Chambre 309",
        texte: "Hors service : indisponible à la vente.",
        origine: "Technicien › Chambres hors service",
        etat: "erreur",
      },
      {
        titre: "Chambre 207 · CLIENT DÉMO E",
        texte: "Départ prévu aujourd’hui, chambre encore à libérer.",
        origine: "Suivi › Prioritaires",
        etat: "avert",
        lien: "#/e/reception/suivi-prioritaires",
      },
      {
        titre: "DEMO-R-1042 · CLIENT DÉMO A",
        texte: "Arrivée attendue aujourd’hui · Confort, 2 nuits.",
        origine: "Liste des réservations",
        icone: "arrivee",
        lien: "#/e/reception/reservations",
      },
      { titre: "Vers les accès rapides", lien: "#/e/reception", ancre: "acces" },
    ]),
  ]),
);

chapitre(
  "Activité récente",
  UI.panneau({ titre: "Activité récente", icone: "liste", note: "Démonstration" }, [
    UI.activites([
      {
        texte: "Arrivée · chambre 106",
        meta: "Aujourd’hui · CLIENT DÉMO 108",
        icone: "arrivee",
        etat: "succes",
      },
      { texte: "Départ · chambre 105", meta: "Aujourd’hui · CLIENT DÉMO 106", icone: "depart" },
      { texte: "Réservation annulée", meta: "Hier · DEMO-R-1049", icone: "absent", etat: "erreur" },
    ]),
  ]),
);

const acces = UI.accesRapides([
  { libelle: "Nouvelle réservation", lien: "#/e/reception/nouvelle", icone: "formulaire", principal: true },
  { libelle: "Fiches clients", lien: "#/e/reception/clients", icone: "client" },
  { libelle: "Occupations en cours", lien: "#/e/reception/occupations" },
  { libelle: "Encaissement complémentaire", icone: "caisse", indisponible: true },
]);
acces.id = "acces";
chapitre("Accès rapides", acces);

chapitre(
  "Vide et non disponible",
  UI.panneau({ titre: "Points d’attention", icone: "alerte", note: "0 élément" }, [UI.alertes([])]),
  UI.panneau({ titre: "Activité récente", icone: "liste" }, [UI.activites([])]),
  UI.panneau({ titre: "Créances par état", icone: "graphique" }, [
    UI.indisponible("Répartition non disponible : la liste ne couvre pas le total."),
    UI.note("Valeurs fictives de démonstration."),
  ]),
  UI.note("Suivi détaillé (points d’attention, chambres, arrivées et départs) : menu, section « Suivi »."),
);
