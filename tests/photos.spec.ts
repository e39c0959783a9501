import type {} from "../src/systeme/ui/publie.ts";
import { expect, test } from "./outils/application.ts";

test.beforeEach(({ application }) => application.echantillon("comportements"));

test("une photo s’ouvre en grand et mène aux autres de son groupe", async ({ page }) => {
  await page.getByRole("button", { name: "Agrandir : Photo 1 de la panne" }).tap();
  const position = page.locator(".visionneuse-num");
  await expect(page.getByRole("dialog", { name: "Photo 1 sur 3" })).toBeVisible();
  await page.getByRole("button", { name: "Photo précédente" }).tap();
  await expect(position).toHaveText("Photo 3 sur 3");
  await expect(page.locator(".visionneuse-legende")).toHaveText("");
  await page.keyboard.press("ArrowRight");
  await expect(position).toHaveText("Photo 1 sur 3");

  const glisser = (de: number, a: number) =>
    page.locator(".visionneuse-cadre").evaluate(
      (cadre, [depart = 0, arrivee = 0]) => {
        const doigt = (clientX: number) => new Touch({ identifier: 1, target: cadre, clientX });
        cadre.dispatchEvent(new TouchEvent("touchstart", { touches: [doigt(depart)] }));
        cadre.dispatchEvent(new TouchEvent("touchend", { changedTouches: [doigt(arrivee)] }));
      },
      [de, a],
    );
  await glisser(200, 160);
  await expect(position).toHaveText("Photo 1 sur 3");
  await glisser(200, 159);
  await expect(position).toHaveText("Photo 2 sur 3");

  await page.locator(".visionneuse-image").tap();
  await expect(position).toBeVisible();
  await page.locator(".visionneuse-cadre").tap({ position: { x: 10, y: 5 } });
  await expect(position).toHaveCount(0);
});

test("Échap ferme la photo seule, et la tabulation reste dedans", async ({ page }) => {
  await page.getByRole("button", { name: "Ouvrir une fiche illustrée" }).tap();
  const photo = page.getByRole("button", { name: "Agrandir : Suite junior" });
  await photo.focus();
  await page.keyboard.press("Enter");
  const fermer = page.getByRole("button", { name: "Fermer la photo" });
  await expect(fermer).toBeFocused();
  await page.keyboard.press("Tab");
  await expect(fermer).toBeFocused();
  await page.keyboard.press("Escape");
  await expect(fermer).toHaveCount(0);
  await expect(page.getByRole("dialog", { name: "Voir la recette" })).toBeVisible();
  await expect(photo).toBeFocused();
});

test("la page reste tenue jusqu’au dernier verrou", async ({ page }) => {
  const tenue = await page.evaluate(() => {
    const ui = window.QUORVEL_UI_COMPORTEMENTS;
    const etapes: boolean[] = [];
    const noter = () => etapes.push(document.documentElement.classList.contains("defilement-verrouille"));
    for (const nom of ["dialogue", "menu", "menu"]) ui?.verrouiller(nom);
    for (const nom of ["inconnu", "dialogue", "menu"]) {
      ui?.deverrouiller(nom);
      noter();
    }
    return etapes;
  });
  expect(tenue).toEqual([true, true, false]);
});

test("en revenant à une page parente, on retrouve sa place", async ({ page }) => {
  const places = await page.evaluate(() => {
    const ui = window.QUORVEL_UI_COMPORTEMENTS;
    const ecran = document.getElementById("app");
    const hauteur = (pixels: number) => ecran?.style.setProperty("height", `${pixels}px`);
    const revenir = (ancienne: string | null) => [
      ui?.restaurer(ancienne, "#/e/reception"),
      Math.round(scrollY),
    ];
    hauteur(3000);
    scrollTo(0, 1200);
    ui?.memoriser("#/e/reception");
    scrollTo(0, 0);
    const place = revenir("#/e/reception/reservations");
    const ailleurs = revenir("#/e/caisse");
    const debut = revenir(null);
    return { place, ailleurs, debut };
  });
  expect(places).toEqual({ place: [true, 1200], ailleurs: [false, 0], debut: [false, 0] });
});
