import type {} from "../../src/systeme/table-donnees/publie.ts";
import { mediane } from "./mediane.ts";

export interface MesuresTable {
  sansActivation: number;
  activation: number;
  frappe: number;
  tri: number;
}

const NOMS = ["KOUASSI Aya", "TRAORÉ Moussa", "N’GUESSAN Yao", "KONÉ Fatou", "BAMBA Issa", "DIALLO Mariam"];

let construites = 0;

function construire(lignes: number): { enveloppe: HTMLElement; table: HTMLTableElement } {
  const enveloppe = document.createElement("div");
  const table = document.createElement("table");
  // Each table gets a new identifier: with a known one, it would come back sorted and searched as it was left.
  table.id = `mesure-${construites++}`;
  const titres = table.createTHead().insertRow();
  for (const titre of ["Référence", "Client", "Arrivée", "Nuits", "Montant", "Statut"]) {
    titres.append(Object.assign(document.createElement("th"), { textContent: titre }));
  }
  const corps = table.createTBody();
  for (let rang = 0; rang < lignes; rang++) {
    const ligne = corps.insertRow();
    for (const texte of [
      `DEMO-R-${rang}`,
      `${NOMS[(rang * 7) % NOMS.length]} ${(rang * 7919) % lignes}`,
      `${String((rang % 28) + 1).padStart(2, "0")}/12/2026`,
      String((rang % 9) + 1),
      `${(rang * 31) % 900}\u202f000\u00a0FCFA`,
      "Confirmée",
    ]) {
      ligne.insertCell().textContent = texte;
    }
  }
  enveloppe.append(table);
  return { enveloppe, table };
}

/** Milliseconds that an action takes, including the layout that follows. */
function chronometrer(action: () => void): number {
  void document.body.offsetHeight;
  const debut = performance.now();
  action();
  void document.body.offsetHeight;
  return performance.now() - debut;
}

/** Runs in the page: times the shared data table, in milliseconds. */
export function mesurerTable(lignes: number): MesuresTable {
  const essais = Array.from({ length: 5 }, () => {
    const temoin = construire(lignes).enveloppe;
    const sansActivation = chronometrer(() => document.body.append(temoin));
    temoin.remove();
    const { enveloppe, table } = construire(lignes);
    // Activate the table before it is placed in the page, as the workspaces do.
    const activation = chronometrer(() => {
      window.QUORVEL_DT?.activer(enveloppe, table);
      document.body.append(enveloppe);
    });
    const recherche = enveloppe.querySelector("input");
    const frappe = mediane(
      ["k", "ko", "kon", "ko", "k"].map((texte) =>
        chronometrer(() => {
          if (recherche) recherche.value = texte;
          recherche?.dispatchEvent(new Event("input"));
        }),
      ),
    );
    // Sort by client's name: this column costs most to compare.
    const tri = chronometrer(() => enveloppe.querySelectorAll<HTMLElement>("th button")[1]?.click());
    enveloppe.remove();
    return { sansActivation, activation, frappe, tri };
  });
  return {
    sansActivation: mediane(essais.map(({ sansActivation }) => sansActivation)),
    activation: mediane(essais.map(({ activation }) => activation)),
    frappe: mediane(essais.map(({ frappe }) => frappe)),
    tri: mediane(essais.map(({ tri }) => tri)),
  };
}
