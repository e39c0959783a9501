import { expect, test } from "@playwright/test";
import type { Module } from "../../src/commun/espaces/catalogue.ts";

Object.assign(globalThis, { window: globalThis });
await import("../../src/donnees/demo-donnees/index.ts");
await import("../../src/donnees/demo-tableaux/index.ts");
await import("../../src/donnees/demo-aide/index.ts");
const {
  QUORVEL_DEMO: catalogue,
  QUORVEL_DROITS: droits,
  QUORVEL_TABLEAUX: tableaux,
  QUORVEL_AIDE: aide,
} = window;
if (!catalogue || !droits || !tableaux || !aide) throw new Error("Un objet des espaces n’est pas publié.");

const modules = new Map(
  catalogue.espaces.flatMap(({ id, modules }) =>
    modules.map((module): [string, Module] => [`${id}/${module.id}`, module]),
  ),
);
const nombre = (texte = "") => Number(texte.replace(/\D/g, ""));
const somme = (nombres: number[]) => nombres.reduce((total, un) => total + un, 0);

/** Values that a module shows, by the name under which dashboards look for them. */
function entrees(cle: string): Map<string, string | undefined> {
  const module = modules.get(cle);
  if (!module) return new Map();
  if ("tuiles" in module) return new Map(module.tuiles.map(({ libelle, valeur }) => [libelle, valeur]));
  if ("elements" in module) return new Map(module.elements.map(({ titre, sous }) => [titre, sous]));
  if ("commandes" in module) return new Map(module.commandes.map(({ ref, etat }) => [ref, etat]));
  return new Map("champs" in module ? module.champs.map(({ nom, valeur }) => [nom, valeur]) : []);
}

test("la matrice se lit par nature, et chaque espace a son rôle", () => {
  expect(droits.operations({ nature: "cloture" }).map(({ code }) => code)).toEqual([
    "caisse.soumettre-cloture",
    "stock.annuler-demande",
    "depannage.confirmer-fin",
    "depannage.refuser-cloture",
  ]);
  expect(["menage", "admin", "constructor"].map(droits.roleEspace)).toEqual([
    "agent",
    "administrateur",
    null,
  ]);
  expect(["technicien", "client", "toString"].map(droits.identite)).toEqual([
    "TECHNICIEN DÉMO 1",
    null,
    null,
  ]);
});

test("un contrôle dit qui agit, ou pourquoi c’est refusé", () => {
  const caisse =
    "Caisse en lecture seule sur QUORVEL Mobile : cette opération se fait uniquement sur QUORVEL PC. Aucune modification.";
  const stock =
    "Action « Consulter l’espace gestionnaire de stock » réservée au gestionnaire de stock et au gérant et au cuisinier : aucune modification.";
  const devis = "Action « Établir le devis » réservée au technicien : aucune modification.";
  const inconnue = "Opération inconnue de la matrice des droits : aucune modification.";
  for (const [acteur, code, attendu] of [
    ["administrateur", "depannage.creer", { ok: true, identite: "ADMINISTRATEUR DÉMO 1" }],
    [{ role: "cuisinier" }, "espace.stock.consulter", { ok: true, role: "cuisinier", identite: null }],
    ["caissier", "espace.stock.consulter", { ok: false, refus: true, role: "caissier", erreur: stock }],
    ["gerant", "caisse.ouvrir-session", { ok: false, role: "gerant", erreur: caisse }],
    ["gerant", "depannage.etablir-devis", { ok: false, role: "gerant", erreur: devis }],
    ["toString", "depannage.etablir-devis", { ok: false, role: "toString", erreur: devis }],
    [null, "depannage.etablir-devis", { ok: false, role: null, erreur: devis }],
    [{ role: 3 }, "depannage.etablir-devis", { ok: false, role: null, erreur: devis }],
  ] as const) {
    expect(droits.controler(acteur, code)).toMatchObject(attendu);
    expect(droits.autorise(acteur, code)).toBe(attendu.ok);
  }
  for (const code of ["constructor", "__proto__", "caisse.fermer"]) {
    expect(droits.controler("gerant", code)).toEqual({ ok: false, refus: true, erreur: inconnue });
  }
});

test("rien ne change la matrice", () => {
  const operation = droits.OPERATIONS["caisse.ouvrir-session"];
  if (!operation) throw new Error("Opération absente.");
  expect([
    Reflect.set(operation, "roles", ["caissier"]),
    Reflect.set(operation.roles, 0, "caissier"),
    Reflect.set(droits.OPERATIONS, operation.code, { ...operation, roles: ["caissier"] }),
    Reflect.set(droits.ROLES.client, "espace", "gerant"),
    Reflect.set(droits, "autorise", () => true),
  ]).toEqual([false, false, false, false, false]);
  expect(droits.autorise("caissier", operation.code)).toBe(false);
});

test("le catalogue tient ce que les espaces y lisent", () => {
  for (const { id } of catalogue.espaces) expect(droits.roleEspace(id)).not.toBeNull();
  const creances = [...entrees("caisse/creances").values()].map(nombre);
  expect(somme(creances)).toBe(nombre(entrees("gerant/finances").get("Créances clients")));
  const chambres = [...entrees("gouvernante/programme").values()].map((sous) =>
    nombre(sous?.match(/\d+ chambres/)?.[0]),
  );
  expect(somme(chambres)).toBe(somme([...entrees("gouvernante/rapport").values()].map(nombre)));
  for (const nom of ["Nom complet", "Téléphone", "E-mail"]) {
    expect(entrees("client/profil").get(nom)).toBeTruthy();
  }
  for (const tarif of entrees("gerant/tarifs").values()) {
    expect(tarif).toMatch(/^Passage [\d ]+ · Nuitée [\d ]+ · Séjour [\d ]+ FCFA$/);
  }
});

test("les tableaux actifs ne citent que ce qui existe", () => {
  const introuvables: string[] = [];
  const suivre = (lieu: string, valeur: unknown): void => {
    if (typeof valeur !== "object" || valeur === null) return;
    const lu = new Map<string, unknown>(Object.entries(valeur));
    const cle = lu.get("source") ?? lu.get("module") ?? lu.get("liste");
    if (typeof cle === "string") {
      const noms = ["tuile", "tuiles", "total", "element", "commande", "champ"].flatMap(
        (nom) => lu.get(nom) ?? [],
      );
      if (!modules.has(cle)) introuvables.push(`${lieu} : ${cle}`);
      for (const nom of noms) {
        if (!entrees(cle).get(String(nom))) introuvables.push(`${lieu} : ${cle} › ${nom}`);
      }
    }
    for (const suite of lu.values()) suivre(lieu, suite);
  };
  const actifs = Object.entries(tableaux).filter(([, { actif }]) => actif);
  expect(actifs).toHaveLength(8);
  for (const [lieu, tableau] of actifs) suivre(lieu, tableau);
  // Entries missing here: the stock's and the technician's scripts add them to the catalogue.
  expect(introuvables).toEqual([
    "gerant/indicateurs : stock/articles › Huile 5 L",
    "reception/tableau : technicien/hors-service › Chambre 309",
    "stock/tableau : stock/articles › Huile 5 L",
  ]);
});

test("l’aide explique chaque module et chaque champ", () => {
  const muets = [...modules].filter(([cle, { type }]) => type !== "absent" && !aide.modules[cle]);
  expect(muets).toEqual([]);
  for (const [cle, module] of modules) {
    expect(aide.champs[cle]?.length, cle).toBe("champs" in module ? module.champs?.length : undefined);
  }
});
