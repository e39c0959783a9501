import type { Page } from "@playwright/test";
import type { Serveur } from "../serveur/index.ts";
import { expect, retenir, test } from "./outils/application.ts";

const ROUTE = "GET catalogue/etablissements";

const PIEGE = "<img src=x onerror=document.title='pris'>";

const proche = (
  code: string,
  distance_km: number,
  coordonnees: object | null = { lat: 5.32, lng: "-4.02" },
) => ({
  code,
  nom: code,
  distance_km,
  coordonnees,
});

/** The server's answer to a search around a place. */
const trouver = (...etablissements: object[]) => ({
  reponse: { http: 200, success: true, data: { etablissements, total: etablissements.length } },
});

const demandes = (serveur: Serveur) =>
  serveur.journal.filter(({ route }) => route.includes("proximite")).map(({ route }) => route);

async function ouvrirOnglet(page: Page): Promise<void> {
  await page.getByRole("tab", { name: "Autour de moi" }).click();
  await page.locator(".leaflet-container").waitFor();
}

test("rien n’est demandé avant « Afficher les établissements » ; les noms restent du texte", async ({
  page,
  serveur,
  application,
}) => {
  await application.ouvrir("#/catalogue");
  await ouvrirOnglet(page);
  const statut = page.locator("#qc-proche-statut");
  const liste = page.locator("#qc-proche-liste");
  await expect(statut).toHaveText("Rayon de 1 km autour d’Abidjan-Plateau");
  await page.getByRole("radio", { name: "5 km" }).click();
  await expect(statut).toHaveText("Rayon de 5 km autour d’Abidjan-Plateau");
  expect(demandes(serveur)).toEqual([]);

  const sansPosition = proche("SANS-POSITION", 1, { latitude: null, longitude: -4 });
  serveur.perturber(
    ROUTE,
    trouver(proche(PIEGE, 0.42), sansPosition, proche("HTL-B", 2.5), proche("HTL-C", 12)),
  );
  const afficher = page.getByRole("button", { name: "Afficher les établissements" });
  await afficher.click();
  await expect(statut).toHaveText("3 établissements à moins de 5 km d’Abidjan-Plateau");
  expect(demandes(serveur)).toEqual([
    "catalogue/etablissements?tri=proximite&par_page=50&rayon=5&lat=5.323700&lng=-4.023700",
  ]);
  await expect(liste.locator(".qc-carte-lieu")).toHaveText([/ · 420 m$/, / · 2,5 km$/, / · 12 km$/]);
  await expect(afficher).toBeHidden();
  await page.locator(".carte-epingle").first().dispatchEvent("click");
  await expect(page.locator(".leaflet-popup-content")).toHaveText(PIEGE);
  await expect(page).not.toHaveTitle("pris");

  await page.getByRole("radio", { name: "10 km" }).click();
  await expect(page.locator(".carte-epingle")).toHaveCount(0);
  await expect(liste).toContainText("Choisissez le rayon");
  await expect(afficher).toBeVisible();
});

test("ce qui arrive trop tard ne dessine rien, mais la position est gardée", async ({
  page,
  serveur,
  application,
}) => {
  await page.addInitScript(() => {
    const lire = (suite: PositionCallback) => {
      const coords = { latitude: 5.1, longitude: -3.9 };
      addEventListener("ici", () => suite({ coords } as GeolocationPosition), { once: true });
    };
    Object.defineProperty(navigator, "geolocation", { value: { getCurrentPosition: lire } });
  });
  const arriver = () => page.evaluate(() => dispatchEvent(new Event("ici")));
  await application.ouvrir("#/catalogue");
  await ouvrirOnglet(page);
  const statut = page.locator("#qc-proche-statut");

  const trouve = trouver(proche("HTL-A", 0.1));
  const repondre = retenir(page, serveur, ROUTE, trouve);
  await page.getByRole("button", { name: "Afficher les établissements" }).click();
  await expect.poll(() => demandes(serveur).length).toBe(1);
  await page.getByRole("radio", { name: "3 km" }).click();
  await repondre();
  await expect(statut).toHaveText("Rayon de 3 km autour d’Abidjan-Plateau");

  await page.getByRole("button", { name: "Me localiser" }).click();
  await expect(statut).toHaveText("Localisation en cours…");
  await page.locator(".qc-nav-onglet", { hasText: "Accueil" }).click();
  await expect(page.locator("#app h1")).toHaveText("Réservez. Profitez. Vivez l’exception.");
  await arriver();
  await expect(page.locator("#qc-carte")).toHaveCount(0);

  await page.locator(".qc-nav-onglet", { hasText: "Rechercher" }).click();
  await expect(statut).toHaveText("Rayon de 3 km autour de vous");
  serveur.perturber(ROUTE, trouve);
  await page.getByRole("button", { name: "Afficher les établissements" }).click();
  await expect(statut).toHaveText("1 établissement à moins de 3 km de vous");
  expect(demandes(serveur)[1]).toContain("rayon=3&lat=5.100000&lng=-3.900000");
});
