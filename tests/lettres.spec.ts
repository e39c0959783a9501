import type { Page } from "@playwright/test";
import { dansPage } from "../outils/dans-page.ts";
import { agrandir } from "../outils/lettres/agrandir.ts";
import type { Constat } from "../outils/lettres/espaces.page.ts";
import { expect, test } from "./outils/application.ts";

const agrandirPage = (page: Page, pourcentage: number): Promise<unknown> =>
  page.route(/\.css/, async (requete) => {
    const reponse = await requete.fetch();
    await requete.fulfill({ response: reponse, body: agrandir(await reponse.text(), pourcentage) });
  });

test("de grandes lettres laissent chaque écran dans le téléphone, et ses boutons sous le doigt", async ({
  page,
  application,
}) => {
  await page.setViewportSize({ width: 360, height: 740 });
  await agrandirPage(page, 160);
  await application.connecter();
  for (const [adresse, cible] of [
    ["#/etablissement/HTL-02", "#qc-reserver"],
    ["#/reserver/HTL-01", ".qr-confirmer"],
    ["#/sejour/HTL-03/K26-7QXB-M000001043", ".qs-declarer"],
    ["#/e/client/fidelite", ".qf-chiffres > :last-child"],
  ] as const) {
    await application.ouvrir(adresse);
    const element = page.locator(`#app ${cible}`).first();
    await element.scrollIntoViewIfNeeded();
    await expect(element, adresse).toBeInViewport({ ratio: 0.95 });
    const largeur = await page.evaluate(() => document.documentElement.scrollWidth);
    expect(largeur, adresse).toBe(360);
  }
});

test("à 130 %, l’heure d’un encaissement reste sur une ligne", async ({ page, application }) => {
  await page.setViewportSize({ width: 360, height: 740 });
  await agrandirPage(page, 130);
  await application.entrer("#/sejour/HTL-03/K26-7QXB-M000001043");
  await page.getByRole("tab", { name: "Facturation" }).click();
  const heure = page.getByRole("region", { name: "Encaissements" }).getByText(/^à \d\d h \d\d$/);
  expect((await heure.boundingBox())?.height).toBeLessThan(30);
});

test("à 130 %, rien n’est coupé ni couvert dans les espaces du gérant et de la réception", async ({
  page,
  serveur,
}) => {
  await page.setViewportSize({ width: 360, height: 740 });
  await agrandirPage(page, 130);
  await page.goto(`${serveur.adresse}demonstration.html`);
  await page.locator("#demarrage-entrer").click();
  for (const espace of ["gerant", "reception"]) {
    const constats = await dansPage<Constat[]>(
      page,
      "lettres/espaces.page.ts",
      `controlerEspaces("pages", "#/e/${espace}", 0, 1)`,
    );
    expect(constats.length).toBeGreaterThan(4);
    expect(constats.filter(({ fautes }) => fautes.length > 0)).toEqual([]);
  }
});
