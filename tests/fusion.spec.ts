import { join } from "node:path";
import { expect, type Page, test } from "@playwright/test";
import { build } from "esbuild";
import { RACINE } from "../outils/construction/modules.ts";
import type {} from "./outils/fusion.page.ts";

test.beforeEach(async ({ page }) => {
  const { outputFiles } = await build({
    entryPoints: [join(RACINE, "tests", "outils", "fusion.page.ts")],
    bundle: true,
    format: "iife",
    write: false,
  });
  await page.setContent("<main id='app'></main>");
  await page.evaluate(`${outputFiles[0]?.text}`);
});

/** Shows `avant`, calls `agir` as the traveller would act, then merges `apres` into it. */
async function fusionner(
  page: Page,
  avant: string,
  apres: string,
  agir: () => void = () => {},
  formes = false,
): Promise<void> {
  await page.evaluate(
    ([un]) => {
      document.body.innerHTML = `<main id="app">${un}</main><div id="copie"></div>`;
    },
    [avant],
  );
  await page.evaluate(agir);
  await page.evaluate(
    ([deux, tout]) => {
      const copie = document.createElement("div");
      copie.innerHTML = String(deux);
      const app = document.getElementById("app");
      if (app) window.fusion.fusionner(app, copie, tout === "oui");
    },
    [apres, formes ? "oui" : "non"],
  );
}

const html = (page: Page) => page.evaluate(() => document.getElementById("app")?.innerHTML);

test("seul ce qui diffère bouge, et les marques posées à l’écran restent", async ({ page }) => {
  await fusionner(
    page,
    '<p>12 000</p><img class="fondu" src="data:,"><span class="qc-avatar">AK</span><i style="width: 20%"></i>',
    '<p>15 000</p><img class="fondu" src="data:,"><span class="qc-avatar">AK</span><i style="width: 45%"></i><b>neuf</b>',
    () => {
      for (const element of document.querySelectorAll("#app *")) Object.assign(element, { ancien: true });
      document.querySelector("img")?.classList.add("charge");
      const avatar = document.querySelector<HTMLElement>(".qc-avatar");
      avatar?.classList.add("avec-photo");
      if (avatar) avatar.style.backgroundImage = 'url("data:,")';
    },
  );
  expect(await html(page)).toBe(
    '<p>15 000</p><img class="fondu charge" src="data:,">' +
      '<span class="qc-avatar avec-photo" style="background-image: url(&quot;data:,&quot;);">AK</span>' +
      '<i style="width: 45%;"></i><b>neuf</b>',
  );
  expect(
    await page.evaluate(() =>
      Array.from(document.querySelectorAll("#app *"), (element) => "ancien" in element),
    ),
  ).toEqual([true, true, true, true, false]);
});

test("ce qui disparaît plus haut laisse chaque liste là où elle était", async ({ page }) => {
  const rail = (nom: string, prix = "") =>
    `<section><h2>${nom}</h2><div style="width: 50px; overflow: auto"><p style="width: 500px">${nom}${prix}</p></div></section>`;
  await fusionner(
    page,
    rail("A") + rail("B") + rail("C") + rail("D"),
    rail("B") + rail("C", " 2") + rail("D"),
    () => {
      for (const [rang, liste] of document.querySelectorAll("#app div").entries())
        liste.scrollLeft = 10 * rang;
    },
  );
  const places = await page.evaluate(() =>
    Array.from(document.querySelectorAll("#app div"), (liste) => [liste.textContent, liste.scrollLeft]),
  );
  expect(places).toEqual([
    ["B", 10],
    ["C 2", 20],
    ["D", 30],
  ]);
});

test("ce qui vient plus haut laisse chaque partie comme le voyageur l’a mise", async ({ page }) => {
  const partie = (nom: string, ouverte = "") => `<details ${ouverte}><summary>${nom}</summary></details>`;
  await fusionner(
    page,
    partie("A", "open") + partie("B") + partie("C"),
    `<p>Résumé</p>${partie("Neuve")}${partie("A", "open")}${partie("B")}${partie("C")}<p>Fin</p>`,
    () => {
      for (const element of document.querySelectorAll("details")) element.open = !element.open;
    },
  );
  const ouvertes = await page.evaluate(() =>
    Array.from(document.querySelectorAll("#app > *"), (element) => [
      element.textContent,
      element.hasAttribute("open"),
    ]),
  );
  expect(ouvertes).toEqual([
    ["Résumé", false],
    ["Neuve", false],
    ["A", false],
    ["B", true],
    ["C", true],
    ["Fin", false],
  ]);
});

