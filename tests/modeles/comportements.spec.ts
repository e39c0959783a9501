import { expect, test } from "@playwright/test";
import { encoreValable, estParente } from "../../src/systeme/ui/defilement/retour.ts";
import { etage, etatTuile } from "../../src/systeme/ui/grille/chambres.ts";

test("une adresse est parente de celles qui la prolongent", () => {
  const paires: [string, string, boolean][] = [
    ["#/e/reception", "#/e/reception/reservations", true],
    ["#/", "#/e/caisse", true],
    ["#", "#/e", true],
    ["#/e/reception", "#/e/reception", false],
    ["#/e/reception", "#/e/receptionniste/x", false],
    ["#/e/caisse", "#/e/reception/reservations", false],
    ["#/e/reception/reservations", "#/e/reception", false],
  ];
  for (const [parente, enfant, attendu] of paires) expect(estParente(parente, enfant)).toBe(attendu);
});

test("une place dans la page ne vaut que si la page a peu changé, et depuis peu", () => {
  const minutes = 60_000;
  const cas: [hauteur: number, nouvelle: number, age: number, y: number, attendu: boolean][] = [
    [2000, 2200, 0, 900, true],
    [2000, 2201, 0, 900, false],
    [2000, 1800, 0, 900, true],
    [500, 580, 0, 90, true],
    [500, 581, 0, 90, false],
    [2000, 2000, 30 * minutes - 1, 900, true],
    [2000, 2000, 30 * minutes, 900, false],
    [2000, 2000, 0, 0, false],
  ];
  for (const [hauteur, nouvelle, age, y, attendu] of cas) {
    expect(encoreValable({ y, hauteur, t: 1000 }, nouvelle, 1000 + age)).toBe(attendu);
  }
});

test("une plaque dit l’étage et l’état de la chambre, et ne promet rien de plus", () => {
  expect(["101", "1204", "12", "7"].map(etage)).toEqual(["1", "12", "0", "0"]);
  const etats = ["Occupée · Suite", "À nettoyer", "Hors service · Occupée", "Disponible", "Suite", ""];
  expect(etats.map((texte) => etatTuile(texte.split(" · ")))).toEqual([
    "occupee",
    "entretien",
    "hors-service",
    "disponible",
    "neutre",
    "neutre",
  ]);
});
