import { expect, test } from "@playwright/test";
import type { DonneesCuisine } from "../../src/espaces/cuisine/demo-cuisine/publie.ts";

Object.assign(globalThis, { window: globalThis });
await import("../../src/donnees/demo-donnees/index.ts");
await import("../../src/espaces/reception/demo-reception/index.ts");
await import("../../src/espaces/cuisine/demo-cuisine/index.ts");
await import("../../src/espaces/cuisine/tableau-cuisine/index.ts");
const { QUORVEL_TABLEAU_CUISINE: cuisine, QUORVEL_CUISINE: initial, QUORVEL_DEMO: catalogue } = window;
if (!cuisine || !initial || !catalogue) throw new Error("Un objet de la cuisine n’est pas publié.");

const { QUORVEL_OUVERTURE } = globalThis;
test.beforeAll(() => {
  globalThis.QUORVEL_OUVERTURE = Date.parse("2026-10-15T13:00:00");
});
test.afterAll(() => {
  globalThis.QUORVEL_OUVERTURE = QUORVEL_OUVERTURE;
});

let C: DonneesCuisine;
test.beforeEach(() => {
  C = structuredClone(initial);
});

test("les ventes s’additionnent entre deux jours, les plus vendus d’abord", () => {
  const jour = cuisine.ventesPeriode(C, "jour");
  expect([jour.jours, jour.quantite, jour.montant, jour.marge]).toEqual([1, 17, 58_500, 30_500]);
  expect(jour.lignes.map(({ plat, quantite }) => `${plat.nom} ${quantite}`)).toEqual([
    "Poulet braisé 4",
    "Attiéké 3",
    "Jus d’orange 3",
    "Omelette 3",
    "Gâteau maison 2",
    "Poisson grillé 2",
    "Brochettes de bœuf 0",
  ]);
  const semaine = cuisine.ventesIntervalle(C, "2026-10-09", "2026-10-15");
  expect([semaine.jours, semaine.quantite, semaine.montant, semaine.marge]).toEqual([
    7, 180, 586_000, 301_900,
  ]);
  expect([semaine.lignes[0]?.plat.nom, semaine.lignes[0]?.quantite]).toEqual(["Jus d’orange", 49]);
  expect(cuisine.ventesIntervalle(C, "2020-01-01", "2026-10-15").jours).toBe(365);
  expect(cuisine.ventesPeriode(C, "semaine").depuis).toBe("2026-10-12");
});

test("le journal d’un jour part de ce que la veille a laissé", () => {
  const hier = cuisine.journalJour(C, -1)?.total;
  expect([hier?.debut, hier?.vendu, hier?.venduMontant, hier?.ravit, hier?.fin]).toEqual([
    41, 25, 82_500, 20, 36,
  ]);
  const jour = cuisine.journalJour(C, 0);
  expect(jour?.lignes.map(({ debut, vendu, ravit, fin }) => [debut, vendu, ravit, fin])).toEqual([
    [5, 4, 4, 5],
    [6, 3, 3, 6],
    [7, 2, 2, 7],
    [5, 3, 3, 5],
    [6, 3, 3, 6],
    [7, 2, 2, 7],
    [0, 0, 0, 0],
  ]);
  expect([jour?.total.debutMontant, jour?.total.ravitMontant, jour?.total.finMontant]).toEqual([
    60_300, 28_000, 60_300,
  ]);
  expect(cuisine.journalJour(C, -364)?.lignes.every(({ debut }) => debut === 8)).toBe(true);
  expect([cuisine.journalJour(C, 1), cuisine.journalJour(C, -365)]).toEqual([null, null]);
});

test("une commande de plus se compte aujourd’hui et occupe sa table", () => {
  const occupees = () => cuisine.etatTables(C).filter(({ occupee }) => occupee);
  expect(occupees().map(({ table, montant }) => [table.numero, montant])).toEqual([
    ["4", 16_000],
    ["7", 7000],
  ]);
  const veille = cuisine.journalJour(C, -1);
  C.commandes.push({
    ref: "DEMO-C-304",
    heure: "13:00",
    lieu: { type: "Table", numero: "3" },
    lignes: [["omelette", 2]],
    etat: "En attente",
  });
  expect(occupees().map(({ table }) => table.numero)).toEqual(["3", "4", "7"]);
  expect(cuisine.journalJour(C, 0)?.lignes[3]).toMatchObject({ debut: 5, vendu: 5, ravit: 5, fin: 5 });
  expect(cuisine.journalJour(C, -1)).toEqual(veille);
});

test("des données incohérentes sont refusées, et nommées", () => {
  const [premiere] = C.commandes;
  if (!premiere) throw new Error("aucune commande");
  const refus = (changer: (donnees: DonneesCuisine) => void) => {
    const fautives = structuredClone(C);
    changer(fautives);
    return () => cuisine.verifier(fautives);
  };
  const commande = (change: object) => refus(({ commandes }) => Object.assign(commandes[0] ?? {}, change));
  const ref = premiere.ref;
  const cas: [() => unknown, string][] = [
    [refus(({ plats }) => plats.push(...plats)), "plat en double ou sans identifiant : poulet-braise"],
    [
      refus(({ plats: [plat] }) => plat && Object.assign(plat, { cout: plat.prix })),
      "prix ou coût incohérent : poulet-braise",
    ],
    [refus(({ commandes }) => commandes.push(premiere)), `commande en double ou sans référence : ${ref}`],
    [commande({ lieu: { type: "Table", numero: "" } }), `lieu de livraison incomplet : ${ref}`],
    [commande({ lignes: [["omelette", 1.5]] }), `lignes de commande invalides : ${ref}`],
    [commande({ lignes: [["brochettes-boeuf", 1]] }), `plat en rupture commandé : ${ref}`],
    [commande({ lieu: { type: "Chambre", numero: "309" } }), `chambre de livraison non occupée : ${ref}`],
    // Of two faults in one order, the unknown status is named, not the empty room.
    [
      commande({ lieu: { type: "Chambre", numero: "309" }, etat: "Servi" }),
      `état de commande inconnu : ${ref}`,
    ],
  ];
  for (const [verifier, message] of cas) expect(verifier).toThrow(message);
});

test("le catalogue montre la carte du jour, et complète les ruptures sans les refaire", () => {
  const elements = (id: string) => {
    const module = catalogue.espaces.find((un) => un.id === "cuisine")?.modules.find((un) => un.id === id);
    return module && "elements" in module ? module.elements : [];
  };
  expect(elements("recettes").at(-1)).toMatchObject({
    titre: "Brochettes de bœuf",
    etat: "Rupture",
    prix: "4\u00a0500\u00a0FCFA",
  });
  expect(elements("ruptures")).toMatchObject([
    { sous: "Stock cuisine insuffisant", prix: "4\u00a0500\u00a0FCFA", plat: "brochettes-boeuf" },
  ]);
});
