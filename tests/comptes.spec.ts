import type { Page } from "@playwright/test";
import type { Serveur } from "../serveur/index.ts";
import { expect, figerHeure, finirSession, retarder, seConnecter, test } from "./outils/application.ts";
import { choisirImage } from "./outils/photo.ts";

/** These tests share one phone between two accounts, or let an old answer come late. */

const NUMERO = "0505050505";

/** Adds Ali, who signs in on Aya's phone with the same password. */
function semerAli({ monde }: Serveur): void {
  const [aya] = monde.comptes.values();
  if (!aya) throw new Error("Aucun compte semé.");
  monde.comptes.set("ali", { ...aya, id: "ali", nom_complet: "Ali Koné", telephone: NUMERO, favoris: [] });
}

const coeurDe = (page: Page, nom: string) =>
  page.locator("#app").getByRole("button", { name: new RegExp(`${nom} (à|de) mes favoris`) });

async function aller(page: Page, adresse: string): Promise<void> {
  await page.evaluate((valeur) => window.QUORVEL_APP_CLIENT?.outils.aller(valeur), adresse);
}

test("des favoris qui tardent ne reprennent pas un cœur touché depuis", async ({
  page,
  serveur,
  application,
}) => {
  await application.connecter();
  const livrer = await retarder(page, "clients/moi/favoris", 2);
  await application.ouvrir("#/etablissement/HTL-01");
  const coeur = coeurDe(page, "Hôtel du Port");
  await page.getByRole("link", { name: "Mon espace" }).first().waitFor();
  const demandes = () => serveur.journal.filter(({ route }) => route === "clients/moi/favoris").length;
  await aller(page, "#/favoris");
  await expect.poll(demandes).toBe(2);
  await page.goBack();
  await coeur.click();
  await expect(coeur).toHaveAttribute("aria-pressed", "true");
  livrer();
  await expect.poll(demandes).toBeGreaterThan(3);
  await expect(coeur).toHaveAttribute("aria-pressed", "true");
  await aller(page, "#/favoris");
  await expect(page.getByRole("heading", { name: "3 établissements favoris" })).toBeVisible();
});

test("les favoris demandés par l’un ne viennent pas à l’autre", async ({ page, serveur, application }) => {
  semerAli(serveur);
  await application.connecter();
  const livrer = await retarder(page, "clients/moi/favoris", 2);
  await application.ouvrir("#/accueil");
  await page.getByRole("link", { name: "Favoris", exact: true }).click();
  await expect.poll(() => serveur.journal.filter(({ route }) => /favoris$/.test(route)).length).toBe(2);
  await finirSession(page, serveur);
  await aller(page, "#/favoris");
  await seConnecter(page, "bienvenue", NUMERO);
  await expect(page.getByText("Aucun favori pour le moment")).toBeVisible();
  livrer();
  await page.waitForTimeout(300);
  await application.rafraichir();
  await expect(page.getByText("Aucun favori pour le moment")).toBeVisible();
});

test("l’ancienne photo qui tarde ne reprend pas la place de la nouvelle", async ({
  page,
  serveur,
  application,
}) => {
  const [compte] = serveur.monde.comptes.values();
  const images = serveur.monde.profils.get(compte?.id ?? "")?.images;
  images?.set("photo", Buffer.from([0xff, 0xd8, 0xff, 0xe0]));
  await application.connecter();
  const livrer = await retarder(page, "clients/moi/fichiers/photo");
  await application.ouvrir("#/e/client/profil");
  const photos = () =>
    serveur.journal.filter(({ methode, route }) => methode === "GET" && /fichiers\/photo$/.test(route))
      .length;
  await expect.poll(photos).toBe(1);
  await page.getByRole("button", { name: "Changer ma photo de profil" }).click();
  await choisirImage(page, "image/png");
  await expect(page.getByText("Photo de profil enregistrée.")).toBeVisible();
  const gardee = () => page.evaluate(() => window.QUORVEL_PHOTO?.get());
  const nouvelle = await gardee();
  livrer();
  await expect.poll(photos).toBe(2);
  await page.waitForTimeout(200);
  expect(await gardee()).toBe(nouvelle);
});

for (const envoyee of [false, true]) {
  test(`la session du propriétaire, qui s’ouvre tard, laisse se connecter ${envoyee ? "qui a envoyé" : "qui tape"}`, async ({
    page,
    serveur,
    application,
  }) => {
    semerAli(serveur);
    await figerHeure(page);
    await application.connecter();
    serveur.perturber("GET clients/moi", { reponse: { http: 500, success: false } });
    await application.ouvrir("#/e/client");
    await page.getByLabel("Téléphone ou e-mail").fill(NUMERO);
    let livrer = () => {};
    if (envoyee) {
      livrer = await retarder(page, "clients/sessions");
      await seConnecter(page, "bienvenue", NUMERO);
    }
    serveur.perturber("GET clients/moi", {});
    const comptes = () => serveur.journal.filter(({ route }) => route === "clients/moi").length;
    const avant = comptes();
    await expect(async () => {
      await page.clock.runFor(5000);
      expect(comptes()).toBeGreaterThan(avant);
    }).toPass();
    await page.clock.runFor(2000);
    await expect(page).toHaveURL(/#\/connexion/);
    livrer();
    if (!envoyee) await seConnecter(page, "bienvenue", NUMERO);
    await expect(page.getByText("Ali Koné").first()).toBeVisible();
    await expect(page.getByText("Aya Kouassi")).toHaveCount(0);
  });
}
