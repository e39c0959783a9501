import { confirmer } from "../serveur/bureau.ts";
import { expect, figerHeure, test } from "./outils/application.ts";
import { test as espaces } from "./outils/demonstration.ts";
import { ouvrirA1 } from "./outils/sejours.ts";

const ECRAN = { width: 360, height: 640 };
const AVEC_CLAVIER = { width: 360, height: 340 };

test("une nouvelle qui arrive laisse voir ce qui se tape", async ({ page, serveur, application }) => {
  await page.setViewportSize(ECRAN);
  await figerHeure(page);
  const reservation = await ouvrirA1(application, serveur.monde, {}, { numero: "0707" });
  await page.getByLabel("J’ai lu et j’accepte les conditions").check();
  await page.clock.runFor(2_600);
  await expect.poll(() => page.evaluate(() => localStorage.getItem("quorvel-client-suivi"))).not.toBeNull();
  const montant = page.locator("#app").getByPlaceholder("Montant en FCFA");
  await montant.focus();
  await page.setViewportSize(AVEC_CLAVIER);
  confirmer(reservation, "12");
  await page.clock.runFor(10_000);
  const bulle = page.locator(".qs-bulle");
  await expect(bulle).toBeVisible();
  const place = await montant.boundingBox();
  const dessus = await bulle.evaluate((element) => element.getBoundingClientRect().top);
  expect(dessus).toBeGreaterThan((place?.y ?? 0) + (place?.height ?? 0));
});

test("au-dessus du clavier, rien ne couvre ce qui se tape", async ({ page, serveur, application }) => {
  await page.setViewportSize(ECRAN);
  await ouvrirA1(application, serveur.monde, {}, { numero: "0707" });
  await page.getByLabel("J’ai lu et j’accepte les conditions").check();
  const montant = page.locator("#app").getByPlaceholder("Montant en FCFA");
  const navigation = page.locator("#app .qc-nav");
  await montant.focus();
  // The focus alone hides nothing: the keyboard isn't open yet.
  await expect(navigation).toBeVisible();
  await page.setViewportSize(AVEC_CLAVIER);
  await expect(navigation).toBeHidden();
  await expect(montant).toBeInViewport({ ratio: 1 });
  await page.setViewportSize(ECRAN);
  await expect(navigation).toBeVisible();

  await page.getByRole("button", { name: "Annuler ma réservation" }).click();
  const motif = page.getByPlaceholder("Motif (facultatif)");
  await motif.focus();
  await page.setViewportSize(AVEC_CLAVIER);
  await expect(motif).toBeInViewport({ ratio: 0.9 });
  await page.setViewportSize(ECRAN);
  await page.getByRole("button", { name: "Garder ma réservation" }).click();

  await page.getByRole("link", { name: "Rechercher" }).click();
  await page.locator("#app #qc-destination").focus();
  await page.setViewportSize(AVEC_CLAVIER);
  await page.keyboard.type("abidjan");
  const proposee = page.locator("#app .qp-suggestion").nth(2);
  await expect(proposee).toBeInViewport({ ratio: 1 });
  // Tap a suggestion at the bottom edge. The field loses the focus before the keyboard closes: the navigation bar must
  // not come back over the suggestion yet.
  await proposee.evaluate((lien) => lien.scrollIntoView({ block: "end" }));
  await proposee.tap();
  await expect(page).not.toHaveURL(/#\/catalogue$/);
});

for (const reducedMotion of ["no-preference", "reduce"] as const) {
  test(`« Numéro enregistré » laisse taper le montant, puis s’en va (${reducedMotion})`, async ({
    page,
    serveur,
    application,
  }) => {
    await page.emulateMedia({ reducedMotion });
    await page.setViewportSize(ECRAN);
    await ouvrirA1(application, serveur.monde);
    await page.getByLabel("J’ai lu et j’accepte les conditions").check();
    await page.locator("#qs-numero").fill("07 07 07 07 07");
    await page.getByRole("button", { name: "Enregistrer" }).click();
    const avis = page.getByRole("status").filter({ hasText: "Numéro enregistré." });
    const montant = page.locator("#app").getByPlaceholder("Montant en FCFA");
    await expect(page.getByRole("button", { name: "Modifier" })).toBeVisible();
    // The message leaves after eight seconds. Pause it, since a busy machine may take longer.
    const animer = (geste: "pause" | "finish") =>
      avis.evaluate((ligne, nom) => {
        for (const animation of ligne.getAnimations()) animation[nom]();
      }, geste);
    await animer("pause");
    await montant.evaluate((champ) => champ.scrollIntoView({ block: "center" }));
    await expect(avis).toBeInViewport();
    await montant.focus();
    await page.setViewportSize(AVEC_CLAVIER);
    await expect(montant).toBeInViewport({ ratio: 1 });
    await expect(avis).not.toBeInViewport();
    await page.setViewportSize(ECRAN);
    await expect(avis).toBeInViewport();
    await animer("finish");
    await expect(avis).not.toBeInViewport();
  });
}

espaces("dans les espaces non plus, rien ne couvre ce qui se tape", async ({ page, demonstration }) => {
  await page.setViewportSize(ECRAN);
  await demonstration.ouvrir("#/e/reception/nouvelle", "receptionniste");
  const champ = page.getByPlaceholder("Nom, prénoms");
  await champ.focus();
  await page.setViewportSize(AVEC_CLAVIER);
  const decouvert = () =>
    champ.evaluate((element) => {
      const { left, bottom } = element.getBoundingClientRect();
      return document.elementFromPoint(left + 20, bottom - 4) === element;
    });
  await expect.poll(decouvert).toBe(true);
});
