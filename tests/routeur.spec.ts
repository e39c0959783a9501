import { expect, test } from "./outils/application.ts";

const ACCUEIL = "Réservez. Profitez. Vivez l’exception.";

test("une adresse que personne ne réclame montre l’accueil, sans laisser de trace", async ({
  page,
  application,
}) => {
  await application.ouvrir("#/favoris-inconnus");
  await expect(page.locator("#app h1")).toHaveText(ACCUEIL);
  await expect(page).toHaveURL(/#\/accueil$/);
  for (const adresse of ["#/", "#/sejour/%ZZ/A1", "#/constructor"]) {
    await page.evaluate((valeur) => {
      location.hash = valeur;
    }, adresse);
    await expect(page).toHaveURL(/#\/accueil$/);
    await expect(page.locator("#app h1")).toHaveText(ACCUEIL);
  }
});

test("avec une session, la connexion mène où l’on allait et ne reste pas dans l’historique", async ({
  page,
  application,
}) => {
  await application.connecter();
  await application.ouvrir("#/accueil");
  const aller = (adresse: string) =>
    page.evaluate((valeur) => window.QUORVEL_APP_CLIENT?.outils.aller(valeur), adresse);
  await aller(`#/connexion?retour=${encodeURIComponent("#/favoris")}`);
  await expect(page).toHaveURL(/#\/favoris$/);
  await page.goBack();
  await expect(page).toHaveURL(/#\/accueil$/);
  await aller(`#/inscription?retour=${encodeURIComponent("https://ailleurs.example/")}`);
  await expect(page).toHaveURL(/#\/catalogue$/);
});
