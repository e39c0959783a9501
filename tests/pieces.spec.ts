import type { Page } from "@playwright/test";
import { expect, test } from "./outils/application.ts";

const ESPACE = "Votre espace n’a pas pu être chargé : vérifiez votre connexion.";
const ECRAN = "Cet écran n’a pas pu être chargé : vérifiez votre connexion.";
const APPLICATION = "L’application n’a pas pu être chargée";

/** For each file: an address that needs it, a text shown when it comes, and the message when it is lost for good. */
const CAS = [
  ["config.js", "#/accueil", "Réservez. Profitez. Vivez l’exception.", APPLICATION],
  ["client-app.js", "#/accueil", "Réservez. Profitez. Vivez l’exception.", APPLICATION],
  ["demo-donnees.js", "#/e/client", "Bonjour, Aya Kouassi", ESPACE],
  ["composants.js", "#/e/client", "Bonjour, Aya Kouassi", ESPACE],
  ["demo-client.js", "#/e/client/reservations", "Résidence", ESPACE],
  ["tableau-client.js", "#/e/client", "Bonjour, Aya Kouassi", ESPACE],
  ["fidelite-client.js", "#/e/client/fidelite", "F", ESPACE],
  ["restaurant-client.js", "#/e/client/restaurant", "Dans quel établissement commandez-vous ?", ESPACE],
  ["profil-client.js", "#/e/client/profil", "Aya Kouassi", ESPACE],
  ["demo.js", "#/e/client", "Bonjour, Aya Kouassi", ESPACE],
  ["sejours.js", "#/sejours", "Historique", ECRAN],
  ["chat-client.js", "#/chat/HTL-01", "Aucun échange pour le moment", ECRAN],
  ["portail.js", "#/ville/man", "Man", ECRAN],
] as const;

/** Makes the network lose these files, the first `fois` times that each is asked for. */
async function perdre(page: Page, fichiers: readonly string[], fois: number): Promise<void> {
  const pertes = new Map<string, number>();
  await page.route(/\.(js|css)\?v=/, (requete) => {
    const fichier = new URL(requete.request().url()).pathname.slice(1);
    const perdues = pertes.get(fichier) ?? 0;
    if (!fichiers.includes(fichier) || perdues >= fois) return requete.continue();
    pertes.set(fichier, perdues + 1);
    return requete.abort();
  });
}

for (const [fichier, adresse, venu, manque] of CAS) {
  test(`${fichier} perdu une fois, puis pour de bon`, async ({ page, application }) => {
    await perdre(page, [fichier], 1);
    await application.entrer(adresse);
    await expect(page.locator("#app")).toContainText(venu);
    await page.unrouteAll();
    await perdre(page, [fichier], Number.POSITIVE_INFINITY);
    await page.reload();
    await expect(page.getByRole("alert")).toContainText(manque, { timeout: 15_000 });
    await page.unrouteAll();
    await page.getByRole("button", { name: "Réessayer" }).click();
    await expect(page.locator("#app")).toContainText(venu);
  });
}

test("ce qui s’est perdu ensemble revient ensemble, à sa place", async ({ page, serveur, application }) => {
  const perdus = ["config", "demo-donnees", "ui", "portail", "sejours", "profil-client"].map(
    (nom) => `${nom}.js`,
  );
  await perdre(page, [...perdus, "tokens.css", "components.css", "catalogue.css"], 1);
  await application.entrer("#/accueil");
  await expect(page.locator("#qp-accueil section").first()).toBeVisible();
  // The follow-up of stays, which one of these scripts brings, has started too.
  await expect
    .poll(() => serveur.journal.some(({ route }) => route === "clients/moi/reservations"))
    .toBe(true);
  const feuilles = () =>
    page.evaluate(() =>
      Array.from(document.querySelectorAll<HTMLLinkElement>("link[rel=stylesheet]"), ({ href, sheet }) => {
        const { pathname, searchParams } = new URL(href);
        return `${pathname} ${searchParams.get("relance")} ${searchParams.has("v") && sheet?.cssRules.length !== 0}`;
      }),
    );
  await expect
    .poll(feuilles)
    .toEqual(expect.arrayContaining(["/tokens.css 1 true", "/catalogue.css 1 true"]));
  expect((await feuilles())[0]).toBe("/tokens.css 1 true");
});

test("une réservation va au bout sans ce qui manque, et le dit", async ({ page, serveur, application }) => {
  await perdre(page, ["qr.js", "portail.js", "sejours.js"], Number.POSITIVE_INFINITY);
  await application.entrer("#/reserver/HTL-01?type=Chambre%20simple");
  await page.getByRole("button", { name: "Confirmer la réservation" }).click();
  await expect(page.getByRole("heading", { name: "Demande envoyée" })).toBeVisible();
  await expect(page.locator(".qr-billet")).toContainText("QR code indisponible.");
  expect(serveur.monde.reservations.size).toBeGreaterThan(0);
  await page.getByRole("link", { name: "Suivre ma réservation" }).click();
  await expect(page.getByRole("alert")).toContainText(ECRAN);
});

