import type { Page } from "@playwright/test";
import type { CodeRole } from "../src/commun/espaces/droits.ts";
import { test as application } from "./outils/application.ts";
import { expect, test } from "./outils/demonstration.ts";
import { choisirImage } from "./outils/photo.ts";

const TELEPHONE = { width: 360, height: 740 };

/**
 * Presses the key until the focus is back on an element that has had it. Returns the number of stops, and the elements
 * hidden under another one.
 */
async function tabuler(page: Page, touche: string): Promise<{ arrets: number; couverts: string[] }> {
  const couverts: string[] = [];
  // Keep the elements themselves, not their places, which change when something arrives in the page.
  const vus = await page.evaluateHandle(() => new Set<Element>());
  for (let arrets = 0; ; arrets++) {
    await page.keyboard.press(touche);
    const { deja, couvert } = await page.evaluate((connus) => {
      const actif = document.activeElement ?? document.body;
      const { left, right, top, height } = actif.getBoundingClientRect();
      // Take the middle of the visible part: a row may be wider than the screen.
      const milieu = (Math.max(left, 20) + Math.min(right, innerWidth - 20)) / 2;
      const dessus = document.elementFromPoint(milieu, top + height / 2);
      const seul = actif === document.body || actif.contains(dessus);
      const deja = connus.has(actif);
      connus.add(actif);
      return { deja, couvert: seul ? null : (actif.ariaLabel ?? actif.textContent) };
    }, vus);
    if (deja) return { arrets, couverts };
    if (couvert !== null) couverts.push(couvert);
  }
}

const PAGES: readonly (readonly [adresse: string, role: CodeRole])[] = [
  ["#/e/admin/comptes", "administrateur"],
  ["#/e/reception/reservations", "receptionniste"],
  ["#/e/reception/nouvelle", "receptionniste"],
];

for (const [adresse, role] of PAGES) {
  test(`la touche Tab ne mène à rien qui soit couvert (${adresse})`, async ({ page, demonstration }) => {
    await page.setViewportSize(TELEPHONE);
    await demonstration.ouvrir(adresse, role);
    for (const touche of ["Tab", "Shift+Tab"]) {
      const { arrets, couverts } = await tabuler(page, touche);
      expect(arrets).toBeGreaterThan(15);
      expect(couverts).toEqual([]);
    }
  });
}

application("ni chez le voyageur, ni derrière sa galerie", async ({ page, application }) => {
  await page.setViewportSize(TELEPHONE);
  await application.entrer("#/etablissement/HTL-08");
  await page.locator("#qc-reserver").waitFor();
  await page.getByRole("button", { name: "Photo 1 sur 5 : agrandir" }).click();
  const { arrets, couverts } = await tabuler(page, "Tab");
  expect([arrets, couverts]).toEqual([8, []]);
  await page.keyboard.press("Escape");
  await expect(page.getByRole("button", { name: "Photo 1 sur 5 : agrandir" })).toBeFocused();
});

application(
  "la touche Tab amène en entier une carte qui dépasse sur le côté",
  async ({ page, application }) => {
    await page.setViewportSize(TELEPHONE);
    await application.entrer("#/accueil");
    const villes = page.locator("#app .qv-ville");
    await villes.nth(1).focus();
    await page.keyboard.press("Tab");
    await expect(villes.nth(2)).toBeFocused();
    await expect(villes.nth(2)).toBeInViewport({ ratio: 1 });
  },
);

application("un favori retiré laisse le focus au suivant", async ({ page, application }) => {
  await application.entrer("#/favoris");
  await page.getByRole("button", { name: /^Retirer Les Paillotes/ }).press("Enter");
  await expect(page.getByRole("button", { name: /^Retirer Maison du Gouverneur/ })).toBeFocused();
});

test("une fenêtre s’ouvre à son début, la suite en vue, et garde la touche Tab", async ({
  page,
  demonstration,
}) => {
  await page.setViewportSize(TELEPHONE);
  await demonstration.ouvrir("#/e/gerant", "gerant");
  await page.getByRole("button", { name: /^Validation des réservations/ }).click();
  await page.getByLabel("Référence de la réservation").fill("DEMO-R-1043");
  await page.keyboard.press("Enter");
  const boite = page.getByRole("dialog", { name: "Réservation DEMO-R-1043" });
  await expect(boite.getByRole("button", { name: "Confirmer la réservation" })).toBeInViewport({ ratio: 1 });
  expect(await boite.evaluate((element) => element.scrollTop)).toBe(0);
  expect((await tabuler(page, "Tab")).couverts).toEqual([]);

  // This window shows its lists as pills: the hidden `select` behind them must take no focus.
  await demonstration.ouvrir("#/e/caisse/gestion-rapports", "caissier");
  await page.getByRole("button", { name: /^Filtrer/ }).click();
  for (const touche of ["Shift+Tab", "Tab"]) {
    const { arrets, couverts } = await tabuler(page, touche);
    expect(arrets).toBeGreaterThan(5);
    expect(couverts).toEqual([]);
    await expect(page.getByRole("dialog", { name: "Filtrer les rapports" }).locator(":focus")).toHaveCount(1);
  }
});

test("après une opération, la page reste où on la lit, sur ce dont on s’occupait", async ({
  page,
  demonstration,
}) => {
  await page.setViewportSize(TELEPHONE);
  await demonstration.ouvrir("#/e/stock/tableau", "gestionnaire");
  // Look in the alerts only: the full list above has this article too.
  const lait = page.locator("#stock-alertes").getByRole("button", { name: /^Lait 1 L/ });
  await lait.click();
  const avant = await lait.boundingBox();
  const fenetre = page.locator("#dialogue");
  await fenetre.getByRole("button", { name: "Demander un ravitaillement" }).click();
  await fenetre.getByRole("button", { name: "Confirmer" }).click();
  await expect(lait).toBeFocused();
  await expect(lait).toContainText("Demande DEMO-T-0046 en attente");
  // The message stands below the bar, where the profile's name takes two lines.
  const barre = await page.locator(".barre").boundingBox();
  const message = await page.locator("#stock-retour").boundingBox();
  expect(message?.y).toBeGreaterThan((barre?.y ?? 0) + (barre?.height ?? 0));
  expect((await lait.boundingBox())?.y).toBeCloseTo(avant?.y ?? 0, -2);
});

test("la photo qui vient d’être prise se voit", async ({ page, demonstration }) => {
  await page.setViewportSize(TELEPHONE);
  await demonstration.ouvrir("#/e/menage/objets", "agent");
  await page.getByRole("button", { name: "Autre lieu" }).click();
  await page.getByLabel("Lieu précis (obligatoire)").fill("abri");
  await page.keyboard.press("Enter");
  await choisirImage(page, "image/png");
  const photo = page.locator("#menage-obj-galerie figure");
  await expect(photo).toBeInViewport({ ratio: 1 });
  const barre = await page.locator(".etapes-nav").boundingBox();
  const place = await photo.boundingBox();
  expect((place?.y ?? 0) + (place?.height ?? 0)).toBeLessThanOrEqual(barre?.y ?? 0);
});
