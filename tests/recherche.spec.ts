import type { Page } from "@playwright/test";
import { expect, figerHeure, retenir, test } from "./outils/application.ts";

const ROUTE = "GET catalogue/etablissements";
const cartes = (page: Page) => page.locator("#qc-liste-etablissements > *");
const titre = (page: Page) => page.locator(".qc-resultats-titre");
const lancer = (page: Page) => page.locator("#qc-rechercher").click();

test.beforeEach(({ application }) => application.sansPortail());

test("la recherche invite, se retire quand un critère change, et ne part que lancée", async ({
  page,
  serveur,
  application,
}) => {
  await figerHeure(page);
  await application.ouvrir("#/catalogue");
  const zone = page.locator("#qc-resultats");
  const demandes = () => serveur.journal.filter(({ route }) => /etablissements\?page/.test(route));
  await page.clock.runFor(10);
  await expect(zone).toContainText("Commencez votre recherche");
  await expect(zone.locator(".qc-ville")).toHaveCount(12);

  await page.locator("#qc-destination").fill("  Cocod ");
  await page.clock.runFor(200);
  await expect(zone).toContainText("Commencez votre recherche");
  await page.clock.runFor(60);
  await expect(zone).toContainText("Terminez votre recherche");
  await page.locator("#qc-destination").press("Enter");
  await page.clock.runFor(10);
  await expect(titre(page)).toHaveText("9 établissements · Cocod");

  await page.getByRole("radio", { name: "Villa d’hôtes" }).click();
  await page.clock.runFor(300);
  await expect(cartes(page)).toHaveCount(9);
  await page.locator("#qc-destination").fill("");
  await lancer(page);
  await page.clock.runFor(10);
  await expect(titre(page)).toHaveText("6 établissements");
  const annonce = page.locator("#app .qc-lu");
  await expect(annonce).toHaveText("6 établissements");
  await expect(page.locator(".qc-resultats-criteres")).toContainText("Villa d’hôtes · Choisir des dates");

  await page.getByRole("radio", { name: "Tous" }).click();
  await lancer(page);
  await page.clock.runFor(10);
  await expect(zone).toContainText("Commencez votre recherche");
  await expect(annonce).toBeEmpty();
  expect(demandes().map(({ route }) => route)).toEqual([
    "catalogue/etablissements?page=1&par_page=20&q=Cocod&tri=note",
    "catalogue/etablissements?page=1&par_page=20&tri=note&type=VILLA",
  ]);
});

test("les dates restent dans l’ordre, sans toucher à un départ vide", async ({ page, application }) => {
  await figerHeure(page);
  await application.ouvrir("#/catalogue");
  const arrivee = page.locator("#qc-arrivee");
  const depart = page.locator("#qc-depart");
  await arrivee.fill("2026-12-10");
  await expect(depart).toHaveValue("");
  await expect(depart).toHaveAttribute("min", "2026-12-11");
  await depart.fill("2026-12-12");
  await arrivee.fill("2026-12-31");
  await expect(depart).toHaveValue("2027-01-01");

  await depart.fill("2026-12-31");
  await page.locator("#qc-destination").fill("Cocody");
  await lancer(page);
  await page.clock.runFor(300);
  await expect(page.getByRole("dialog", { name: "Dates" })).toContainText(
    "La date de départ doit suivre la date d’arrivée.",
  );
  await page.getByRole("button", { name: "Compris" }).click();
  await expect(page.locator("#qc-resultats")).toContainText("Terminez votre recherche");

  await depart.fill("2027-01-02");
  await page.getByRole("radio", { name: "± 2 jours" }).click();
  await lancer(page);
  await page.clock.runFor(10);
  await expect(page.locator(".qc-resultats-criteres")).toHaveText(
    "Tous les types · 31/12 → 02/01 (± 2 j) · 2 adultes · 0 enfant · 1 chambre",
  );
});

