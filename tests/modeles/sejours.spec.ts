import { expect, test } from "@playwright/test";
import { lireDossier } from "../../src/commun/serveur/dossier-reservation.ts";
import { lireResumeReservation } from "../../src/commun/serveur/reservation.ts";
import { lireAdresse } from "../../src/voyageur/sejours/adresses.ts";
import { demandeComplete } from "../../src/voyageur/sejours/annulation/regles.ts";
import {
  chiffre,
  moyennes,
  remplissage,
  satisfaction,
} from "../../src/voyageur/sejours/evaluation/moyennes.ts";
import { dh } from "../../src/voyageur/sejours/formats.ts";
import { parts } from "../../src/voyageur/sejours/liste.ts";
import { montantsRapides, montantTape } from "../../src/voyageur/sejours/paiement/regles.ts";

const CATEGORIES = lireDossier({
  evaluation: {
    categories: {
      chambre: { libelle: "Chambre", criteres: { a: "A", b: "B", c: "C" } },
      accueil: { libelle: "Accueil", criteres: { d: "D", e: "E" } },
    },
  },
}).evaluation.categories;

test("la note globale est la moyenne des groupes notés", () => {
  for (const [notes, generale, ecrite, niveau] of [
    [{ a: 5, b: 4, d: 2 }, 3.25, "3,3", "n3"],
    [{ a: 5, b: 5, c: 5, d: 1 }, 3, "3,0", "n3"],
    [{ a: 1, d: 2 }, 1.5, "1,5", "n2"],
    [{ a: 5, d: 4 }, 4.5, "4,5", "n5"],
    [{ a: 0, d: 9, inconnu: 3 }, null, "–", "vide"],
  ] as const) {
    const lues = moyennes(new Map(Object.entries(notes)), CATEGORIES);
    expect(lues.generale).toBe(generale);
    expect(chiffre(lues.generale)).toBe(ecrite);
    expect(satisfaction(lues.generale).niveau).toBe(niveau);
  }
  expect(chiffre(82 / 40)).toBe("2,1");
  expect(remplissage(3.25)).toEqual(["pleine", "pleine", "pleine", "demie", "vide"]);
});

test("une adresse de séjour se lit, ou se laisse aux autres", () => {
  expect(lireAdresse("#/sejour/HP%2001/A1?de=liste&payer=1")).toEqual({
    code: "HP 01",
    reference: "A1",
    payer: true,
    reclamer: false,
  });
  expect(lireAdresse("#/sejour/HP01/A1/payer=1")?.payer).toBe(false);
  for (const adresse of ["#/sejour/HP01", "#/sejour/HP01/", "#/sejour/%ZZ/A1", "#/sejours?a=1"]) {
    expect(lireAdresse(adresse)).toBeNull();
  }
});

test("les nuits que le serveur n’envoie pas se comptent d’après les dates", () => {
  const sejour = { arrivee: "2026-12-27", depart: "2026-12-29" };
  expect([sejour, { ...sejour, nuits: 1 }, {}].map((lu) => lireResumeReservation(lu).nuits)).toEqual([
    2, 1, 0,
  ]);
  // In Paris, the clock changes on these days: they last 23 and 25 hours.
  const { TZ } = process.env;
  process.env.TZ = "Europe/Paris";
  const changees = [
    { arrivee: "2026-03-29", depart: "2026-03-30" },
    { arrivee: "2026-10-25", depart: "2026-10-26" },
  ].map((lu) => lireResumeReservation(lu).nuits);
  process.env.TZ = TZ;
  expect(changees).toEqual([1, 1]);
});

test("les parts payées, les montants proposés, les dates du serveur", () => {
  const barre = (total: number, paye_valide: number, paye_en_verification = 0) =>
    parts(lireResumeReservation({ total, paye_valide, paye_en_verification }));
  expect([barre(97_500, 32_500, 32_500), barre(100, 50, 25), barre(100, 150, 10), barre(0, 50)]).toEqual([
    [33, 34],
    [50, 25],
    [100, 0],
    [0, 0],
  ]);
  const proposes = (reste: number) => montantsRapides(reste).map(([, somme]) => somme);
  expect([75_450, 150, 100, 90].map(proposes)).toEqual([[75_450, 37_700], [150, 100], [100, 100], []]);
  expect(["150.000", "1.500000", "12.5", "99999", ""].map(montantTape)).toEqual([
    150_000, 1_500_000, 12, 99_999, 0,
  ]);
  expect(["", "bientôt", "2026-11-25", "2026-11-25 14:30:00", "2026-13-45"].map(dh)).toEqual([
    "—",
    "bientôt",
    "25 nov. 2026",
    "25 nov. 2026 à 14 h 30",
    "2026-13-45",
  ]);
  expect(demandeComplete("  ok  ", "07 07 07 07", true)).toBe(false);
  const numeros = ["07 07 07 0", "+225 07 07 48 21 30", "07 07 48 21 30 07 07 48"];
  expect(numeros.map((numero) => demandeComplete("Imprévu", numero, true))).toEqual([false, true, false]);
});
