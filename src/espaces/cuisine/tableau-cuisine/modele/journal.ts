import { somme } from "../../../../commun/argent.ts";
import type { DonneesCuisine, Plat } from "../../demo-cuisine/publie.ts";
import { type BilanPlat, historique } from "./historique.ts";

/** Portions, and their value in francs: the stock at cost price, the sales at selling price. */
export interface BilanJournal {
  debut: number;
  debutMontant: number;
  vendu: number;
  venduMontant: number;
  ravit: number;
  ravitMontant: number;
  marge: number;
  fin: number;
  finMontant: number;
}

export interface LigneJournal extends BilanJournal {
  plat: Plat;
}

export interface JournalCuisine {
  /** In days from today. */
  offset: number;
  date: string;
  /** In the order of the menu. */
  lignes: LigneJournal[];
  total: BilanJournal;
}

const ligne = (plat: Plat, { debut, vendu, ravit, fin }: BilanPlat): LigneJournal => ({
  plat,
  debut,
  debutMontant: debut * plat.cout,
  vendu,
  venduMontant: vendu * plat.prix,
  ravit,
  ravitMontant: ravit * plat.cout,
  marge: vendu * (plat.prix - plat.cout),
  fin,
  finMontant: fin * plat.cout,
});

/** The journal of one day. null: the history has no such day. */
export function journalJour(C: DonneesCuisine, offset: number): JournalCuisine | null {
  const jour = historique(C).find((un) => un.offset === offset);
  if (!jour) return null;
  const lignes = C.plats.flatMap((plat) => {
    const bilan = jour.lignes.get(plat.id);
    return bilan ? [ligne(plat, bilan)] : [];
  });
  const total = (figure: keyof BilanJournal) => somme(lignes, (une) => une[figure]);
  return {
    offset,
    date: jour.date,
    lignes,
    total: {
      debut: total("debut"),
      debutMontant: total("debutMontant"),
      vendu: total("vendu"),
      venduMontant: total("venduMontant"),
      ravit: total("ravit"),
      ravitMontant: total("ravitMontant"),
      marge: total("marge"),
      fin: total("fin"),
      finMontant: total("finMontant"),
    },
  };
}
