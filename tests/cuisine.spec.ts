import { expect, test } from "./outils/demonstration.ts";

test.use({ heure: "2026-10-15T13:00:00" });

test("les ventes se lisent entre deux dates, gardées d’une visite à l’autre", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/cuisine/ventes", "cuisinier");
  const chiffres = page.locator("#cui-ventes-resume .tb-kpi-valeur");
  const erreur = page.locator("#cui-ventes-dates-erreur");
  const debut = page.getByLabel("Date de début");
  await expect(chiffres).toHaveText(["17", "58 500", "30 500", "1"]);
  await debut.fill("2026-10-09");
  await expect(chiffres).toHaveText(["180", "586 000", "301 900", "7"]);
  await expect(page.locator(".cui-ligne").first()).toContainText("Jus d’orange49 vendus");

  await page.getByLabel("Date de fin").fill("2026-10-08");
  await expect(erreur).toHaveText("La date de début doit précéder ou égaler la date de fin.");
  await expect(debut).toHaveAccessibleDescription(/doit précéder/);
  await expect(chiffres.first()).toHaveText("180");

  await demonstration.ouvrir("#/e/cuisine", "cuisinier");
  await demonstration.ouvrir("#/e/cuisine/ventes", "cuisinier");
  await expect(chiffres.first()).toHaveText("180");
  await expect(debut).toHaveValue("2026-10-09");

  const recherche = page.getByLabel("Recherche rapide");
  await recherche.fill(" zz");
  await expect(page.locator(".compteur")).toHaveText("0 article trouvé");
  await expect(page.locator("#cui-ventes-liste-vide")).toContainText("Aucun élément ne correspond à « zz ».");
  await recherche.fill("");
  await expect(page.locator(".cui-ligne")).toHaveCount(7);
});

test("le journal recule d’un jour, jusqu’au premier", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/e/cuisine/journal", "cuisinier");
  const chiffres = page.locator("#cui-journal-resume .tb-kpi-valeur");
  const precedent = page.getByRole("button", { name: "Jour précédent" });
  await expect(page.getByRole("button", { name: "Jour suivant" })).toBeDisabled();
  await precedent.click();
  await expect(page.locator("#cui-journal-titre")).toHaveText("Journal du mercredi 14 octobre 2026");
  await expect(chiffres).toHaveText(["41", "25", "20", "42 200", "36", "Équilibré"]);

  const jour = page.getByLabel("Jour", { exact: true });
  await jour.fill("2025-10-16");
  await expect(chiffres.first()).toHaveText("56");
  await expect(precedent).toBeDisabled();
  await jour.fill("2025-10-15");
  await expect(page.locator("#cui-journal-date-erreur")).toHaveText(
    "Choisissez un jour entre le 2025-10-16 et aujourd’hui.",
  );
  await expect(chiffres.first()).toHaveText("56");

  await page.locator("#cui-journal-tableau tbody tr").first().press("Enter");
  await expect(page.locator("#dialogue")).toContainText(
    "Prix de vente / coût de revient6 500 FCFA / 3 200 FCFA",
  );
});

