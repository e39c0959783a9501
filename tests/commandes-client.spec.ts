import { expect, test } from "./outils/demonstration.ts";
import { image } from "./outils/image.ts";

test("un repas se commande dans la chambre du séjour et arrive en cuisine", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/client/restaurant", "client");
  const fenetre = page.locator("#dialogue [aria-modal]");
  const commander = page.locator("#client-restaurant-commander");
  const choisir = async (categorie: RegExp, plat: string) => {
    await page.getByRole("button", { name: categorie }).click();
    await page.clock.runFor(200);
    await fenetre.getByRole("button", { name: `Ajouter ${plat} au panier` }).click();
  };
  await choisir(/^Plats 4 plats · 1 indisponible/, "Poulet braisé");
  await fenetre.getByRole("button", { name: "Ajouter un Poulet braisé" }).click();
  await expect(fenetre).toContainText("Panier : 2 articles · 13 000 FCFA");
  await expect(
    fenetre.getByRole("listitem").filter({ hasText: "Indisponible" }).getByRole("button"),
  ).toHaveCount(0);
  await fenetre.getByRole("button", { name: "Valider mes choix" }).click();
  await choisir(/^Boissons/, "Jus d’orange");
  await fenetre.getByRole("button", { name: "Valider mes choix" }).click();

  await page.getByRole("radio", { name: "Sur place" }).click();
  await page.getByRole("textbox", { name: "Numéro de table" }).fill("n°4");
  await commander.click();
  await expect(fenetre).toContainText("Indiquez le numéro de votre table");
  await fenetre.getByRole("button", { name: "Fermer", exact: true }).click();
  await expect(page.getByRole("textbox", { name: "Numéro de table" })).toBeFocused();

  await page.getByRole("radio", { name: "En chambre 112" }).click();
  await commander.click();
  await expect(fenetre).toContainText("Total : 14 000 FCFA · livraison en chambre 112.");
  await fenetre.getByRole("button", { name: "Confirmer la commande" }).dblclick();
  await expect(page.locator("#client-restaurant-succes")).toHaveText(
    "Commande DEMO-C-304 transmise à la cuisine (« En attente ») · livraison en chambre 112.",
  );
  await expect(page.locator("#client-restaurant-commandes > *")).toHaveText([
    /^DEMO-C-304En attente10:00 · Chambre 1122× Poulet braisé/,
    /^DEMO-C-299Livré non soldé/,
  ]);
  await expect(commander).toBeDisabled();

  await demonstration.ouvrir("#/e/client", "client");
  await expect(page.locator("#client-services-kpis")).toContainText("219 000 FCFA · 1 en cours");
  const ticket = await page.evaluate(() => {
    const cuisine = window.QUORVEL_DEMO?.espaces.find(({ id }) => id === "cuisine");
    const kds = cuisine?.modules.find(({ id }) => id === "kds");
    return kds && "commandes" in kds ? kds.commandes.at(-1) : null;
  });
  expect(ticket).toEqual({
    ref: "Chambre 112 · DEMO-C-304",
    plats: ["Poulet braisé ×2", "Jus d’orange ×1"],
    etat: "EN_ATTENTE",
  });
});

test("une réclamation part une seule fois, avec la dernière photo choisie, et le gérant la lit", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/client/reclamation", "client");
  const suivant = page.getByRole("button", { name: "Suivant" });
  const envoyer = page.getByRole("button", { name: "Envoyer la réclamation" });
  const fichier = page.locator("#client-reclamation-photo-fichier");
  const sejour = page.getByRole("combobox", { name: /^Séjour/ });
  await suivant.click();
  await expect(page.getByText("Choisissez le séjour concerné.")).toBeVisible();
  await expect(sejour.locator("option")).toHaveCount(10);
  await sejour.selectOption("DEMO-S-0880");
  await suivant.click();
  await page.getByRole("combobox", { name: /^Motif/ }).selectOption("Bruit");
  await suivant.click();
  await page.getByRole("textbox").fill("  Trop fort. ");
  // Reading "lente.png" ends only when the test says so, after the next photo.
  await page.evaluate(() => {
    const lire = FileReader.prototype.readAsDataURL;
    FileReader.prototype.readAsDataURL = function (fichier) {
      if (fichier instanceof File && fichier.name === "lente.png") {
        addEventListener("lue", () => lire.call(this, fichier), { once: true });
      } else lire.call(this, fichier);
    };
  });
  await fichier.setInputFiles(image("lente.png"));
  await fichier.setInputFiles(image("a.png"));
  await expect(page.getByRole("img", { name: "Photo jointe : a.png" })).toBeVisible();
  const finirLecture = () => page.evaluate(() => dispatchEvent(new Event("lue")));
  await finirLecture();
  await fichier.setInputFiles(image("b.gif", undefined, "image/gif"));
  await expect(page.getByText("b.gif : format non admis (JPEG, PNG ou WebP).")).toBeVisible();
  await fichier.setInputFiles(image("vide.png", Buffer.alloc(0)));
  await expect(page.getByText("vide.png : lecture impossible.")).toBeVisible();
  // The summary comes only once the photo is read.
  await fichier.setInputFiles(image("lente.png"));
  await suivant.click();
  await expect(envoyer).toBeHidden();
  await finirLecture();
  await expect(page.locator("#client-reclamation-resume")).toContainText("Photolente.png");
  await envoyer.evaluate((bouton: HTMLElement) => {
    bouton.click();
    bouton.click();
  });
  await expect(page.getByRole("status")).toHaveText(
    "Réclamation REC-DEMO-001 transmise au gérant (statut « Nouvelle »).",
  );
  await expect(page.locator("#client-reclamation-liste > *")).toHaveCount(1);
  // The claim is sent: leaving the page asks nothing.
  await page.getByRole("link", { name: "Profil", exact: true }).last().click();
  await expect(page.locator("#client-profil-vue")).toBeVisible();

  await page.evaluate(() => {
    const liste = window.QUORVEL_TABLEAU_CLIENT?.reclamationsGerant();
    if (liste) document.getElementById("app")?.replaceChildren(liste);
  });
  await expect(page.locator("#gerant-reclamations")).toContainText("DescriptionTrop fort.");
});
