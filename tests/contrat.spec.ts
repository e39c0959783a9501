import { EXEMPLES } from "../serveur/contrat.ts";
import { ROUTES } from "../serveur/routes/index.ts";
import { expect, seConnecter, test } from "./outils/application.ts";

test("un serveur qui ne connaît que les exemples du contrat suffit pour réserver", async ({
  page,
  serveur,
  application,
}) => {
  for (const { nom } of ROUTES) {
    const data = EXEMPLES[nom];
    const reponse = data ? { http: 200, success: true, data } : { http: 404, success: false };
    serveur.perturber(nom, { reponse });
  }
  await application.ouvrir("#/accueil");
  await page.getByRole("link", { name: "Hôtel du Port" }).first().click();
  await page.getByRole("link", { name: "Réserver" }).first().click();
  await seConnecter(page);
  await page.getByRole("button", { name: "Confirmer la réservation" }).click();
  await page.getByRole("link", { name: "Suivre ma réservation" }).click();
  await expect(page.getByRole("heading", { name: "Hôtel du Port" })).toBeVisible();
  await page.getByRole("link", { name: "Séjours", exact: true }).click();
  await expect(page.getByRole("link", { name: "Hôtel du Port" })).toContainText("50 000 FCFA");
});
