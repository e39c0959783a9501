import { expect, test } from "@playwright/test";
import { naissance } from "../../src/commun/serveur/profil.ts";

test("l’âge compte l’anniversaire, pas l’année", () => {
  const lire = (jour: string) => naissance("1990-11-19", new Date(`${jour}T12:00:00`));
  expect(["2026-11-18", "2026-11-19"].map(lire)).toEqual(["19/11/1990 (35 ans)", "19/11/1990 (36 ans)"]);
  expect(naissance("vers 1960")).toBe("vers 1960");
});