for (const formes of [false, true]) {
  test(`ce que le voyageur a fait ${formes ? "repart à neuf quand il redemande l’écran" : "reste"}`, async ({
    page,
  }) => {
    await fusionner(
      page,
      '<form><input id="nom"><input id="oui" type="checkbox"><textarea></textarea></form><details><p>a</p></details>',
      '<form><input id="nom" maxlength="9"><input id="oui" type="checkbox" class="x"><textarea rows="2"></textarea></form><details><p>b</p></details>',
      () => {
        const [nom, oui] = document.querySelectorAll("input");
        const texte = document.querySelector("textarea");
        const plus = document.querySelector("details");
        if (!nom || !oui || !texte || !plus) return;
        nom.value = "Aya";
        nom.focus();
        oui.checked = true;
        texte.value = "Bonjour";
        plus.open = true;
      },
      formes,
    );
    const etat = await page.evaluate(() => [
      document.querySelector("input")?.value,
      document.querySelectorAll("input")[1]?.checked,
      document.querySelector("textarea")?.value,
      document.querySelector("details")?.open,
      document.querySelector("details")?.textContent,
    ]);
    expect(etat).toEqual(formes ? ["", false, "", true, "b"] : ["Aya", true, "Bonjour", true, "b"]);
  });
}

test("qui tient un élément disparu retrouve celui qui le remplace, jamais celui d’un autre sujet", async ({
  page,
}) => {
  const trouves = await page.evaluate(() => {
    const app = document.getElementById("app");
    if (!app) return null;
    const dessiner = (cartes: [string, string][], classe: string) => {
      const zone = document.createElement("div");
      zone.innerHTML =
        `<section class="${classe}"><p>zone</p></section>` +
        cartes.map(([code, prix]) => `<a data-code="${code}"><b>${prix}</b></a>`).join("");
      return zone;
    };
    const premiere = dessiner([["A", "1"]], "vide");
    const zone = premiere.querySelector("p");
    const prixA = premiere.querySelector("b");
    app.replaceChildren(...premiere.childNodes);
    // Three refreshes: the section is replaced, then another establishment takes the place of "A", then nothing
    // changes.
    const copies = [
      dessiner([["A", "2"]], "pleine"),
      dessiner([["N", "9"]], "pleine"),
      dessiner([["N", "9"]], "pleine"),
    ];
    const zones = copies.map((copie) => copie.querySelector("p"));
    for (const copie of copies) window.fusion.fusionner(app, copie);
    const montree = document.querySelector("#app p");
    return [
      ...[zone, ...zones].map((element) => element && window.fusion.vivant(element) === montree),
      prixA && window.fusion.vivant(prixA),
    ];
  });
  expect(trouves).toEqual([true, true, true, true, null]);
});

test("seules les parties qui ont du nouveau sont redessinées", async ({ page }) => {
  const { dessinees, texte, gardee } = await page.evaluate(() => {
    const dessinees: string[] = [];
    const remplir = (zone: Element, fiches: { nom: string; prix: number }[]) => {
      const parties = fiches.map((fiche) =>
        window.fusion.partieDe(zone, fiche, () => {
          dessinees.push(fiche.nom);
          const carte = document.createElement("a");
          carte.textContent = `${fiche.nom} ${fiche.prix} `;
          return carte;
        }),
      );
      const liste = document.createElement("div");
      liste.append(...parties);
      zone.append(liste);
    };
    const app = document.getElementById("app") ?? document.body;
    remplir(app, [
      { nom: "A", prix: 1 },
      { nom: "B", prix: 1 },
    ]);
    const premiere = app.querySelector("a");
    dessinees.length = 0;
    const copie = document.createElement("div");
    document.body.append(copie);
    remplir(copie, [
      { nom: "A", prix: 1 },
      { nom: "B", prix: 2 },
      { nom: "C", prix: 1 },
    ]);
    window.fusion.fusionner(app, copie);
    return { dessinees, texte: app.textContent, gardee: app.querySelector("a") === premiere };
  });
  expect({ dessinees, texte, gardee }).toEqual({
    dessinees: ["B", "C"],
    texte: "A 1 B 2 C 1 ",
    gardee: true,
  });
});
