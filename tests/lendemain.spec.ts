import type { Page } from "@playwright/test";
import { expect, test } from "./outils/application.ts";
import { nouvelEchange } from "./outils/chat.ts";

/** Sets the clock to the last evening of the year, a Thursday. */
const soir = (page: Page) => page.clock.install({ time: new Date("2026-12-31T23:00:00") });

/** Brings the application back to the foreground on the morning of 2 January. */
async function reprendre(page: Page): Promise<void> {
  await page.clock.setSystemTime("2027-01-02T08:00:00");
  await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
}

test("l’accueil laissé ouvert sans session propose le prochain week-end", async ({
  page,
  serveur,
  application,
}) => {
  serveur.monde.portail.publie = false;
  await soir(page);
  await application.ouvrir("#/accueil");
  await expect(page.getByText("Séjours entre ces dates : 1 janvier - 3 janvier")).toBeVisible();
  await reprendre(page);
  await expect(page.getByText("Séjours entre ces dates : 8 janvier - 10 janvier")).toBeVisible();
});

test("une recherche reprise le lendemain oublie les nuits passées, et rien d’autre", async ({
  page,
  application,
}) => {
  await application.sansPortail();
  await soir(page);
  await application.ouvrir("#/catalogue");
  await page.locator("#qc-destination").fill("Abidjan");
  await page.locator("#qc-arrivee").fill("2027-01-01");
  await page.locator("#qc-depart").fill("2027-01-05");
  await page.getByRole("button", { name: "Rechercher", exact: true }).click();
  const criteres = page.locator("#app .qc-resultats-criteres");
  await expect(criteres).toContainText("01/01 → 05/01");
  await reprendre(page);
  await expect(criteres).toContainText("Choisir des dates");
  await expect(page.locator("#qc-destination")).toHaveValue("Abidjan");
  await expect(page.locator("#qc-arrivee")).toHaveValue("");
  await expect(page.locator("#qc-arrivee")).toHaveAttribute("min", "2027-01-02");
  await expect(page.locator("#qc-depart")).toHaveValue("2027-01-05");
});

test("une conversation laissée ouverte donne leur date aux messages de la veille", async ({
  page,
  application,
}) => {
  await soir(page);
  await application.ouvrir("#/chat/HTL-01");
  await nouvelEchange(page, "Réservation");
  const jour = page.locator("#app .qk-jour");
  await expect(jour).toHaveText("Aujourd’hui");
  await page.getByLabel("Votre message").blur();
  await reprendre(page);
  await expect(jour).toHaveText("jeudi 31 décembre");
});

test("une réservation commencée la veille garde sa chambre, et commence aujourd’hui", async ({
  page,
  application,
}) => {
  await soir(page);
  await application.entrer("#/reserver/HTL-01");
  const recapitulatif = page.locator("#qc-res-recap");
  await page.getByRole("button", { name: /Appartement/ }).click();
  await expect(recapitulatif).toContainText("31/12 → 01/01");
  await reprendre(page);
  await expect(recapitulatif).toContainText("02/01 → 03/01");
  await expect(recapitulatif).toContainText("Appartement");
});

test("l’espace du voyageur change de jour, sauf là où quelque chose est commencé", async ({
  page,
  application,
}) => {
  await soir(page);
  await application.entrer("#/e/client");
  await expect(page.getByText("Espace client · 31 décembre 2026")).toBeVisible();
  await reprendre(page);
  await expect(page.getByText("Espace client · 2 janvier 2027")).toBeVisible();

  await page.evaluate(() => {
    location.hash = "#/e/client/profil";
  });
  const numero = page.locator("#client-profil-piece").getByLabel("Numéro");
  await numero.fill("20AB12345");
  await numero.blur();
  await page.clock.setSystemTime("2027-01-03T08:00:00");
  await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
  await page.clock.runFor(1000);
  await expect(numero).toHaveValue("20AB12345");
});
