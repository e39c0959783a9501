import type { Page } from "@playwright/test";

/** From an establishment's list of exchanges to the conversation of a new one. */
export async function nouvelEchange(page: Page, sujet: string): Promise<void> {
  await page.getByRole("button", { name: "Nouvel échange" }).click();
  await page.getByRole("dialog").getByRole("button", { name: sujet }).click();
  await page.getByRole("button", { name: "Démarrer" }).click();
}
