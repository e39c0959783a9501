import type { Page } from "@playwright/test";
import { expect, test } from "./outils/application.ts";

const ACCUEIL = "Réservez. Profitez. Vivez l’exception.";

test("une adresse que personne ne réclame montre l’accueil, sans laisser de trace", async ({
  page,
  application,
}) => {
  await application.ouvrir("#/favoris-inconnus");
  await expect(page.locator("#app h1")).toHaveText(ACCUEIL);
  await expect(page).toHaveURL(/#\/accueil$/);
  for (const adresse of ["#/", "#/sejour/%ZZ/A1", "#/constructor"]) {
    await page.evaluate((valeur) => {
      location.hash = valeur;
    }, adresse);
    await expect(page).toHaveURL(/#\/accueil$/);
    await expect(page.locator("#app h1")).toHaveText(ACCUEIL);
  }
});

test("avec une session, la connexion mène où l’on allait et ne reste pas dans l’historique", async ({
  page,
  application,
}) => {
  await application.entrer("#/accueil");
  const aller = (adresse: string) =>
    page.evaluate((valeur) => window.QUORVEL_APP_CLIENT?.outils.aller(valeur), adresse);
  await aller(`#/connexion?retour=${encodeURIComponent("#/favoris")}`);
  await expect(page).toHaveURL(/#\/favoris$/);
  await page.goBack();
  await expect(page).toHaveURL(/#\/accueil$/);
  await aller(`#/inscription?retour=${encodeURIComponent("https://ailleurs.example/")}`);
  await expect(page).toHaveURL(/#\/catalogue$/);
});

const hauteur = (page: Page) => page.evaluate(() => Math.round(scrollY));

test("en revenant, un écran reprend où on l’a laissé", async ({ page, application }) => {
  await application.ouvrir("#/accueil");
  const carte = page.locator("#app section", { hasText: "Des adresses sûres" }).locator(".qp-hotel").first();
  const place = () => carte.evaluate((element) => Math.round(element.getBoundingClientRect().top));
  await page.waitForLoadState("networkidle");
  // Scroll in steps, as a finger does, so that every section on the way is drawn.
  while ((await place()) > 500) {
    await page.evaluate(() => new Promise((vu) => requestAnimationFrame(() => vu(scrollBy(0, 400)))));
  }
  expect(await hauteur(page)).toBeGreaterThan(1000);
  const lue = await place();
  await carte.click();
  await expect(page.locator("#app .qp-ftete")).toBeVisible();
  expect(await hauteur(page)).toBe(0);
  await page.goBack();
  await expect.poll(place).toBe(lue);
  await page.locator("#app").press("Shift");
  await page.waitForTimeout(200);
  expect(await place()).toBe(lue);
});

test("en revenant, la liste des séjours reprend à son début quand c’est l’autre qu’on lisait", async ({
  page,
  application,
}) => {
  await application.entrer("#/sejours");
  await page.getByRole("tab", { name: "Historique" }).click();
  await page.locator("#app .qs-carte").nth(6).click();
  await expect(page.getByRole("heading", { name: "Détail de la réservation" })).toBeAttached();
  await page.goBack();
  await expect(page.getByRole("tab", { name: "En cours", selected: true })).toBeVisible();
  await page.waitForTimeout(300);
  expect(await hauteur(page)).toBe(0);
});

test("en revenant, une recherche dont la liste est retirée reprend à son début", async ({
  page,
  application,
}) => {
  await application.ouvrir("#/catalogue");
  await page.getByRole("button", { name: "Étape suivante" }).click();
  await page.getByRole("radio", { name: "4+ ★" }).click();
  await page.getByRole("button", { name: "Rechercher maintenant" }).click();
  await page.locator("#app .qp-hotel.liste").nth(8).click();
  await expect(page.locator("#app .qp-ftete")).toBeVisible();
  await page.goBack();
  await expect(page.locator("#app .qc-invite")).toBeAttached();
  await page.waitForTimeout(300);
  expect(await hauteur(page)).toBe(0);
});

test("en revenant, l’espace personnel reprend aussi où on l’a laissé", async ({ page, application }) => {
  await application.entrer("#/e/client");
  await expect(page.locator("#client-favoris")).toBeVisible();
  await page.evaluate(() => scrollTo(0, 400));
  await page.evaluate(() => window.QUORVEL_APP_CLIENT?.outils.aller("#/favoris"));
  await expect(page.locator("#app .qp-hotel").first()).toBeVisible();
  await page.goBack();
  await expect.poll(() => hauteur(page)).toBe(400);
});

test("un nouvel écran prend le focus, un rafraîchissement le laisse", async ({ page, application }) => {
  await application.entrer("#/accueil");
  const contenu = page.locator("#app");
  const favoris = page.getByRole("link", { name: "Favoris", exact: true });
  await favoris.click();
  await expect(contenu).toBeFocused();
  await expect(contenu).toHaveAccessibleName("Mes favoris");
  // The card's name begins with the establishment, not with the heart on its picture.
  await expect(contenu.locator(".qp-hotel").first()).toHaveAccessibleName(
    /^Lodge, Les Paillotes d’Assinie, /,
  );
  await favoris.focus();
  await application.rafraichir();
  await expect(favoris).toBeFocused();
});

test("sur un téléphone couché, les onglets et « Réserver » restent sous le pouce", async ({
  page,
  application,
}) => {
  await page.setViewportSize({ width: 740, height: 360 });
  await application.ouvrir("#/etablissement/HTL-01");
  await expect(page.locator(".qv-coord")).toBeAttached();
  await page.evaluate(() => scrollTo(0, 400));
  await expect(page.locator(".qc-entete")).not.toBeInViewport();
  await expect(page.locator("#qc-reserver")).toBeInViewport({ ratio: 1 });
  await page.getByRole("link", { name: "Favoris", exact: true }).click();
  await expect(page).toHaveURL(/#\/connexion/);
});
