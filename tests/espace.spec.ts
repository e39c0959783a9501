import type {} from "../src/donnees/demo-donnees/publie.ts";
import type {} from "../src/espaces/client/demo-client/publie.ts";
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

test("un moteur qui ne vient pas laisse une issue, et se redemande", async ({ page, application }) => {
  let essais = 0;
  await page.route("**/demo.js?v=*", (requete) =>
    ++essais === 1 ? requete.abort() : requete.fulfill({ contentType: "text/javascript", body: MOTEUR }),
  );
  await application.connecter();
  await application.ouvrir("#/e/client");
  await expect(page.getByRole("link", { name: "Revenir à l’accueil" })).toBeVisible();
  await page.getByRole("button", { name: "Réessayer" }).click();
  await expect(page.locator("#app")).toHaveText("Moteur");
});

test("un moteur tardif ne prend pas la place de l’écran où l’on est allé", async ({ page, application }) => {
  await page.route("**/demo.js?v=*", async (requete) => {
    await new Promise((fait) => setTimeout(fait, 600));
    await requete.fulfill({ contentType: "text/javascript", body: MOTEUR });
  });
  await application.connecter();
  await application.ouvrir("#/e/client");
  await expect(page.getByText("Chargement de votre espace…")).toBeVisible();
  const recu = page.waitForResponse("**/demo.js?v=*");
  await page.getByRole("link", { name: "Favoris", exact: true }).click();
  await recu;
  await page.waitForTimeout(200);
  await expect(page.getByRole("heading", { name: "2 établissements favoris" })).toBeVisible();
  await page.getByRole("link", { name: "Mon espace" }).last().click();
  await expect(page.locator("#app")).toHaveText("Moteur");
});
