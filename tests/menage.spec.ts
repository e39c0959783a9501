import type { Page } from "@playwright/test";
import { expect, test } from "./outils/demonstration.ts";
import { image } from "./outils/image.ts";

const bouton = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
const confirmer = (page: Page) => bouton(page, "Confirmer").dblclick();

test("commencer une chambre ne la commence qu’une fois, et garde le filtre choisi", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/menage/chambres", "agent");
  const filtre = page.getByLabel("Afficher");
  await filtre.selectOption("À nettoyer");
  await page.locator(".carte", { hasText: "112" }).click();
  await bouton(page, "Commencer").click();
  await confirmer(page);

  await expect(page.locator("#menage-retour")).toContainText(
    "Nettoyage commencé : la chambre 112 est maintenant « En cours ».",
  );
  await expect(filtre).toHaveValue("À nettoyer");
  await expect(page.locator(".carte")).toHaveText([/207/]);
  expect(await page.evaluate(() => window.QUORVEL_MENAGE?.historique?.map(({ action }) => action))).toEqual([
    "Démarrage de tâche",
  ]);
  await filtre.selectOption("Terminée");
  await expect(page.locator("#menage-liste-vide")).toContainText(
    "Aucune chambre « Terminée » dans votre liste.",
  );
});

test("un compte rendu se rédige étape par étape, puis mène à l’anomalie qu’il constate", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/menage/compte-rendu", "agent");
  const suivant = bouton(page, "Suivant");
  await page.locator("#champ-compte-rendu-0").selectOption("TCH-DEMO-207");
  await suivant.click();
  await expect(page.locator("#champ-compte-rendu-0-erreur")).toHaveText(
    "Commencez le nettoyage de la chambre 207 avant de rédiger son compte rendu.",
  );
  await page.locator("#champ-compte-rendu-0").selectOption("TCH-DEMO-214");
  await expect(page.locator("#champ-compte-rendu-0-erreur")).toBeHidden();
  await suivant.click();
  await page.getByLabel("Observations (obligatoire)").fill("Robinet qui goutte");
  await suivant.click();
  await bouton(page, "Anomalie à signaler").click();
  await suivant.click();
  await bouton(page, "Enregistrer le compte rendu").click();
  await confirmer(page);
  await expect(page.locator("#menage-cr-resultat")).toContainText("Compte rendu CR-DEMO-214 enregistré");

  await bouton(page, "Signaler l’anomalie").click();
  await expect(page.locator("#menage-sig-chambre")).toHaveValue("TCH-DEMO-214");
  await expect(page.getByLabel("Description (obligatoire)")).toHaveValue("Robinet qui goutte");
  // Nothing was typed here: leaving asks nothing, and leads back to the list.
  await bouton(page, "Retour à la liste des chambres").click();
  await page.locator(".carte", { hasText: "214" }).click();
  await bouton(page, "Voir le compte rendu").click();
  await expect(page.locator("#dialogue")).toContainText("TCH-DEMO-214 (en cours à l’enregistrement)");
});

test("une anomalie reste un texte partout où elle passe, et se lit depuis l’accueil", async ({
  page,
  demonstration,
}) => {
  const description = "<img src=x onerror=alert(1)> fuite";
  await demonstration.ouvrir("#/e/menage/chambres", "agent");
  await page.locator(".carte", { hasText: "214" }).click();
  await bouton(page, "Signaler une anomalie").click();
  const verifier = bouton(page, "Vérifier le signalement");
  await verifier.click();
  await expect(page.locator("#menage-sig-type")).toBeFocused();
  await page.locator("#menage-sig-type").selectOption("Plomberie");
  await bouton(page, "Urgente").click();
  await page.getByLabel("Description (obligatoire)").fill(description);
  await verifier.click();
  await expect(page.locator("#menage-sig-recap")).toContainText(description);
  await bouton(page, "Enregistrer le signalement").click();
  await confirmer(page);
  await expect(page.locator("#menage-sig-resultat")).toContainText("Signalement SIG-DEMO-001 enregistré");

  await demonstration.ouvrir("#/e/menage", "agent");
  const indicateur = page.getByRole("button", { name: /^Vos signalements : 1 non consulté/ });
  await indicateur.press("Enter");
  const fenetre = page.locator("#dialogue");
  await fenetre.getByRole("button", { name: /SIG-DEMO-001/ }).click();
  await expect(fenetre).toContainText(description);
  await bouton(page, "Retour à la liste").click();
  await expect(fenetre.getByRole("button", { name: /SIG-DEMO-001.*, lu\. Consulter/ })).toBeVisible();
  await bouton(page, "Fermer").click();
  await expect(page.getByRole("button", { name: /^Vos signalements : 0 non consulté/ })).toBeVisible();
  await expect(page.locator("[onerror]")).toHaveCount(0);
});

