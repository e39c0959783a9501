import { expect, test, toucherDeuxFois } from "./outils/application.ts";
import { test as espaces } from "./outils/demonstration.ts";

espaces("un double appui ne choisit rien dans ce qu’il ouvre", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/e/gouvernante/inspection", "gouvernante");
  await page.locator("#gouvernante-a-nettoyer").getByRole("row", { name: /^207/ }).click();
  await toucherDeuxFois(page.getByRole("button", { name: "Noter la prestation" }));
  await expect(page.getByRole("button", { name: "Enregistrer la note" })).toBeVisible();
  await expect(page.locator("#dialogue input[type=radio]:checked")).toHaveCount(0);
});

espaces("deux appuis sur une même commande comptent, même redessinée", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/e/cuisine/journal", "cuisinier");
  await toucherDeuxFois(page.getByRole("button", { name: "Jour précédent" }));
  await expect(page.locator("#cui-journal-titre")).toHaveText("Journal du dimanche 29 novembre 2026");
});

test("une case touchée deux fois est cochée", async ({ page, application }) => {
  await application.entrer("#/sejour/HTL-03/K26-7QXB-M000001043");
  // Tap the words: they belong to the checkbox's label.
  const accord = page.locator("#app").getByText("J’ai lu et j’accepte les conditions");
  await toucherDeuxFois(accord);
  await expect(page.locator("#app").getByRole("checkbox")).toBeChecked();
});

test("« Retour », touché deux fois, ne recule que d’une page", async ({ page, application }) => {
  await application.entrer("#/accueil");
  await page.getByRole("link", { name: "Séjours", exact: true }).click();
  await page.locator("#app .qs-carte").first().click();
  await expect(page.locator("#app #qs-complet .lignes")).toBeVisible();
  await toucherDeuxFois(page.getByRole("button", { name: "Retour" }));
  await expect(page.locator("#app .qs-carte").first()).toBeVisible();
  await expect(page).toHaveURL(/#\/sejours$/);
});

test("la flèche du guide, touchée deux fois, n’avance que d’une étape", async ({ page, application }) => {
  await application.ouvrir("#/catalogue");
  await toucherDeuxFois(page.getByRole("button", { name: "Étape suivante" }));
  await expect(page.getByText("Étape 2 sur 4", { exact: true })).toBeVisible();
});
