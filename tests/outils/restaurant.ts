import type { Page } from "@playwright/test";
import type { Application } from "./application.ts";

/** Opens the restaurant of HTL-07, where the seed's traveller is staying. */
export async function ouvrirRestaurant(page: Page, application: Application): Promise<void> {
  await page.addInitScript(() => localStorage.setItem("quorvel-client-resto-etab", "HTL-07"));
  await application.entrer("#/e/client/restaurant");
}

export async function choisirPlat(page: Page): Promise<void> {
  const fenetre = page.locator("#dialogue > *");
  await page.locator("#client-restaurant-carte button").first().click();
  await fenetre
    .getByRole("button", { name: /^Ajouter/ })
    .first()
    .click();
  await fenetre.getByRole("button", { name: "Valider mes choix" }).click();
}