test("un objet trouvé emporte ses photos, jamais celles du suivant", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/e/menage/objets", "agent");
  const suivant = bouton(page, "Suivant");
  const galerie = page.locator("#menage-obj-galerie-fichiers");
  // The photos' reading ends only when the test says so.
  await page.evaluate(() => {
    const lire = FileReader.prototype.readAsDataURL;
    const attentes: (() => void)[] = [];
    Object.assign(window, { finirLectures: () => attentes.splice(0).forEach((une) => void une()) });
    FileReader.prototype.readAsDataURL = function (fichier) {
      attentes.push(() => lire.call(this, fichier));
    };
  });
  const finirLectures = () => page.evaluate("finirLectures()");

  await bouton(page, "Autre lieu").click();
  await page.getByLabel("Lieu précis (obligatoire)").fill("ab");
  // In a field of one line, Enter goes to the next step.
  await page.keyboard.press("Enter");
  await expect(page.getByText("Précisez le lieu (3 caractères au moins).")).toBeVisible();
  await page.getByLabel("Lieu précis (obligatoire)").fill("abri");
  await page.keyboard.press("Enter");
  await page.getByLabel("Description de l’objet (obligatoire)").fill("Parapluie rouge");
  await page.getByLabel("Où l’objet est conservé (obligatoire)").fill("Local entretien");
  await galerie.setInputFiles([image("a.gif", undefined, "image/gif"), image("b.png")]);
  await expect(page.locator("#menage-obj-photos-erreur")).toHaveText(
    "a.gif : format non admis (JPEG, PNG ou WebP).",
  );
  // The summary comes only once the photo is read.
  await suivant.click();
  await expect(bouton(page, "Enregistrer l’objet")).toBeHidden();
  await finirLectures();
  await expect(page.locator("#menage-obj-resume")).toContainText("1 photo");
  await bouton(page, "Enregistrer l’objet").click();
  await expect(page.locator("#dialogue")).toContainText(
    "Enregistrer la déclaration « Parapluie rouge » (Autre lieu : abri) ?",
  );
  await confirmer(page);
  await expect(page.locator("#menage-obj-resultat")).toContainText("OBJ-DEMO-001");

  const registre = page.locator("#menage-obj-registre");
  await registre.getByRole("button", { name: /OBJ-DEMO-001/ }).click();
  await expect(page.getByAltText("Objet OBJ-DEMO-001, photo 1 : b.png")).toBeVisible();
  await bouton(page, "Fermer").click();
  await bouton(page, "Marquer « Remis au responsable »").click();
  await bouton(page, "Confirmer").click();
  await expect(registre.getByRole("status")).toContainText("Remis au responsable (déclaré)");
  await expect(page.locator("#menage-obj-resultat")).toContainText(
    "statut « Remis au responsable (déclaré) »",
  );
  // The button that had the focus is gone: the focus moves to the page.
  await expect(page.locator("#app")).toBeFocused();
  await bouton(page, "Déclarer un autre objet").click();
  await expect(page.getByText("Étape 1 sur 3 · Lieu")).toBeVisible();
  await expect(page.locator("#menage-obj-galerie img")).toHaveCount(0);
});

