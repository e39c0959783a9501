import { agrandir } from "../outils/lettres/agrandir.ts";
import { expect, test } from "./outils/application.ts";

test("de grandes lettres laissent chaque écran dans le téléphone, et ses boutons sous le doigt", async ({
  page,
  application,
}) => {
  await page.setViewportSize({ width: 360, height: 740 });
  await page.route(/\.css/, async (requete) => {
    const reponse = await requete.fetch();
    await requete.fulfill({ response: reponse, body: agrandir(await reponse.text(), 160) });
  });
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
