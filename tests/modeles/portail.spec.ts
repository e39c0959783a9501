import { expect, test } from "@playwright/test";
import { chiffre, deVille, joli, pluriel, prix } from "../../src/voyageur/portail/dessin/texte.ts";
import { texteVitrine, weekEnd } from "../../src/voyageur/portail/vitrine/week-end.ts";

test("seuls les noms tapés en capitales sont remis en casse de titre", () => {
  for (const [tape, montre] of [
    ["HOTEL DE LA PAIX", "Hotel de la Paix"],
    ["LES JARDINS D'AKWABA", "Les Jardins d'Akwaba"],
    ["GRAND-BASSAM", "Grand-Bassam"],
    ["CÔTE D’IVOIRE", "Côte d’Ivoire"],
    ["  ABOBO ", "Abobo"],
    ["Maison du Gouverneur", "Maison du Gouverneur"],
    ["HÔTEL du Lac", "HÔTEL du Lac"],
    ["BB", "BB"],
    [undefined, ""],
  ]) {
    expect(joli(tape)).toBe(montre);
  }
});

test("une ville se dit comme on la lit", () => {
  expect(["Man", "Abidjan", "Odienné", "Yopougon", "Le Plateau"].map(deVille)).toEqual([
    "de Man",
    "d’Abidjan",
    "d’Odienné",
    "de Yopougon",
    "du Plateau",
  ]);
});

test("les nombres s’écrivent comme on les lit", () => {
  expect([4, 4.25, 4.35].map(chiffre)).toEqual(["4,0", "4,3", "4,4"]);
  expect([12_500.6, 1_250_000, 800].map(prix)).toEqual(["12 501", "1 250 000", "800"]);
  expect([pluriel(2, "avis"), pluriel(1, "lieu"), pluriel(3, "lieu"), pluriel(0, "établissement")]).toEqual([
    "2 avis",
    "1 lieu",
    "3 lieux",
    "0 établissement",
  ]);
});

test("le prochain week-end commence le vendredi", () => {
  for (const [jour, debut, fin] of [
    [28, "2026-01-30", "2026-02-01"],
    [30, "2026-01-30", "2026-02-01"],
    [31, "2026-02-06", "2026-02-08"],
    [25, "2026-01-30", "2026-02-01"],
  ] as const) {
    expect(weekEnd(new Date(2026, 0, jour, 23, 50))).toMatchObject({ debut, fin, nuits: 2 });
  }
  expect(weekEnd(new Date(2026, 0, 28)).texte).toBe("30 janvier - 1 février");
  expect(texteVitrine("Du { Weekend }")).toBe(`Du ${weekEnd().texte}`);
});