test("les dates choisies restent d’un onglet à l’autre et suivent la destination touchée", async ({
  page,
  application,
}) => {
  await figerHeure(page);
  await application.ouvrir("#/catalogue");
  await page.locator("#qc-arrivee").fill("2026-12-10");
  await page.locator("#qc-depart").fill("2026-12-12");
  await page.getByRole("tab", { name: "Autour de moi" }).click();
  await page.getByRole("tab", { name: "Recherche" }).click();
  await page.clock.runFor(10);
  await page.locator("#qc-resultats .qc-ville").first().click();
  await page.clock.runFor(10);
  await expect(page.locator(".qc-resultats-criteres")).toContainText("10/12 → 12/12");
  await expect(page.locator("#qc-depart")).toHaveValue("2026-12-12");
});

test("une destination de l’accueil se lance seule ; les critères reviennent au prochain démarrage", async ({
  page,
  application,
}) => {
  await page.addInitScript(() => {
    if (localStorage.length) return;
    const dates = { arrivee: "demain", depart: "2020-01-05" };
    const recherche = { onglet: "proche", adultes: 3, ...dates, noteMin: "4", destination: ["x"] };
    localStorage.setItem("quorvel-client-recherche", JSON.stringify(recherche));
  });
  await application.ouvrir("#/catalogue?ville=Grand%20Bassam");
  await expect(titre(page)).toHaveText("4 établissements · Grand Bassam");
  await expect(titre(page)).toBeInViewport();
  await expect(page).toHaveURL(/#\/catalogue$/);
  await expect(page.locator("#qc-destination")).toHaveValue("Grand Bassam");
  await expect(page.locator("#qc-depart")).toHaveValue("");
  await page.locator("#qc-onglet-proche").click();
  await expect(page.locator("#qc-resultats")).toBeEmpty();

  await page.reload();
  await page.evaluate(() => document.getElementById("demarrage")?.click());
  await expect(page.getByRole("tab", { name: "Recherche" })).toHaveAttribute("aria-selected", "true");
  await expect(page.locator("#qc-clients")).toHaveText("3 adultes · 0 enfant · 1 chambre");
  await expect(page.getByRole("radio", { name: "Toutes notes" })).toBeChecked();
  await expect(page.locator("#qc-resultats")).toContainText("Terminez votre recherche");
});

test("une réponse en retard ne se mêle pas à la recherche suivante", async ({
  page,
  serveur,
  application,
}) => {
  await application.ouvrir("#/catalogue");
  const chercher = async (destination: string) => {
    await page.locator("#qc-destination").fill(destination);
    await lancer(page);
  };
  const partis = (nombre: number) =>
    expect.poll(() => serveur.journal.filter(({ route }) => route.includes("?page=")).length).toBe(nombre);
  const trouverCocody = retenir(page, serveur, ROUTE);
  await chercher("Cocody");
  await partis(1);
  await chercher("Marcory");
  await expect(titre(page)).toHaveText("3 établissements · Marcory");
  await trouverCocody();
  await expect(cartes(page)).toHaveCount(3);

  // The traveller asks for the next page, then types another destination. The cards that arrive late aren't shown.
  await page.getByRole("radio", { name: "3+ ★" }).click();
  await chercher("");
  await expect(cartes(page)).toHaveCount(20);
  const continuer = retenir(page, serveur, ROUTE);
  const suite = page.getByRole("button", { name: "Afficher plus d’établissements" });
  await suite.click();
  await expect(suite).toBeDisabled();
  await page.locator("#qc-destination").fill("Bou");
  const invite = page.locator("#qc-resultats", { hasText: "Terminez votre recherche" });
  await expect(invite).toBeVisible();
  await continuer();
  await expect(invite).toBeVisible();
});

test("les pages s’ajoutent dans l’ordre, et une panne garde celles qu’on lit", async ({
  page,
  serveur,
  application,
}) => {
  const [modele] = serveur.monde.etablissements.values();
  if (!modele) throw new Error("Aucun établissement semé.");
  serveur.monde.etablissements.clear();
  for (let rang = 1; rang <= 45; rang++) {
    const code = `T-${rang}`;
    serveur.monde.etablissements.set(code, {
      ...modele,
      code,
      commune: "COCODY",
      nom: `Hôtel ${rang}`,
      note_publique: 5 - rang / 50,
    });
  }
  await application.ouvrir("#/catalogue?ville=Cocody");
  await expect(titre(page)).toHaveText("45 établissements · Cocody");
  await expect(cartes(page)).toHaveCount(20);
  const suite = page.getByRole("button", { name: "Afficher plus d’établissements" });
  for (const [trouble, message] of [
    [{ reseau: "coupe" } as const, "Serveur injoignable : vérifiez votre connexion."],
    [{ brut: { http: 502, type: "text/html", corps: "<h1>502</h1>" } }, "Réponse illisible du serveur."],
  ] as const) {
    serveur.perturber(ROUTE, trouble);
    await suite.click();
    await expect(page.locator("#qc-resultats")).toContainText(message);
    await expect(cartes(page)).toHaveCount(20);
  }
  await expect(suite).toBeFocused();
  serveur.perturber(ROUTE, {});
  await suite.press("Enter");
  await expect(cartes(page)).toHaveCount(40);
  await expect(page.locator("#qc-resultats")).not.toContainText("Serveur injoignable");
  // The focus goes to the first new card, then to its heart with the Tab key.
  const nouvelle = cartes(page).nth(20);
  await expect(nouvelle.getByRole("link")).toBeFocused();
  await page.keyboard.press("Tab");
  await expect(nouvelle.getByRole("button")).toBeFocused();
  await suite.click();
  await expect(page.locator(".qc-carte-nom")).toHaveText(
    Array.from({ length: 45 }, (_, rang) => `Hôtel ${rang + 1}`),
  );
  await expect(suite).toHaveCount(0);
  await lancer(page);
  await expect(cartes(page)).toHaveCount(20);
  serveur.perturber(ROUTE, { reponse: { http: 403, success: false, message: "Accès retiré." } });
  await suite.click();
  await expect(page.locator("#qc-resultats")).toHaveText("Accès retiré.");

  for (const [trouble, message] of [
    [{ reponse: { http: 400, success: false, message: "Recherche trop longue." } }, "Recherche trop longue."],
    [{ reponse: { http: 400, success: false } }, "Catalogue indisponible."],
    [{ reseau: "coupe" } as const, "Serveur injoignable : vérifiez votre connexion.Réessayer"],
  ] as const) {
    serveur.perturber(ROUTE, trouble);
    await lancer(page);
    await expect(page.locator("#qc-resultats")).toHaveText(message);
  }
});

test("une page demandée pendant un rafraîchissement ne se perd pas", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/catalogue");
  await page.getByRole("radio", { name: "3+ ★" }).click();
  await lancer(page);
  await expect(cartes(page)).toHaveCount(20);
  const repondre = retenir(page, serveur, ROUTE);
  await page.getByRole("button", { name: "Afficher plus d’établissements" }).click();
  await application.rafraichir();
  await repondre();
  await expect(cartes(page)).toHaveCount(40);
});

test("chaque destination proposée se trouve, comme on l’écrit", async ({ serveur }) => {
  const lire = async (route: string) => {
    const reponse = await fetch(`${serveur.racine}api/mobile/index.php/${route}`);
    return (await reponse.json()).data;
  };
  const chercher = (texte: string) => lire(`catalogue/etablissements?q=${encodeURIComponent(texte)}`);
  const { villes } = await lire("catalogue/filtres");
  for (const { valeur, nombre } of villes)
    expect((await chercher(valeur)).total, valeur).toBeGreaterThanOrEqual(nombre);
  const bassam = (await chercher("Grand-Bassam")).total;
  for (const texte of ["grand bassam", "GRAND-BASSAM"]) expect((await chercher(texte)).total).toBe(bassam);
  // Abidjan comes first, with the hotels of all its communes.
  expect(villes[0]).toMatchObject({ nom: "Abidjan", nombre: (await chercher("Abidjan")).total });
  expect((await chercher("côte d'ivoire")).total).toBeGreaterThan(50);
  const { suggestions } = await lire("portail/recherche?q=le%20plateau");
  expect(suggestions[0]).toMatchObject({ element: "ville", nom: "Le Plateau" });
});
