import { expect, retarder, test } from "./outils/application.ts";

test("sans session, un cœur mène à la connexion et n’ouvre pas l’établissement", async ({
  page,
  application,
}) => {
  await application.ouvrir("#/accueil");
  await page.getByRole("button", { name: "Ajouter Maison du Gouverneur à mes favoris" }).first().click();
  await expect(page).toHaveURL(/#\/connexion\?retour=%23%2Faccueil&motif=favori$/);
});

test("les cœurs touchés coup sur coup restent tous, même si la plus vieille réponse arrive la dernière", async ({
  page,
  serveur,
  application,
}) => {
  const [compte] = serveur.monde.comptes.values();
  if (compte) compte.favoris = [];
  // Without the portal, each establishment appears once on the home page, with one heart.
  await application.sansPortail();
  await application.entrer("#/accueil");
  const envois = () => serveur.journal.filter(({ methode }) => methode === "PUT");
  const coeurs = page.locator("#app .qc-favori");
  const livrer = await retarder(page, "clients/moi/favoris/*");
  await coeurs.nth(0).click();
  await expect(coeurs.nth(0)).toBeDisabled();
  await expect.poll(() => envois().length).toBe(1);
  await coeurs.nth(1).click();
  await expect(coeurs.nth(1)).toHaveAttribute("aria-pressed", "true");
  livrer();
  await expect(coeurs.nth(0)).toHaveAttribute("aria-pressed", "true");
  // The late answer to the first heart must not undo the second one.
  await expect(coeurs.nth(1)).toHaveAttribute("aria-pressed", "true");
  const [un, deux] = envois();
  expect(un?.entetes["idempotency-key"]).toMatch(/^qc-fav-[\da-f]{24}$/);
  expect(un?.entetes["idempotency-key"]).not.toBe(deux?.entetes["idempotency-key"]);
  await page.getByRole("link", { name: "Favoris", exact: true }).click();
  await expect(page.getByRole("heading", { name: "2 établissements favoris" })).toBeVisible();
});

test("un établissement montré deux fois a le même cœur partout", async ({ page, serveur, application }) => {
  serveur.monde.portail.publie = false;
  await application.entrer("#/accueil");
  const coeurs = page.locator("#app").getByRole("button", { name: /Ivoire Belvédère (à|de) mes favoris/ });
  await expect(coeurs).toHaveCount(2);
  for (const [touche, favori] of [true, false].entries()) {
    await coeurs.nth(touche).click();
    for (const coeur of await coeurs.all())
      await expect(coeur).toHaveAttribute("aria-pressed", String(favori));
    await application.rafraichir();
    await expect(coeurs.first()).toHaveAttribute("aria-pressed", String(favori));
  }
});

for (const { nom, trouble, message } of [
  {
    nom: "sans réseau",
    // The request never reaches the server.
    trouble: { reseau: "coupe", reponse: { http: 503, success: false } },
    message: "Serveur injoignable : réessayez.",
  },
  {
    nom: "refusé",
    trouble: { reponse: { http: 404, success: false, message: "" } },
    message: "Action refusée.",
  },
] as const) {
  test(`un cœur ${nom} reste comme il était et le dit`, async ({ page, serveur, application }) => {
    await application.entrer("#/favoris");
    serveur.perturber("DELETE clients/moi/favoris/{code}", trouble);
    const coeur = page.getByRole("button", { name: "Retirer Maison du Gouverneur de mes favoris" });
    await coeur.click();
    const fenetre = page.getByRole("dialog", { name: "Favoris" });
    await expect(fenetre).toContainText(message);
    await fenetre.getByRole("button").click();
    await expect(coeur).toBeEnabled();
    await expect(page.getByRole("heading", { name: "2 établissements favoris" })).toBeVisible();
  });
}

test("un favori retiré dont la réponse se perd l’est partout, sans un mot d’échec", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/favoris");
  serveur.perturber("DELETE clients/moi/favoris/{code}", { reseau: "coupe" });
  await page.getByRole("button", { name: "Retirer Maison du Gouverneur de mes favoris" }).click();
  await expect(page.getByRole("heading", { name: "1 établissement favori" })).toBeVisible();
  await expect(page.getByRole("dialog")).toHaveCount(0);
});

test("un favori ajouté pendant une coupure se montre au retour du réseau, et l’échec annoncé se retire", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/etablissement/HTL-01");
  const coeur = page.getByRole("button", { name: /Hôtel du Port (à|de) mes favoris/ });
  await coeur.waitFor();
  serveur.perturber("PUT clients/moi/favoris/{code}", { reseau: "coupe" });
  serveur.perturber("GET clients/moi/favoris", { reseau: "coupe" });
  await coeur.click();
  const fenetre = page.getByRole("dialog", { name: "Favoris" });
  await expect(fenetre).toContainText("Serveur injoignable : réessayez.");
  serveur.perturber("GET clients/moi/favoris", {});
  await page.evaluate(() => dispatchEvent(new Event("online")));
  await expect(fenetre).toHaveCount(0);
  await expect(coeur).toHaveAttribute("aria-pressed", "true");
});

test("un cœur touché après la fin de la session mène ensuite à la connexion", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/etablissement/HTL-01");
  const coeur = page.getByRole("button", { name: "Ajouter Hôtel du Port à mes favoris" });
  await coeur.waitFor();
  // Without this, the follow-up of stays would read the server first, and notice that the session has ended.
  for (const route of ["codes", "reservations", "restaurant/commandes"]) {
    serveur.perturber(`GET clients/moi/${route}`, { reponse: { http: 200, success: true, data: {} } });
  }
  serveur.monde.jetons.clear();
  const compte = page.waitForResponse(/clients\/moi$/);
  await coeur.click();
  await page.getByRole("dialog", { name: "Favoris" }).getByRole("button").click();
  await compte;
  await coeur.click();
  await expect(page).toHaveURL(/#\/connexion\?retour=%23%2Fetablissement%2FHTL-01&motif=favori$/);
});

test("des favoris refusés ne passent pas pour une liste vide", async ({ page, serveur, application }) => {
  serveur.perturber("GET clients/moi/favoris", { reponse: { http: 404, success: false } });
  await application.entrer("#/favoris");
  await expect(page.locator("#app").getByRole("alert")).toHaveText("Favoris indisponibles.");
  await expect(page.getByText("0 établissement favori")).toHaveCount(0);
});
