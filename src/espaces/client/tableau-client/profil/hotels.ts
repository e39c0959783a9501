import { somme } from "../../../../commun/argent.ts";
import type { DonneesClient } from "../../demo-client/publie.ts";
import type { HotelFrequente } from "../publie.ts";

/** Hotels of the finished stays, most visited first. */
export function hotelsFrequentes({ hotels, reservations }: DonneesClient): HotelFrequente[] {
  return hotels
    .flatMap(({ id, nom, commune }) => {
      const sejours = reservations.filter(({ hotel, statut }) => hotel === id && statut === "Séjour terminé");
      const dernier = sejours
        .map(({ depart }) => depart)
        .sort()
        .at(-1);
      if (!dernier) return [];
      const montant = somme(sejours, (sejour) => sejour.montant ?? 0);
      return { nom, commune: commune ?? "", occupations: sejours.length, montant, dernier };
    })
    .sort((a, b) => b.occupations - a.occupations || b.montant - a.montant || (a.nom < b.nom ? -1 : 1));
}
