import type {} from "../src/donnees/demo-donnees/publie.ts";
import type {} from "../src/espaces/client/demo-client/publie.ts";
import type {} from "../src/systeme/demo/cadre/retour.ts";
import { expect, figerHeure, test } from "./outils/application.ts";

const MOTEUR =
  "document.getElementById('app').textContent = 'Moteur'; window.lancements = (window.lancements || 0) + 1;" +
  "window.quorvelRetour = () => 'racine';";

test("l’espace personnel reçoit le compte et les favoris, et le moteur une seule fois", async ({
  page,
  serveur,
  application,
}) => {
  const [compte] = serveur.monde.comptes.values();
  if (compte) {
    Object.assign(compte, {
      telephone: null,
      statut: "FERME",
      favoris: ["HTL-03", "HTL-01", "HTL-02", "HTL-06"],
    });
  }
  await page.route("**/demo.js?v=*", (requete) =>
    requete.fulfill({ contentType: "text/javascript", body: MOTEUR }),
  );
  await application.connecter();
  await figerHeure(page);
  await application.ouvrir("#/accueil");
  await page.getByRole("link", { name: "Mon espace" }).first().waitFor();
  await page.getByRole("link", { name: "Mon espace" }).first().click();
  await expect(page.locator("#app")).toHaveText("Moteur");
  await expect(page.locator("html")).not.toHaveAttribute("data-ecran");

  const [client, champs] = await page.evaluate(() => {
    const profil = window.QUORVEL_DEMO?.espaces[0]?.modules.find(({ id }) => id === "profil");
    return [
      window.QUORVEL_CLIENT,
      profil && "champs" in profil ? profil.champs?.map(({ valeur }) => valeur) : null,
    ];
  });
  expect(champs).toEqual(["Aya Kouassi", "", "aya.kouassi@exemple.ci"]);
  expect(client).toMatchObject({
    dateReference: "2026-12-01",
    profil: {
      identifiant: "A1C9E5F0",
      inscription: "2025-03-14",
      statutCompte: "Compte fermé",
      sourceNom: { champ: "Nom complet" },
    },
    favoris: ["HTL-03", "HTL-01", "HTL-02", "HTL-06"],
    typesChambre: {},
    reservations: [],
    fidelite: { noteUtilisation: "" },
  });
  expect(client?.hotels.map(({ illustration }) => illustration?.at(-5))).toEqual(["1", "2", "3", "1"]);

  await page.evaluate(() => {
    location.hash = "#/accueil";
  });
  await page.locator("#app h1").waitFor();
  await page.getByRole("link", { name: "Mon espace" }).first().click();
  await expect(page.locator("html")).not.toHaveAttribute("data-ecran");
  expect(await page.evaluate(() => "lancements" in window && window.lancements)).toBe(1);
});

test("un moteur qui ne vient pas, ou s’arrête, laisse une issue et se redemande", async ({
  page,
  application,
}) => {
  await page.route("**/demo.js?v=*", (requete) => {
    const [, essai] = /&essai=(\d)/.exec(requete.request().url()) ?? [];
    if (!essai) return requete.abort();
    return requete.fulfill({ contentType: "text/javascript", body: essai === "1" ? "/* arrêté */" : MOTEUR });
  });
  await application.entrer("#/e/client");
  const reessayer = page.getByRole("button", { name: "Réessayer" });
  await reessayer.click();
  await expect(page.getByRole("link", { name: "Revenir à l’accueil" })).toBeVisible();
  await reessayer.click();
  await expect(page.locator("#app")).toHaveText("Moteur");
});

test("un moteur tardif ne prend pas la place de l’écran où l’on est allé", async ({ page, application }) => {
  let livrer = () => {};
  const livraison = new Promise<void>((fait) => {
    livrer = fait;
  });
  await page.route("**/demo.js?v=*", async (requete) => {
    await livraison;
    await requete.fulfill({ contentType: "text/javascript", body: MOTEUR });
  });
  await application.entrer("#/e/client");
  await expect(page.getByText("Chargement de votre espace…")).toBeVisible();
  const recu = page.waitForResponse("**/demo.js?v=*");
  await page.getByRole("link", { name: "Favoris", exact: true }).click();
  livrer();
  await recu;
  await page.waitForTimeout(200);
  await expect(page.getByRole("heading", { name: "2 établissements favoris" })).toBeVisible();
  await page.getByRole("link", { name: "Mon espace" }).last().click();
  await expect(page.locator("#app")).toHaveText("Moteur");
});

test("le voyageur trouve son propre espace, et en sort même sans serveur", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/e/reception");
  await expect(page.locator("#app")).toContainText("Bonjour, Aya Kouassi");
  // The workspaces' style sheets, `disabled` until then, are now on.
  await expect(page.locator("link[disabled]")).toHaveCount(0);
  // The staff's figures haven't been worked out: the traveller doesn't need them.
  const aFaire = (nom: string) => Boolean(Object.getOwnPropertyDescriptor(window, nom)?.get);
  expect(await page.evaluate(aFaire, "QUORVEL_TECHNICIEN")).toBe(true);
  expect(await page.evaluate(() => [location.hash, window.quorvelRetour?.()])).toEqual([
    "#/e/client",
    "racine",
  ]);
  // An unknown page of "Mon espace" leads to its home page.
  await page.evaluate(() => {
    location.hash = "#/e/client/ancienne";
  });
  await expect(page).toHaveURL(/#\/e\/client$/);
  serveur.perturber("DELETE clients/sessions/courante", { reseau: "coupe" });
  await page.locator("#menu").click();
  const recherche = page.locator("#tiroir").getByRole("link", { name: "Rechercher une chambre" });
  await expect(recherche).toHaveAttribute("href", "#/catalogue");
  await page.getByRole("button", { name: "Se déconnecter" }).click();
  await page.waitForFunction(
    () => location.hash === "#/accueil" && localStorage.getItem("quorvel-client-jeton") === null,
  );
});

test("une fenêtre de l’espace ne reste pas sur la page publique où elle mène", async ({
  page,
  application,
}) => {
  await application.entrer("#/e/client");
  await page.locator(".tb-favori").first().click();
  await page.locator("#dialogue").getByRole("link", { name: "Réserver dans cet établissement" }).click();
  await expect(page.locator("html")).toHaveAttribute("data-ecran");
  await expect(page.locator("#dialogue")).toBeHidden();
  await expect(page.locator("body")).not.toHaveClass(/bloque/);
});
