import type {} from "../src/espaces/client/demo-client/publie.ts";
import { expect, test } from "./outils/demonstration.ts";

test("réserver en ligne, du lieu au paiement", async ({ page, demonstration }) => {
  test.slow();
  await demonstration.ouvrir("#/e/client/recherche", "client");
  const reservations = () => page.evaluate(() => window.QUORVEL_CLIENT?.reservations ?? []);
  const suivant = () => page.getByRole("button", { name: "Suivant" }).click();
  const terminer = async () => {
    await page.getByRole("button", { name: /^Procéder au paiement/ }).click();
    await page.getByRole("button", { name: /^W ?Wave/ }).click();
    const code = await page.locator(".rs-qr svg").getAttribute("data-contenu");
    await page.getByRole("button", { name: "Terminer la réservation" }).click();
    await expect(page.getByRole("dialog")).toContainText("Réservation enregistrée");
    return code ?? "";
  };

  await page.getByRole("searchbox").fill("plage");
  await page.keyboard.press("Enter");
  await expect(page.getByRole("heading", { name: "Chambres proposées par HÔTEL DÉMO PLAGE" })).toBeVisible();
  // The room type chosen by default doesn't exist in this hotel.
  await suivant();
  await expect(page.getByRole("alert")).toContainText("Choisissez une chambre proposée par HÔTEL DÉMO PLAGE");
  // The message goes when another hotel is chosen.
  await page.getByRole("button", { name: "Précédent" }).click();
  await page.getByRole("searchbox").fill("");
  await page.getByRole("button", { name: /HÔTEL DÉMO CENTRE/ }).click();
  await expect(page.getByRole("alert")).toHaveCount(0);
  await page.getByRole("button", { name: "Précédent" }).click();
  await page.getByRole("button", { name: /HÔTEL DÉMO PLAGE/ }).click();
  await page.getByRole("button", { name: /Chambre Suite/ }).click();
  await page.getByRole("button", { name: "Choisir cette chambre" }).click();

  const periode = page.getByRole("button", { name: "Choisir les dates du séjour" });
  await expect(periode).toBeFocused();
  await periode.click();
  await page.getByRole("button", { name: "vendredi 25 décembre 2026" }).click();
  await page.getByRole("button", { name: "mardi 22 décembre 2026" }).click();
  await expect(page.getByRole("button", { name: "Valider les dates" })).toBeDisabled();
  await page.getByRole("button", { name: "vendredi 25 décembre 2026" }).click();
  await page.getByRole("button", { name: "Valider · 3 nuits" }).click();
  await suivant();
  await page.getByRole("spinbutton", { name: "Personnes" }).fill("-3");
  await suivant();
  await expect(page.locator(".rs-recap")).toContainText("Personnes à préciser");
  await page.getByRole("button", { name: "Modifier : Personnes" }).click();
  await page.getByRole("spinbutton", { name: "Personnes" }).fill("2");
  await page.getByRole("button", { name: "Une personne de plus" }).click();
  await suivant();
  await expect(page.locator(".rs-prix")).toContainText("− 5 400 FCFA");
  await expect(page.locator(".rs-prix")).toContainText("Total indicatif174 600 FCFA");

  const code = await terminer();
  const [reservation] = (await reservations()).slice(-1);
  expect(reservation).toMatchObject({ hotel: "plage", chambre: "Suite", remise: 5400, personnes: 3 });
  expect(code).toBe(
    `QUORVEL DEMO|PAIEMENT|Wave|REF:${reservation?.ref}|MONTANT:174 600 FCFA|NUM:99 00 00 10 01`,
  );

  // Sending the same booking again doesn't add a second one. Sending it changed adds a new booking, with its
  // own reference.
  await page.getByRole("button", { name: "Fermer" }).click();
  await terminer();
  expect(await reservations()).toHaveLength(11);
  await page.getByRole("button", { name: "Fermer" }).click();
  await page.getByRole("button", { name: "Modifier : Personnes" }).click();
  await page.getByRole("button", { name: "Une personne de moins" }).click();
  await suivant();
  const autre = await terminer();
  expect(autre).not.toContain(reservation?.ref ?? "");
  expect(await reservations()).toHaveLength(12);

  // The booking is saved: "Réserver" starts again without a question.
  await page.getByRole("button", { name: "Fermer" }).click();
  await page.getByRole("link", { name: "Réserver", exact: true }).click();
  await expect(page.getByRole("searchbox")).toBeVisible();
  await suivant();
  await suivant();
  await periode.click();
  await page.getByRole("button", { name: "mardi 22 décembre 2026" }).click();
  await page.getByRole("button", { name: "vendredi 25 décembre 2026" }).click();
  await page.getByRole("button", { name: "Valider · 3 nuits" }).click();
  await suivant();
  await suivant();
  await terminer();
  await page.getByRole("button", { name: "Retour à mon espace" }).click();
  await expect(page).toHaveURL(/#\/e\/client$/);
  await expect(page.getByRole("dialog")).toHaveCount(0);
});
