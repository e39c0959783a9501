import type { CodeRole } from "../src/commun/espaces/droits.ts";
import { expect, test } from "./outils/demonstration.ts";

test.use({ heure: "2026-12-31T23:55:00" });

test("la journée des équipes garde ses dates et ses chiffres quand minuit passe", async ({
  page,
  demonstration,
}) => {
  const pages: [string, CodeRole, string][] = [
    ["#/e/gouvernante/programme", "gouvernante", "#app"],
    ["#/e/caisse/gestion-encaissements", "caissier", "#app"],
    ["#/e/caisse/gestion-recettes", "caissier", "#app"],
    ["#/e/cuisine/ventes", "cuisinier", "#cui-ventes-resume"],
    ["#/e/cuisine/commandes", "cuisinier", "#cui-commandes-resume"],
    ["#/e/menage/consommables", "agent", "#app"],
  ];
  const lire = async () => {
    const textes: string[] = [];
    for (const [adresse, role, zone] of pages) {
      await demonstration.ouvrir(adresse, role);
      textes.push(await page.locator(zone).innerText());
    }
    return textes;
  };
  const avant = await lire();
  expect(avant.join()).toContain("31/12/2026");
  await page.clock.pauseAt("2027-01-01T00:10:00");
  expect(await lire()).toEqual(avant);
});

test("un nettoyage commencé avant minuit dure encore après", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/e/menage/chambres", "agent");
  await page.locator(".carte", { hasText: "207" }).click();
  await page.getByRole("button", { name: "Commencer", exact: true }).click();
  await page.getByRole("button", { name: "Confirmer", exact: true }).click();
  await page.clock.pauseAt("2027-01-01T00:10:00");
  await demonstration.ouvrir("#/e/gouvernante/inspection", "gouvernante");
  await expect(page.getByLabel("Nettoyage commencé depuis 00:15:00")).toBeVisible();
});
