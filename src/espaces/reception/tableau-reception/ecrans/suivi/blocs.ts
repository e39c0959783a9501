import type { BlocSuivi as Bloc } from "../../../../../commun/espaces/ecrans.ts";

const BLOCS = [
  { id: "attention", libelle: "Points d’attention", titre: "Points d’attention", icone: "alerte" },
  { id: "hebergement", libelle: "Hébergement", titre: "Hébergement", icone: "lit" },
  { id: "chambres", libelle: "État des chambres", titre: "État des chambres", icone: "reception" },
  { id: "disponibilite", libelle: "Disponibilité", titre: "Disponibilité par type de chambre", icone: "lit" },
  { id: "mouvements", libelle: "Arrivées et départs", titre: "Arrivées et départs", icone: "arrivee" },
  { id: "prioritaires", libelle: "Prioritaires", titre: "Arrivées et départs prioritaires", icone: "depart" },
  {
    id: "historique",
    libelle: "7 derniers jours",
    titre: "Arrivées et départs sur 7 jours",
    icone: "graphique",
  },
  {
    id: "occupation",
    libelle: "Taux d’occupation",
    titre: "Évolution du taux d’occupation",
    icone: "indicateurs",
  },
  { id: "reservations", libelle: "Réservations", titre: "Réservations", icone: "liste" },
  { id: "repartition", libelle: "Répartition", titre: "Répartition des réservations", icone: "graphique" },
  { id: "prochaines", libelle: "Prochaines arrivées", titre: "Prochaines arrivées", icone: "arrivee" },
  { id: "passation", libelle: "Passation", titre: "Pour la passation", icone: "client" },
  { id: "activite", libelle: "Activité récente", titre: "Activité récente", icone: "liste" },
] as const;

export type IdBloc = (typeof BLOCS)[number]["id"];

interface BlocSuivi extends Bloc {
  id: IdBloc;
}

/** Follow-up pages of the reception, in the order of the menu. */
export const blocs: readonly BlocSuivi[] = BLOCS;

export const blocDef = (id: string | null | undefined): BlocSuivi | null =>
  blocs.find((bloc) => bloc.id === id) ?? null;
