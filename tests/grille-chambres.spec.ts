import type {} from "../src/systeme/ui/publie.ts";
import { expect, test, toucherDeuxFois } from "./outils/application.ts";

test.beforeEach(({ application }) => application.echantillon("comportements"));

test("une liste de chambres s’ouvre en plaques rangées par étage", async ({ page }) => {
  const liste = page.locator("#attribuee");
  await liste.tap();
  const grille = page.getByRole("dialog", { name: "Choisir une chambre" });
  await expect(grille.locator(".grille-ch-sous")).toHaveText("Chambre à attribuer · 5 chambres");
  await expect(grille.locator(".grille-ch-filtre")).toHaveText(["Tous", "Étage 1", "Étage 2", "Étage 12"]);
  await expect(grille.locator(".grille-ch-num")).toHaveText(["104", "110", "112", "201", "1204"]);
  const premiere = page.getByRole("button", { name: "Chambre 104 · Disponible · Standard" });
  await expect(premiere).toBeFocused();
  await expect(premiere).toHaveCSS("outline-style", "none");
  await grille.getByRole("button", { name: "Étage 2" }).tap();
  await expect(grille.locator(".grille-ch-tuile:visible")).toHaveCount(1);
  await grille.getByRole("button", { name: "Chambre 201" }).tap();
  await expect(grille).toHaveCount(0);
  await expect(liste).toBeFocused();
  await expect(liste).toHaveValue("Chambre 201");
  await expect(page.locator("#journal")).toHaveText("change Chambre 201");
  await expect(page.locator("html")).not.toHaveClass(/defilement-verrouille/);
});

test("au clavier, la grille se suffit", async ({ page }) => {
  const liste = page.locator("#attribuee");
  await liste.focus();
  await page.keyboard.press("ArrowDown");
  await expect(page.locator("html")).toHaveClass(/defilement-verrouille/);
  // Tab goes past the disabled room to the last one, then round to the close button.
  for (let fois = 0; fois < 3; fois++) await page.keyboard.press("Tab");
  await expect(page.getByRole("button", { name: "Chambre 1204" })).toBeFocused();
  await expect(page.getByRole("button", { name: "Chambre 1204" })).toHaveCSS("outline-style", "solid");
  await page.keyboard.press("Tab");
  await expect(page.getByRole("button", { name: "Fermer sans choisir" })).toBeFocused();
  await page.keyboard.press("Shift+Tab");
  await page.keyboard.press("Enter");
  await expect(liste).toHaveValue("Chambre 1204");
  await expect(liste).toBeFocused();
  await page.keyboard.press("Enter");
  await expect(page.getByRole("button", { name: /1204.*\(choisie\)/ })).toBeFocused();
  await page.keyboard.press("Escape");
  await expect(page.getByRole("dialog")).toHaveCount(0);
});

test("un double appui ne touche ni ce qui s’ouvre ni ce qui se découvre", async ({ page }) => {
  const grille = page.getByRole("dialog", { name: "Choisir une chambre" });
  await page.locator("#hotel").dblclick();
  await expect(grille).toBeVisible();
  await expect(page.locator("#journal")).toHaveText("Rien encore.");
  await grille.evaluate((boite) => Promise.all(boite.getAnimations().map(({ finished }) => finished)));
  // Press a room that lies over the list: the second half of the double tap must not open the grid again.
  const { x = 0, y = 0 } = (await page.locator("#hotel").boundingBox()) ?? {};
  await page.mouse.dblclick(x + 60, y + 30);
  await expect(grille).toHaveCount(0);
  await expect(page.locator("#journal")).toHaveText(/^change Chambre/);
});

test("un téléphone ne compte pas les appuis : deux au même endroit n’en font qu’un", async ({ page }) => {
  await toucherDeuxFois(page.locator("#hotel"));
  await expect(page.getByRole("dialog", { name: "Choisir une chambre" })).toBeVisible();
  await expect(page.locator("#journal")).toHaveText("Rien encore.");
});

test("la grille finit avec son écran, et dit si elle s’est fermée", async ({ page }) => {
  await page.locator("#hotel").tap();
  await page.evaluate(() => {
    location.hash = "#/ailleurs";
  });
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await expect(page.locator("html")).not.toHaveClass(/defilement-verrouille/);
  await page.locator("#hotel").click();
  const fermetures = await page.evaluate(() =>
    [1, 2].map(() => window.QUORVEL_UI_COMPORTEMENTS?.fermerGrilleChambres()),
  );
  expect(fermetures).toEqual([true, false]);
});

test("une liste remplie option par option finit par s’ouvrir en grille", async ({ page }) => {
  const liste = page.locator("#une-seule");
  await expect(liste).not.toHaveAttribute("aria-haspopup");
  await liste.evaluate((champ: HTMLSelectElement) => champ.append(new Option("Chambre 302", "302")));
  await liste.tap();
  await expect(page.locator(".grille-ch-num")).toHaveText(["301", "302"]);
  await expect(page.locator(".grille-ch-filtres, .grille-ch-etage-titre")).toHaveCount(0);
});