test("un repas commandé à table se prépare, se compte et occupe sa table", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/client/restaurant", "client");
  const fenetre = page.locator("#dialogue [aria-modal]");
  await page.getByRole("button", { name: /^Plats/ }).click();
  await page.clock.runFor(200);
  await fenetre.getByRole("button", { name: "Ajouter Omelette au panier" }).click();
  await fenetre.getByRole("button", { name: "Ajouter un Omelette" }).click();
  await fenetre.getByRole("button", { name: "Valider mes choix" }).click();
  await page.getByRole("radio", { name: "Sur place" }).click();
  await page.getByRole("textbox", { name: "Numéro de table" }).fill("3");
  await page.locator("#client-restaurant-commander").click();
  await fenetre.getByRole("button", { name: "Confirmer la commande" }).click();

  await demonstration.ouvrir("#/e/cuisine", "cuisinier");
  await expect(page.locator(".cui-bon")).toHaveText([
    "Table 4 · DEMO-C-301En attenteMontant total 16 000 FCFA",
    "Table 7 · DEMO-C-302En préparationMontant total 7 000 FCFA",
    "Chambre 104 · DEMO-C-303PrêteMontant total 3 000 FCFA",
    "Table 3 · DEMO-C-304En attenteMontant total 4 000 FCFA",
  ]);
  await page.locator("#cui-plan-tables-bouton").click();
  await expect(page.locator("#cui-plan-legende")).toHaveText("3 occupées5 libres");
  await expect(page.locator('.cui-table[data-table="3"]')).toContainText(
    "DEMO-C-304 · En attente · 4 000 FCFA",
  );

  await demonstration.ouvrir("#/e/cuisine/commandes", "cuisinier");
  await expect(page.locator("#cui-commandes-resume .tb-kpi-valeur")).toHaveText([
    "9",
    "62 500",
    "41 500",
    "4",
  ]);
  await expect(page.locator(".cui-ligne").first()).toContainText("DEMO-C-304");
  await page.getByLabel("Lieu de livraison").selectOption("Directe");
  await expect(page.locator(".cui-ligne .carte-titre")).toHaveText(["DEMO-C-300", "DEMO-C-297"]);
});

test("chaque étape d’une commande se confirme, et reste au cuisinier", async ({ page, demonstration }) => {
  const fenetre = page.locator("#dialogue");
  const bouton = (nom: string) => fenetre.getByRole("button", { name: nom });
  await demonstration.ouvrir("#/e/cuisine", "cuisinier");
  const bons = page.locator(".cui-bon");
  await bons.last().click();
  await expect(bouton("Servi")).toBeEnabled();
  await expect(bouton("Signaler une rupture")).toHaveCount(0);
  await bouton("Fermer").last().click();
  await bons.first().click();
  await expect(fenetre.getByRole("table")).toContainText("Poulet braisé26 500 FCFA13 000 FCFA");
  await bouton("Préparer").click();
  await bouton("Confirmer").click();
  await expect(fenetre).toContainText("en attente du raccordement");

  // Typed with ordinary spaces, a price finds its dish.
  await demonstration.ouvrir("#/e/cuisine/recettes", "cuisinier");
  await page.getByLabel("Recherche rapide").fill("6 500");
  await expect(page.locator(".cui-ligne").first()).toContainText("Poulet braisé");

  await demonstration.ouvrir("#/e/cuisine/kds", "gerant");
  await bons.first().click();
  await expect(bouton("Préparer")).toBeDisabled();
  await expect(bouton("Signaler une rupture")).toBeDisabled();
});

test("un bon sans commande se prépare quand même, et des données incohérentes laissent la page simple", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/apropos", "cuisinier");
  await page.evaluate(() => {
    const kds = window.QUORVEL_DEMO?.espaces.find(({ id }) => id === "cuisine")?.modules[0];
    if (kds && "commandes" in kds) {
      kds.commandes.push({ ref: "Table 9 · DEMO-C-999", plats: ["Attiéké ×1"], etat: "SERVIE" });
    }
    const chambre = window.QUORVEL_RECEPTION?.chambres.find(({ numero }) => numero === "211");
    if (chambre) chambre.etat = "entretien";
  });
  await demonstration.ouvrir("#/e/cuisine", "cuisinier");
  await page.locator(".cui-bon").last().click();
  const fenetre = page.locator("#dialogue");
  await expect(fenetre.getByRole("table")).toContainText("Attiéké ×1Montant totalNon disponible");
  await expect(fenetre).toContainText("HeureNon renseignée");

  const journal = page.waitForEvent("console");
  await demonstration.ouvrir("#/e/cuisine/recettes", "cuisinier");
  expect((await journal).text()).toBe(
    "Écran du cuisinier non affiché (recettes) : chambre de livraison non occupée : DEMO-C-296",
  );
  await expect(page.locator(".carte")).toHaveCount(7);
});
