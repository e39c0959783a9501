import { expect, test } from "@playwright/test";
import type { CodeRole } from "../../src/commun/espaces/droits.ts";
import { insecables } from "../../src/commun/typographie.ts";

Object.assign(globalThis, { window: globalThis, location: { hash: "" } });
await import("../../src/donnees/demo-donnees/index.ts");
const { controlerAcces, actionReservee } = await import("../../src/systeme/demo/cadre/acces.ts");
const { cibleParenteHabituelle } = await import("../../src/systeme/demo/cadre/adresses.ts");
const { etat } = await import("../../src/systeme/demo/etat.ts");

/** What each profile gets at an address. "→": sent elsewhere. "page < workspace": may read that page, not change it. */
const ACCES: [CodeRole | null, string, string][] = [
  [null, "#/", "normal"],
  [null, "#/apropos", "normal"],
  [null, "#/e/caisse", "→ #/, sans profil"],
  [null, "#/e/inconnu", "normal"],
  ["cuisinier", "#/", "→ #/e/cuisine"],
  ["cuisinier", "#/e/inconnu", "→ #/e/cuisine"],
  ["cuisinier", "#/apropos", "normal"],
  ["cuisinier", "#/e/cuisine/kds", "normal"],
  ["cuisinier", "#/e/stock/articles", "#/e/stock/tableau < #/e/cuisine"],
  ["cuisinier", "#/e/stock/entree", "refus"],
  ["cuisinier", "#/e/caisse/session", "refus"],
  ["gerant", "#/e/gerant/finances", "normal"],
  ["gerant", "#/e/reception/suivi-mouvements", "#/e/reception/occupations < #/e/gerant"],
  ["gerant", "#/e/caisse/gestion-historique/S-1", "#/e/caisse/gestion-historique < #/e/gerant"],
  ["gerant", "#/e/caisse/session2", "refus"],
  ["client", "#/e/reception", "refus"],
];

test("chaque profil ouvre son espace, lit les pages prévues et rien d’autre", () => {
  for (const [profil, adresse, attendu] of ACCES) {
    etat.profilActif = profil;
    const acces = controlerAcces(adresse);
    const obtenu =
      acces.mode === "redirection"
        ? `→ ${acces.redirection}${acces.sansProfil ? ", sans profil" : ""}`
        : acces.mode === "consultation"
          ? `${acces.consultation.page} < ${acces.consultation.origine}`
          : acces.mode;
    expect([profil, adresse, obtenu]).toEqual([profil, adresse, attendu]);
  }
});

test("une action du métier est réservée à son rôle, une lecture jamais", () => {
  etat.profilActif = "gerant";
  location.hash = "#/e/menage/chambres";
  expect(["Commencer", "Voir le compte rendu", "Ouvrir la fiche"].map(actionReservee)).toEqual([
    true,
    false,
    false,
  ]);
  etat.profilActif = "agent";
  expect(actionReservee("Commencer")).toBe(false);
  location.hash = "#/apropos";
  expect(actionReservee("Commencer")).toBe(false);
});

test("la page du dessus se lit dans l’adresse", () => {
  const parents = {
    "#/e/caisse/gestion-detail/P-1": "#/e/caisse/gestion-encaissements",
    "#/e/caisse/gestion-historique/S-1": "#/e/caisse/gestion-historique",
    "#/e/caisse/gestion-chiffre/C1": "#/e/caisse/gestion-caisses",
    "#/e/caisse/gestion-entrees/E-1": "#/e/caisse/gestion-entrees",
    "#/e/caisse/gestion-detail": "#/e/caisse",
    "#/e/reception/reservations": "#/e/reception",
    "#/e/reception/reservations/1": "#/",
    "#/e/inconnu/page": "#/",
    "#/e/caisse": "#/",
    "#/apropos": "#/",
  };
  expect(Object.keys(parents).map(cibleParenteHabituelle)).toEqual(Object.values(parents));
});

test("un nombre reste avec ses milliers et son unité", () => {
  const liees = [
    "480 000 FCFA",
    "1 000 000",
    "12 3456",
    "50 % de 3 chambres libres",
    "Chambre 12",
    "2 nuitées",
  ];
  expect(liees.map((texte) => insecables(texte).replaceAll("\u00a0", "_"))).toEqual([
    "480_000_FCFA",
    "1_000_000",
    "12 3456",
    "50_% de 3_chambres libres",
    "Chambre 12",
    "2_nuitées",
  ]);
});