test("une déclaration que le modèle refuse le dit, sans rien perdre", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/e/menage/objets", "agent");
  await bouton(page, "Espace commun").click();
  await page.getByLabel("Espace commun (obligatoire)").selectOption("Couloir");
  await bouton(page, "Suivant").click();
  await page.getByLabel("Description de l’objet (obligatoire)").fill("Parapluie rouge");
  await page.getByLabel("Où l’objet est conservé (obligatoire)").fill("Local entretien");
  await bouton(page, "Suivant").click();
  await bouton(page, "Enregistrer l’objet").click();
  await page.evaluate(() => window.QUORVEL_MENAGE?.taches.push(...window.QUORVEL_MENAGE.taches));
  await confirmer(page);
  await expect(page.locator("#menage-obj-erreur")).toHaveText(
    "Objet non enregistré : données de démonstration incohérentes.",
  );
  await expect(page.locator("#menage-obj-resume")).toContainText("Parapluie rouge");
});

test("une demande de consommables s’additionne, part au magasin et se retire", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/menage/consommables", "agent");
  const ouvrir = bouton(page, "Demander un réapprovisionnement");
  const quantite = page.getByLabel("Quantité demandée (obligatoire)");
  const ajouter = async (combien: string) => {
    await page.getByRole("button", { name: /^Draps ·/ }).click();
    await quantite.fill(combien);
    await bouton(page, "Ajouter à la demande").click();
  };
  await ouvrir.click();
  await ajouter("600");
  await ajouter("400");
  await ajouter("1");
  await expect(page.locator(".menage-panier li")).toHaveText(["Draps 1 000 lotsRetirer"]);
  await expect(page.getByText("Quantité trop élevée : 1000 au plus en démonstration.")).toBeVisible();
  await expect(quantite).toHaveValue("1");

  // A link touched behind the window asks first. "Continuer la saisie" brings the whole request back.
  await page.evaluate(() => document.querySelector<HTMLElement>("#nav-bas a")?.click());
  await bouton(page, "Continuer la saisie").click();
  await expect(quantite).toBeFocused();

  // The basket stays when its window is closed and when the page is left. Asking for another article first puts the
  // quantity typed into the basket.
  const fermer = page.locator("#dialogue").getByRole("button", { name: "Fermer", exact: true });
  const demander = async (article: string) => {
    await fermer.click();
    await page.locator("#app .carte", { hasText: article }).click();
    await page.locator("#dialogue").getByRole("button", { name: "Demander un réapprovisionnement" }).click();
    await page.clock.runFor(10);
  };
  await quantite.fill("");
  await demander("Savon liquide");
  await quantite.fill("1");
  await demander("Draps");
  await expect(page.locator(".menage-panier li")).toHaveCount(2);
  await demonstration.ouvrir("#/e/menage", "agent");
  await demonstration.ouvrir("#/e/menage/consommables", "agent");
  await ouvrir.click();
  await bouton(page, "Vérifier la demande").click();
  await bouton(page, "Créer la demande").click();
  await expect(page.locator("#dialogue")).toContainText(
    "Créer la demande RAP-DEMO-004 : 1 000 lots de « Draps », 1 unité de « Savon liquide » ?",
  );
  await bouton(page, "Annuler").click();
  await expect(bouton(page, "Créer la demande")).toBeFocused();
  await bouton(page, "Créer la demande").click();
  await confirmer(page);
  await expect(page.locator("#menage-dem-resultat")).toContainText("Demande RAP-DEMO-004");
  await fermer.click();

  await page.getByRole("button", { name: /^Demande RAP-DEMO-004, statut En attente/ }).click();
  await bouton(page, "Annuler la demande").click();
  await confirmer(page);
  await expect(page.locator("#dialogue")).toContainText("Annulée — par l’agent");
  await expect(bouton(page, "Annuler la demande")).toHaveCount(0);
  // The list behind the window already shows the new status.
  await fermer.click();
  await expect(page.getByRole("button", { name: /^Demande RAP-DEMO-004, statut Annulée/ })).toBeFocused();
  // The message about the cancelled request is gone.
  await ouvrir.click();
  await expect(quantite).toBeVisible();
  await expect(page.locator("#menage-dem-resultat")).toBeHidden();
});
