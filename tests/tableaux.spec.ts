import { expect, test } from "./outils/application.ts";

test.beforeEach(({ application }) => application.echantillon("tableaux"));

test("une table se parcourt par pages et se cherche comme on écrit", async ({ page }) => {
  const position = page.locator("#reservations-info");
  const suivante = page.locator("#reservations-suiv");
  await expect(position).toHaveText("1 – 10 sur 11");
  await suivante.press("Enter");
  await expect(position).toHaveText("11 – 11 sur 11");
  await expect(suivante).toBeDisabled();
  await expect(page.locator("#reservations-prec")).toBeFocused();

  const recherche = page.locator("#reservations-recherche");
  const visibles = page.locator("#reservations tbody tr:visible");
  // The table writes this amount with no-break spaces; ordinary ones find it too.
  await recherche.fill(" 45 000 fcfa ");
  await expect(visibles).toHaveCount(2);
  await expect(position).toHaveText("1 – 2 sur 2 (filtrées sur 11)");
  await recherche.fill("introuvable");
  await expect(position).toHaveText("Aucune ligne trouvée");
  await expect(position).toBeVisible();
  await recherche.fill("");
  await page.getByLabel("Statut").selectOption("Confirmée");
  await expect(position).toHaveText("1 – 5 sur 5 (filtrées sur 11)");
});

test("les lignes que la page remplace arrivent triées, en première page", async ({ page }) => {
  const table = page.locator("#reservations");
  const references = table.locator("tbody tr:visible td:first-child");
  const tri = table.getByRole("button", { name: "Référence" });
  await tri.click();
  await page.locator("#reservations-suiv").click();
  await page.getByRole("button", { name: "12 lignes" }).click();
  await expect(page.locator("#reservations-info")).toHaveText("1 – 10 sur 12");
  await expect(references.first()).toHaveText("DEMO-R-1131");
  await tri.click();
  await expect(table.locator("th").first()).toHaveAttribute("aria-sort", "descending");
  await expect(references.first()).toHaveText("DEMO-R-1142");

  await page.getByRole("button", { name: "0 lignes" }).click();
  await expect(table).toContainText("Aucune réservation.");
  await expect(page.locator("#reservations-info")).toBeHidden();
});

test("chaque emploi n’a que les outils qui lui servent", async ({ page }) => {
  const outils = (id: string) =>
    page.locator(".tb-dt", { has: page.locator(`#${id}`) }).locator(".tb-dt-outils:visible .champ");
  await expect(outils("libre")).toHaveCount(2);
  await expect(outils("courte")).toHaveCount(0);
  await expect(outils("registre")).toHaveCount(1);
  await expect(outils("simple")).toHaveCount(0);
  await page.locator("#registre-recherche").fill("démo h");
  await expect(page.locator("#registre tbody tr:visible")).toHaveCount(1);
  await expect(page.locator("#registre-info")).toBeHidden();
  await page.locator("#registre-recherche").fill("démo zz");
  await expect(page.locator("#registre-info")).toHaveText("Aucune ligne trouvée");
});

test("une table que personne ne garde commence à neuf, quel que soit son nom", async ({ page }) => {
  await page.locator("#registre-recherche").fill("démo zz");
  const [recherche, lignes] = await page.evaluate(() => {
    const table = document.createElement("table");
    table.id = "registre";
    const enveloppe = document.createElement("div");
    enveloppe.append(table);
    const neuve = window.QUORVEL_DT?.activer(enveloppe, table, { taille: 8 });
    return [neuve?.querySelector("input")?.value, neuve?.querySelector("select")?.value];
  });
  expect(recherche).toBe("");
  // The list of sizes doesn't offer 8 rows: nothing is selected in it.
  expect(lignes).toBe("");
});

test("une ligne qui mène à une page s’ouvre d’un appui n’importe où", async ({ page }) => {
  const ligne = page.getByRole("row", { name: "DEMO-R-1043" });
  await ligne.getByText("Confirmée").click();
  await expect(page).toHaveURL(/#\/DEMO-R-1043$/);
  await expect(ligne.getByRole("link")).toBeFocused();
});
