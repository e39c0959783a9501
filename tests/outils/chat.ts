import type { Page } from "@playwright/test";

/** Starts a new exchange, from the list of the exchanges with an establishment, and opens it. */
export async function nouvelEchange(page: Page, sujet: string): Promise<void> {
  await page.getByRole("button", { name: "Nouvel échange" }).click();
  await page.getByRole("dialog").getByRole("button", { name: sujet }).click();
  await page.getByRole("button", { name: "Démarrer" }).click();
}