test("une feuille muette ne garde pas la page blanche", async ({ page, serveur }) => {
  await page.clock.install();
  await page.route(/components\.css/, (requete) => {
    if (requete.request().url().includes("relance")) return requete.continue();
  });
  const veille = page.waitForResponse(/veille\.js/);
  await page.goto(serveur.adresse, { waitUntil: "commit" });
  await (await veille).finished();
  // The script has arrived, but may not have run yet.
  await expect(async () => {
    await page.clock.runFor(31_000);
    await expect(page.locator("link[href*=relance]")).toBeAttached({ timeout: 100 });
  }).toPass();
  await expect(page.locator("#demarrage")).toBeVisible();
});

test("un espace qui ne répond ni oui ni non le dit, puis s’ouvre s’il vient", async ({
  page,
  application,
}) => {
  await page.clock.install();
  let laisserVenir = () => {};
  const silence = new Promise<void>((fait) => {
    laisserVenir = fait;
  });
  await page.route(/demo\.js/, (requete) => silence.then(() => requete.continue()));
  await application.entrer("#/e/client");
  await page.getByText("Chargement de votre espace…").waitFor();
  await page.clock.runFor(30_000);
  await expect(page.getByRole("alert")).toContainText(ESPACE);
  laisserVenir();
  await expect(page.locator("#app")).toContainText("Bonjour, Aya Kouassi");
});

test("la photo part avec la session, même sans le script du profil", async ({ page, application }) => {
  await perdre(page, ["profil-client.js"], Number.POSITIVE_INFINITY);
  await page.addInitScript(() => {
    localStorage.setItem("quorvel-client-jeton", "terminee");
    localStorage.setItem("quorvel-client-photo", "data:image/png;base64,");
  });
  await application.ouvrir("#/accueil");
  await expect.poll(() => page.evaluate(() => localStorage.getItem("quorvel-client-photo"))).toBeNull();
});

for (const [nom, perdus] of [
  ["sans un script", /\.js\?v=/],
  ["sans un script ni une feuille", /\.(js|css)\?v=/],
] as const) {
  test(`la page dit elle-même que rien n’est venu, ${nom}`, async ({ page, serveur }) => {
    await page.route(perdus, (requete) => requete.abort());
    await page.goto(serveur.adresse);
    // End the animation that shows the message after half a minute.
    await page.evaluate(() => {
      for (const animation of document.getElementById("panne")?.getAnimations() ?? []) animation.finish();
    });
    await expect(page.getByText(APPLICATION)).toBeVisible();
    await expect(page.getByText("Données de démonstration")).toBeHidden();
    await page.unrouteAll();
    await page.getByRole("link", { name: "Réessayer" }).click();
    await expect(page.locator("#app h1")).toHaveText("Réservez. Profitez. Vivez l’exception.");
  });
}

test("une application venue tard ne se recharge pas au retour du réseau", async ({ page, application }) => {
  await page.clock.install();
  let laisserVenir = () => {};
  const venue = new Promise<void>((fait) => {
    laisserVenir = fait;
  });
  await page.route(/client-app\.js/, async (requete) => {
    if (!requete.request().url().includes("relance")) return requete.abort();
    await venue;
    await requete.continue();
  });
  await application.ouvrir("#/accueil");
  await page.clock.runFor(35_000);
  await expect(page.getByText(APPLICATION)).toBeVisible();
  laisserVenir();
  await page.locator("#demarrage").click();
  await page.getByRole("link", { name: "Favoris", exact: true }).waitFor();
  await page.evaluate(() => {
    document.title = "la même page";
    dispatchEvent(new Event("online"));
  });
  await page.clock.runFor(1000);
  await expect(page).toHaveTitle("la même page");
});

test("la page d’un point d’accès, venue pour la carte, la dit indisponible, puis la carte revient", async ({
  page,
  application,
}) => {
  const portail = /leaflet\.js/;
  await page.route(portail, (requete) =>
    requete.fulfill({ contentType: "text/html", body: "<!-- Connectez-vous au Wi-Fi -->" }),
  );
  await application.ouvrir("#/catalogue");
  await page.getByRole("tab", { name: "Autour de moi" }).click();
  const cadre = page.locator("#qc-carte");
  await expect(cadre).toHaveText("Carte indisponible.");
  await page.unroute(portail);
  await page.getByRole("button", { name: "Afficher les établissements" }).click();
  await expect(cadre.locator(".carte-epingle").first()).toBeVisible();
  await expect(cadre).not.toContainText("Carte indisponible.");
});
