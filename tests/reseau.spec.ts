import { changerVisibilite, expect, figerHeure, test } from "./outils/application.ts";
import { semerA1 } from "./outils/sejours.ts";

const ROUTE = "clients/moi/reservations/{code}/{reference}";

test("des routes muettes n’arrêtent pas le reste de l’application", async ({
  page,
  serveur,
  application,
}) => {
  const muettes = ["codes", "reservations", "restaurant/commandes"].map((route) => `clients/moi/${route}`);
  for (const route of muettes) serveur.perturber(`GET ${route}`, { reseau: "muet" });
  await figerHeure(page);
  await application.entrer("#/accueil");
  await expect(page.locator(".qc-nav")).toBeVisible();
  for (let seconde = 0; seconde < 60; seconde++) {
    await page.clock.runFor(1000);
    // Let the browser send the page's requests.
    await page.waitForTimeout(10);
  }
  const demandes = serveur.journal.filter(({ route }) => muettes.includes(route)).map(({ route }) => route);
  expect(new Set(demandes).size).toBe(3);
  expect(demandes.filter((route) => route === muettes[0]).length).toBeGreaterThan(5);
  await page.evaluate(() => {
    location.hash = "#/etablissement/HTL-01";
  });
  await expect(page.locator(".qp-ftete")).toBeVisible();
});

test("un séjour qui ne répond pas le dit de lui-même, et s’ouvre aussitôt rouvert", async ({
  page,
  serveur,
  application,
}) => {
  semerA1(serveur.monde);
  await figerHeure(page);
  await application.connecter();
  serveur.perturber(`GET ${ROUTE}`, { reseau: "muet" });
  await application.ouvrir("#/sejour/HP01/A1");
  const app = page.locator("#app");
  await expect(app).toContainText("Chargement…");
  await page.clock.runFor(31_000);
  await expect(app).toContainText("Serveur injoignable : vérifiez votre connexion.");
  await app.getByRole("button", { name: "Réessayer" }).click();
  await expect(app).toContainText("Chargement…");
  serveur.perturber(`GET ${ROUTE}`, {});
  await page.getByRole("link", { name: "Séjours" }).click();
  await page.locator("#app .qs-carte").click();
  await expect(page.locator("#app .qs-tete")).toContainText("Hôtel Du Port");
});

