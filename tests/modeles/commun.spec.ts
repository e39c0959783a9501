import { expect, test } from "@playwright/test";
import { adresseInterne, parametres } from "../../src/commun/adresse.ts";
import { montant } from "../../src/commun/argent.ts";
import { dateCourte, dateLongue, jourCourt } from "../../src/commun/dates.ts";
import { liste, nombre, objet, texte } from "../../src/commun/lecture.ts";
import {
  adresseApplication,
  adresseWeb,
  lienCourriel,
  lienTelephone,
  numeros,
} from "../../src/commun/liens.ts";
import { coord, lireResume } from "../../src/commun/serveur/etablissement.ts";

test("l’argent et les dates s’écrivent à la française", () => {
  expect([1_234_567.4, -1500, 999.5, 0].map(montant)).toEqual([
    "1\u00a0234\u00a0567\u00a0FCFA",
    "-1\u00a0500\u00a0FCFA",
    "1\u00a0000\u00a0FCFA",
    "0\u00a0FCFA",
  ]);
  expect(["2026-01-09", "", undefined, "demain"].map(dateCourte)).toEqual(["09/01", "", "", ""]);
});

test("les dates s’écrivent comme la plateforme les écrit, tout au long de l’année", () => {
  const long = new Intl.DateTimeFormat("fr-FR", { dateStyle: "full" });
  const court = new Intl.DateTimeFormat("fr-FR", { weekday: "short", day: "numeric", month: "short" });
  for (let rang = 1; rang <= 366; rang++) {
    const jour = new Date(2028, 0, rang);
    expect([dateLongue(jour), jourCourt(jour)]).toEqual([long.format(jour), court.format(jour)]);
  }
});

test("une adresse mal encodée se lit telle quelle, une adresse étrangère ne se suit pas", () => {
  const lus = parametres("#/connexion?retour=%23%2Ffavoris&motif&retour=%E0%A4%A&a=b%20c");
  expect(Array.from(lus)).toEqual([
    ["retour", "%E0%A4%A"],
    ["motif", ""],
    ["a", "b c"],
  ]);
  expect(["#/favoris", "javascript:alert(1)", "//x", "", undefined].map(adresseInterne)).toEqual([
    "#/favoris",
    null,
    null,
    null,
    null,
  ]);
});

test("ce qui vient du dehors n’a que ce qu’il dit", () => {
  expect(objet(null).constructor).toBeUndefined();
  expect(["12", " ", null, "3 km", Number.NaN, 4.5].map(nombre)).toEqual([12, null, null, null, null, 4.5]);
  expect(liste([null, "x", { a: 1 }], objet)).toEqual([{ a: 1 }]);
  expect([nombre(1e21), texte(1e21), texte(12)]).toEqual([null, "", "12"]);
  expect(coord({ lat: "5.3", lng: -4 })).toEqual({ latitude: 5.3, longitude: -4 });
  expect(coord({ latitude: null, lat: 5, lng: -4 })).toBeNull();
  expect(lireResume({ code: "A", type: "Hôtel", avis: [], prix_nuit_a_partir_de: 0 })).toMatchObject({
    code: "A",
    type: null,
    avis: null,
    prix_nuit_a_partir_de: null,
    disponible: true,
  });
});

test("un lien vers le dehors ne fait que ce qu’il dit", () => {
  expect(
    [
      "https://port.ci/a?b=1",
      "port.ci",
      "port.ci:8080/x",
      " HTTP://Port.ci ",
      "javascript:alert(1)",
      "data:text/html,x",
      "",
      "https://",
    ].map(adresseWeb),
  ).toEqual([
    "https://port.ci/a?b=1",
    "https://port.ci/",
    "https://port.ci:8080/x",
    "http://port.ci/",
    null,
    null,
    null,
    null,
  ]);
  expect(lienCourriel("a@b.ci?cc=x@y.z")).toBe("mailto:a@b.ci%3Fcc%3Dx@y.z");
  for (const [saisis, lien, nombre] of [
    ["+225 27 (20) 30.40", "tel:+22527203040", 1],
    ["27 22 44 55 66 / 07 08 09 10 11", "tel:2722445566", 2],
    ["+225 27 22 44 55 66 +225 07 08 09 10 11", "tel:+2252722445566", 2],
    ["27/22/44/55/66", "tel:2722445566", 1],
    ["27-22-44-55-66 ou 67", "tel:2722445566", 1],
  ] as const) {
    expect([lienTelephone(saisis), numeros(saisis).length], saisis).toEqual([lien, nombre]);
  }
  expect(
    ["wave://payer", "pay.ci/m", "data:text/html,x", " VBScript:x", "blob:x", "java\nscript:x"].map(
      adresseApplication,
    ),
  ).toEqual(["wave://payer", "https://pay.ci/m", null, null, null, null]);
});
