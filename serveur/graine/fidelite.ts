import type { ProgrammeFidelite } from "../../src/commun/serveur/fidelite.ts";
import type { Monde } from "../monde.ts";
import type { Reservation } from "../reservations.ts";
import type { CompteFidelite } from "../routes/fidelite.ts";

/** Credit earned by a finished stay: the bonus of each threshold that it passes, plus a share of its price. */
function gain({ tranches, taux }: ProgrammeFidelite, depense: number, total: number): number {
  const paliers = tranches.filter(({ seuil }) => seuil > depense && seuil <= depense + total);
  return paliers.reduce((somme, { bonus }) => somme + bonus, (total * taux) / 100);
}

/** Gives the traveller the credit of their finished stays, and one account whose programme is suspended. */
export function semerFidelite(monde: Monde, voyageur: string): void {
  const comptes = new Map<string, CompteFidelite>();
  const crediter = ({ etablissement: { code }, depart, reference, total }: Reservation) => {
    const programme = monde.etablissements.get(code)?.fidelite;
    if (!programme) return;
    const tenu = comptes.get(code) ?? { etablissement: code, ca_cumule: 0, mouvements: [] };
    const montant = gain(programme, tenu.ca_cumule, total);
    if (montant > 0) tenu.mouvements.push({ le: depart, libelle: "Séjour terminé", reference, montant });
    tenu.ca_cumule += total;
    comptes.set(code, tenu);
  };
  for (const reservation of monde.reservations.values()) {
    if (reservation.compte === voyageur && reservation.etat === "TERMINEE") crediter(reservation);
  }
  comptes.set("HTL-07", { etablissement: "HTL-07", ca_cumule: 0, suspendu: true, mouvements: [] });
  monde.fidelite.set(voyageur, Array.from(comptes.values()));
}
