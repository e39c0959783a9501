import { expect, test } from "@playwright/test";
import { commander } from "../../serveur/commandes.ts";
import { creerMonde } from "../../serveur/monde.ts";
import { lireCarte } from "../../src/voyageur/restaurant-client/donnees.ts";
import { planSVG } from "../../src/voyageur/restaurant-client/plan/dessin.ts";
import { disposer } from "../../src/voyageur/restaurant-client/plan/disposition.ts";

const lire = (...plan: object[]) => lireCarte({ modes: { plan } }).modes.plan ?? [];

/** Position of each chair in the drawing of a table. */
const chaises = (table: object): string[] => {
  const [dessinee] = lire(table);
  const [, groupe = ""] = /<g[^>]*>(.*?)<\/g>/.exec(dessinee ? planSVG(dessinee) : "") ?? [];
  return Array.from(groupe.matchAll(/c?x="([\d.]+)" c?y="([\d.]+)"/g), ([, x, y]) => `${x},${y}`);
};

test("chaque forme de table reçoit ses chaises à leur place", () => {
  expect(chaises({ forme: "ronde", places: 3 })).toEqual(["70.0,23.0", "110.7,93.5", "29.3,93.5"]);
  expect(chaises({ forme: "carree", places: 5 })).toEqual([
    "54.5,31",
    "72.5,31",
    "54.5,101",
    "72.5,101",
    "31,54.5",
  ]);
  expect(chaises({ places: 5 })).toEqual(["53.5,24", "78.5,24", "103.5,24", "53.5,88", "78.5,88"]);
  const enL = ["40.5,2", "73,2", "105.5,2", "148,30", "28,142", "48,142", "2,49.3", "2,90.7"];
  expect(chaises({ forme: "L", places: 8 })).toEqual(enL);
  expect(["20", 0, '4"><script>'].map((places) => chaises({ places }).length)).toEqual([16, 4, 4]);
});

test("ce qu’un établissement écrit n’entre jamais dans le dessin d’une table", () => {
  const [table] = lire({ numero: '<b a="1">&', places: '4"><script>', statut: '"><i>', forme: "<u>" });
  const dessin = table ? planSVG(table) : "";
  expect(dessin).toContain(">&lt;b a=&quot;1&quot;&gt;&amp;</text>");
  expect(dessin).not.toMatch(/<(b|script|i|u)\b|style=/);
});

test("la salle tient dans l’écran, ou défile quand ses tables seraient trop petites", () => {
  const tables = lire(
    { numero: "1", forme: "ronde" },
    { numero: "2", forme: "carree", x: 400 },
    { numero: "3", x: 900, y: 60 },
    { numero: "4", forme: "L", y: 300 },
  );
  const grande = disposer(tables, 336);
  expect([grande.largeur, grande.hauteur]).toEqual([660, 300]);
  expect(grande.emplacements[2]).toMatchObject({ gauche: 549, haut: 45, largeur: 102, hauteur: 72 });
  expect(grande.centre("2")).toBeCloseTo(291);
  const seule = disposer(tables.slice(1, 2), 336);
  expect([seule.largeur, seule.emplacements[0]?.gauche, Math.round(seule.centre("1"))]).toEqual([
    187, 17, 94,
  ]);
});

test("le serveur fixe les prix et refuse ce que le restaurant ne peut pas servir", () => {
  const monde = creerMonde();
  const [compte] = monde.comptes.values();
  if (!compte) throw new Error("Aucun compte semé.");
  const plats = monde.restaurants.get("HTL-07")?.plats ?? [];
  const article = plats.find(({ nom }) => nom === "Poulet braisé")?.id;
  const passer = (demande: object, code = "HTL-07") =>
    commander(
      monde,
      compte,
      code,
      { mode: "TABLE", table: "7", lignes: [{ article, quantite: 2 }], ...demande },
      new Date(),
    );
  expect(passer({ total: 1 })).toMatchObject({ total: 13_000, lieu: "7", statut: "ENVOYEE_CUISINE" });
  const epuise = plats.find(({ disponible }) => !disponible)?.id;
  for (const [refus, demande, code] of [
    [/est épuisé/, { lignes: [{ article: epuise, quantite: 1 }] }],
    [/Quantité/, { lignes: [{ article, quantite: -2 }] }],
    [/au moins un plat/, { lignes: [] }],
    [/table n’existe pas/, { table: "70" }],
    [/pas de séjour en cours/, { mode: "CHAMBRE" }, "HTL-01"],
  ] as const) {
    expect(passer(demande, code)).toMatch(refus);
  }
});
