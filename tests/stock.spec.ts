import { expect, test } from "./outils/demonstration.ts";

test.use({ heure: "2026-10-15T13:00:00" });

test("le gestionnaire demande du sucre, en reçoit une partie puis le reste", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/stock/tableau", "gestionnaire");
  const fenetre = page.locator("#dialogue");
  const alertes = page.locator("#stock-alertes .cui-ligne");
  const demandes = page.locator("#stock-demandes .cui-ligne");
  const retour = page.locator("#stock-retour");
  const choisir = async (nom: string) => fenetre.getByRole("button", { name: nom }).click();
  const recevoir = async (quantite: string) => {
    await demandes.first().click();
    await choisir("Enregistrer une réception");
    await expect(fenetre.getByRole("spinbutton")).toBeFocused();
    await fenetre.getByRole("spinbutton").fill(quantite);
    await choisir("Confirmer");
  };
  await expect(alertes.locator(".carte-titre")).toHaveText([
    "Sucre 1 kg",
    "Huile 5 L",
    "Eau minérale 1,5 L",
    "Lait 1 L",
    "Savon liquide 5 L",
  ]);
  await alertes.first().click();
  await choisir("Demander un ravitaillement");
  await expect(fenetre).toContainText("« Sucre 1 kg » (20 paquets)");
  await fenetre.getByRole("button", { name: "Confirmer" }).dblclick();
  await expect(retour).toBeInViewport();
  await expect(retour).toContainText("Demande DEMO-T-0046 créée pour « Sucre 1 kg » (en attente).");
  await expect(alertes.first()).toContainText("Demande DEMO-T-0046 en attente");
  await expect(demandes).toHaveCount(3);

  await demandes.first().click();
  await choisir("Passer en cours");
  await choisir("Confirmer");
  await recevoir("3");
  await expect(retour).toHaveText(
    "Réception de 3 paquets enregistrée pour DEMO-T-0046 (mouvement MVT-DEMO-009) : reliquat 17 paquets à recevoir. Modification locale de démonstration.",
  );
  await recevoir("18");
  await expect(fenetre).toContainText(
    "Quantité reçue : nombre entier de 1 à 17 (reliquat). Aucune modification.",
  );
  await choisir("Compris");
  await expect(retour).toHaveCount(0);
  await recevoir("17");
  await expect(retour).toContainText("demande reçue en totalité.");
  await expect(alertes).toHaveCount(4);
  await expect(page.locator("#stock-articles")).toContainText("Stock : 20 paquets");

  await demonstration.ouvrir("#/e/stock/transferts", "gestionnaire");
  await expect(page.locator(".carte").first()).toContainText("Demande DEMO-T-0046Reçue");
});

test("une opération qui échoue le dit", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/e/stock/tableau", "gestionnaire");
  const fenetre = page.locator("#dialogue");
  await page.locator("#stock-alertes .cui-ligne").first().click();
  await fenetre.getByRole("button", { name: "Demander un ravitaillement" }).click();
  await page.evaluate(() =>
    window.QUORVEL_STOCK?.mouvements.splice(0, 1, ...window.QUORVEL_STOCK.mouvements),
  );
  await fenetre.getByRole("button", { name: "Confirmer" }).click();
  await expect(fenetre).toContainText("Action impossible");
  await expect(page.locator("#app")).toContainText("Tableau de bord stock");
});

test("le gérant demande et suit, sans rien traiter", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/e/stock/tableau", "gerant");
  const fenetre = page.locator("#dialogue");
  await page.locator("#stock-alertes .cui-ligne").first().click();
  await expect(fenetre.getByRole("button", { name: "Demander un ravitaillement" })).toBeDisabled();
  await fenetre.getByRole("button", { name: "Fermer", exact: true }).click();

  await demonstration.ouvrir("#/e/gerant", "gerant");
  await page.locator("#menu").click();
  await page.getByRole("button", { name: "Demandes de ravitaillement" }).click();
  const ligne = (nom: string) => fenetre.getByRole("listitem").filter({ hasText: nom });
  await expect(ligne("Huile 5 L")).toContainText("demande DEMO-T-0045 en attente");
  await expect(ligne("Huile 5 L").getByRole("button")).toHaveCount(0);
  await ligne("Lait 1 L").getByRole("button").click();
  await fenetre.getByRole("button", { name: "Annuler" }).click();
  await ligne("Lait 1 L").getByRole("button").click();
  await expect(fenetre).toContainText("Créer, au nom de GÉRANT DÉMO 1");
  await fenetre.getByRole("button", { name: "Confirmer" }).click();
  await expect(fenetre.getByRole("status")).toHaveText(
    "Demande DEMO-T-0046 créée par GÉRANT DÉMO 1 pour « Lait 1 L » (en attente du gestionnaire de stock).",
  );
  await expect(fenetre.locator('[data-ref="DEMO-T-0046"]')).toContainText(
    "Demandé 8 briques · reçu 0 · reliquat 8 · par GÉRANT DÉMO 1 (gérant)",
  );
  await expect(ligne("Stock 4 briques").getByRole("button")).toHaveCount(0);
});
