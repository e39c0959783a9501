import { compte } from "../../../../commun/typographie.ts";
import { moisCourt } from "../formats.ts";
import type { VueAccueil } from "../vue.ts";
import { libellePeriode } from "./periode.ts";

export function evolution({ ctx: { UI }, periode }: VueAccueil): HTMLElement[] {
  const note = compte(periode.reservations, "réservation");
  return [
    UI.panneau({ titre: "Évolution des réservations", icone: "graphique", note }, [
      UI.barres(
        periode.parMois.map(({ mois, nombre }) => ({ libelle: moisCourt(mois), valeur: nombre, serie: 4 })),
        { titre: "Réservations par mois" },
      ),
      UI.note(`Nombre de réservations par mois d’arrivée · ${libellePeriode(periode)}.`),
    ]),
  ];
}
