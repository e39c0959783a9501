import { expect, test } from "@playwright/test";
import { cleTri, comparer } from "../../src/systeme/table-donnees/tri.ts";

test("une colonne se trie par valeur, par date ou selon l’alphabet français", () => {
  const colonnes = [
    ["−1 500 FCFA", "-20", "+3", "12,9 %", "45\u00a0000\u00a0FCFA", "1\u202f200\u202f000 FCFA"],
    ["—", "31/12/2025", "01/02/2026 08:15", "01/02/2026 14:00", "02/01/2027"],
    ["Adjoua", "Élodie", "Yao", "Zoé"],
    ["4 H 30", "11 H 45"],
  ];
  for (const attendue of colonnes) {
    const triee = [...attendue].reverse().sort((un, autre) => comparer(cleTri(un), cleTri(autre)));
    expect(triee).toEqual(attendue);
  }
  expect(["12,9 %", "12.1", "Chambre 12", "12 nuits", ""].map(cleTri)).toEqual([
    12,
    12,
    "chambre 12",
    "12 nuits",
    "",
  ]);
});