test("une adresse qui remonterait dans les routes du serveur n’est pas demandée", async ({
  page,
  serveur,
  application,
}) => {
  await application.ouvrir("#/favoris");
  for (const adresse of ["#/etablissement/%2E%2E", "#/ville/..", "#/sejour/HP01/%2e%2E"]) {
    await page.evaluate((valeur) => {
      location.hash = valeur;
    }, adresse);
    await expect(page).toHaveURL(/#\/accueil$/);
  }
  expect(serveur.journal.filter(({ route }) => !/^(catalogue|portail)\/[a-z]/.test(route))).toEqual([]);
});

test("l’accueil redemande de moins en moins à un serveur qui refuse, et rien quand personne ne regarde", async ({
  page,
  serveur,
  application,
}) => {
  await figerHeure(page);
  const routes = ["portail/accueil", "catalogue/filtres", "catalogue/etablissements"];
  for (const route of routes) serveur.perturber(`GET ${route}`, { reponse: { http: 503, success: false } });
  await application.ouvrir("#/accueil");
  const attendre = async (secondes: number) => {
    const avant = serveur.journal.filter(({ route }) => route === "portail/accueil").length;
    for (let seconde = 0; seconde < secondes; seconde++) {
      await page.clock.runFor(1000);
      await page.waitForTimeout(10);
    }
    return serveur.journal.filter(({ route }) => route === "portail/accueil").length - avant;
  };
  expect(await attendre(40)).toBeGreaterThan(1);
  expect(await attendre(120)).toBeLessThan(4);
  await expect(page.locator(".qc-accueil-info")).toHaveCount(0);
  await changerVisibilite(page, "hidden");
  expect(await attendre(120)).toBe(0);
  await changerVisibilite(page, "visible");
  for (const route of routes) serveur.perturber(`GET ${route}`, {});
  await attendre(65);
  await expect(page.locator("#app section section").first()).toBeVisible();
});

const SEJOUR = "#/sejour/HTL-03/K26-7QXB-M000001043";
const FICHE = "catalogue/etablissements/{code}";
const CARTE = "clients/moi/restaurant/{code}/carte";

const INJOIGNABLE = "Serveur injoignable";

for (const { adresse, route, revenu, dit = INJOIGNABLE } of [
  { adresse: SEJOUR, route: ROUTE, revenu: "#qs-complet .lignes" },
  { adresse: "#/reserver/HTL-01", route: FICHE, revenu: ".qr-corps form" },
  { adresse: "#/etablissement/HTL-01", route: FICHE, revenu: ".qp-ftete" },
  { adresse: "#/chat/HTL-01", route: FICHE, revenu: ".qk-fab" },
  {
    adresse: "#/e/client/restaurant",
    route: CARTE,
    revenu: "#client-restaurant-carte",
    dit: "Carte indisponible.",
  },
  {
    adresse: "#/favoris",
    route: "clients/moi/favoris",
    revenu: ".qp-hotel >> nth=1",
    dit: "Favoris indisponibles.",
  },
]) {
  test(`${adresse} : une panne d’un instant n’est pas une absence, et se répare d’un geste ou seule`, async ({
    page,
    serveur,
    application,
  }) => {
    await page.addInitScript(() => localStorage.setItem("quorvel-client-resto-etab", "HTL-07"));
    await figerHeure(page);
    await application.connecter();
    const app = page.locator("#app");
    for (const parGeste of [true, false]) {
      // Two failures are needed here: the application reads the favourites at its start, then again for their screen.
      const fois = adresse === "#/favoris" ? 2 : 1;
      serveur.perturber(`GET ${route}`, { reponse: { http: 500, success: false }, fois });
      await application.ouvrir(`?${parGeste}${adresse}`);
      await expect(app.getByRole("alert")).toContainText(dit);
      if (parGeste) await app.getByRole("button", { name: "Réessayer" }).click();
      await expect(async () => {
        await page.clock.runFor(parGeste ? 100 : 1000);
        await expect(page.locator(revenu)).toBeVisible({ timeout: 100 });
      }).toPass();
    }
  });
}

for (const { adresse, route, revenu, connecte } of [
  { adresse: "#/accueil", route: "catalogue/filtres", revenu: "text=Explorez la Côte d’Ivoire" },
  { adresse: "#/accueil", route: "catalogue/etablissements", revenu: "text=Les mieux notés" },
  { adresse: "#/catalogue", route: "catalogue/filtres", revenu: ".qc-ville >> nth=11" },
  { adresse: "#/catalogue", route: "catalogue/types", revenu: "#qc-types >> text=Auberge" },
  {
    adresse: "#/e/client/reclamation",
    route: "clients/moi/reservations",
    revenu: "text=Réclamer pour Résidence Les Balcons",
    connecte: true,
  },
  {
    adresse: "#/accueil",
    route: "clients/moi/fichiers/{nature}",
    revenu: ".qc-avatar.avec-photo",
    connecte: true,
  },
]) {
  test(`${adresse} : ce que ${route} n’a pas donné vient de lui-même`, async ({
    page,
    serveur,
    application,
  }) => {
    serveur.monde.portail.publie = false;
    for (const { images } of serveur.monde.profils.values()) images.set("photo", Buffer.from("photo"));
    serveur.perturber(`GET ${route}`, { reponse: { http: 500, success: false } });
    const [debut = ""] = route.split("{");
    const perdues = () => serveur.journal.filter((demande) => demande.route.startsWith(debut)).length;
    await figerHeure(page);
    if (connecte) await application.connecter();
    await application.ouvrir(adresse);
    await expect(async () => {
      await page.clock.runFor(100);
      expect(perdues()).toBeGreaterThan(0);
    }).toPass();
    await expect(page.locator(revenu)).toHaveCount(0);
    serveur.perturber(`GET ${route}`, {});
    await expect(async () => {
      await page.clock.runFor(1000);
      await expect(page.locator(revenu)).toBeAttached({ timeout: 100 });
    }).toPass();
  });
}
