import type { Page } from "@playwright/test";
import type {} from "../src/donnees/demo-donnees/publie.ts";
import type {} from "../src/systeme/demo/ecrans/declaratif.ts";
import { expect, test } from "./outils/demonstration.ts";

const etape = (page: Page) => page.locator(".etapes-compteur");
const suivant = (page: Page) => page.getByRole("button", { name: "Suivant" }).click();

test("un formulaire pose une question à la fois, et se relit avant d’être envoyé", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/stock/entree", "gestionnaire");
  await expect(etape(page)).toHaveText("Étape 1 sur 4 · Article");
  await page.getByRole("textbox", { name: "Article" }).fill("Riz");
  await page.keyboard.press("Enter");
  await expect(page.getByRole("spinbutton", { name: "Quantité" })).toBeFocused();
  await suivant(page);
  await suivant(page);
  await expect(page.getByRole("heading", { name: "Résumé de votre saisie" })).toBeFocused();
  await expect(page.locator(".etapes-resume-ligne dd")).toHaveText(["Riz", "Non renseigné", /./]);

  await page.getByRole("button", { name: "Modifier : Quantité" }).click();
  await expect(page.getByRole("spinbutton", { name: "Quantité" })).toBeFocused();
  await page.getByRole("spinbutton", { name: "Quantité" }).fill("12");
  await suivant(page);
  await suivant(page);
  await page.getByRole("button", { name: "Enregistrer l’entrée" }).click();
  await expect(page.locator("#dialogue")).toContainText(
    "Voulez-vous lancer l’action « Enregistrer l’entrée » ?",
  );
  await page.getByRole("button", { name: "Annuler" }).click();

  await page.getByRole("button", { name: "Effacer les champs" }).click();
  await page.clock.runFor(10);
  await expect(etape(page)).toHaveText("Étape 1 sur 4 · Article");
  await expect(page.getByRole("textbox", { name: "Article" })).toHaveValue("");
});

test("un formulaire entamé ne se perd pas sans qu’on le demande", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/e/stock/entree", "gestionnaire");
  await page.getByRole("textbox", { name: "Article" }).fill("Riz");
  await page.getByRole("link", { name: "Articles" }).click();
  await expect(page.locator("#dialogue")).toContainText("Quitter le formulaire ?");
  await page.getByRole("button", { name: "Continuer la saisie" }).click();
  await expect(page).toHaveURL(/#\/e\/stock\/entree$/);

  // The help leads to a field of another step, and keeps what was typed.
  await page.getByRole("button", { name: "Assistant QUORVEL" }).click();
  await page.getByRole("button", { name: "Aide à la saisie" }).click();
  await page.getByRole("button", { name: /^Fournisseur/ }).click();
  await page.clock.runFor(10);
  await expect(etape(page)).toHaveText("Étape 3 sur 4 · Fournisseur");
  await expect(page.getByRole("region", { name: /Fournisseur$/ }).locator(":focus")).toBeVisible();
  await page.getByRole("button", { name: "Précédent" }).click();
  await page.getByRole("button", { name: "Précédent" }).click();
  await expect(page.getByRole("textbox", { name: "Article" })).toHaveValue("Riz");
});

test("chercher ou choisir une vue ne retient personne, un panier si", async ({ page, demonstration }) => {
  const fenetre = page.locator("#dialogue");
  await demonstration.ouvrir("#/e/reception/reference", "receptionniste");
  await page.getByRole("textbox", { name: "Référence ou nom du client" }).fill("DEMO-R-1043");
  await page.locator("#retour").click();
  await expect(page).toHaveURL(/#\/e\/reception$/);

  await demonstration.ouvrir("#/e/gouvernante/attribution", "gouvernante");
  await page.getByRole("button", { name: "Nouvelle attribution" }).click();
  await page.getByRole("radio", { name: "Environnement de l’hôtel" }).click();
  await page.getByRole("button", { name: "Annuler" }).click();
  await expect(fenetre).toBeHidden();

  // The article is in the basket, which outlives its window: leaving asks nothing.
  await demonstration.ouvrir("#/e/menage/consommables", "agent");
  await page.getByRole("button", { name: /^Savon liquide/ }).click();
  await fenetre.getByRole("button", { name: "Demander un réapprovisionnement" }).click();
  await page.clock.runFor(10);
  await page.locator("#menage-dem-quantite").fill("4");
  await page.getByRole("button", { name: "Ajouter à la demande" }).click();
  await page.locator("#nav-bas").getByRole("link").first().dispatchEvent("click");
  await expect(page).toHaveURL(/#\/e\/menage$/);
  await expect(fenetre).toBeHidden();

  await demonstration.ouvrir("#/e/client/restaurant", "client");
  await page.getByRole("button", { name: /^Plats/ }).click();
  await page.clock.runFor(200);
  await fenetre.getByRole("button", { name: "Ajouter Poulet braisé au panier" }).click();
  await page.getByRole("button", { name: "Valider mes choix" }).click();
  await page.clock.runFor(1000);
  await page.locator("#retour").click();
  await expect(fenetre).toContainText("Quitter le formulaire ?");
});

test("une recherche reste à sa liste", async ({ page, demonstration }) => {
  const recherche = page.getByRole("searchbox");
  await demonstration.ouvrir("#/e/stock/articles", "gestionnaire");
  await page.getByRole("button", { name: /^Épicerie/ }).click();
  await recherche.fill("Riz");
  await page.getByRole("button", { name: "Retour aux catégories" }).click();
  await page.getByRole("button", { name: /^Produits frais/ }).click();
  await expect(recherche).toHaveValue("");
  await expect(page.locator(".compteur")).toHaveText("4 éléments");

  // After Back, a table is still sorted as it was left.
  await demonstration.ouvrir("#/e/caisse", "caissier");
  const caisse = page.locator("#caisse-sessions th", { hasText: "Caissier" });
  await caisse.locator("button").dispatchEvent("click");
  await page.evaluate(() => {
    location.hash = "#/e/caisse/gestion-caisses";
  });
  await expect(page.locator("#caisse-caisses-liste")).toBeVisible();
  await page.locator("#retour").click();
  await expect(caisse).toHaveAttribute("aria-sort", "ascending");
});

test("aucun formulaire intact ne retient qui s’en va", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/e/reception", "receptionniste");
  const pages = await page.evaluate(() =>
    (window.QUORVEL_DEMO?.espaces ?? []).flatMap(({ id, modules }) =>
      modules.map((module) => ({
        adresse: `#/e/${id}/${module.id}`,
        role: window.QUORVEL_DROITS?.roleEspace(id) ?? null,
      })),
    ),
  );
  let vus = 0;
  for (const { adresse, role } of pages) {
    if (!role) continue;
    await demonstration.ouvrir(adresse, role);
    if ((await page.locator("#app .formulaire").count()) === 0) continue;
    vus += 1;
    await page.locator("#retour").click();
    expect(await page.locator("#dialogue").isVisible(), adresse).toBe(false);
  }
  expect(vus).toBeGreaterThan(10);
});

test("la référence d’une réservation et son QR code suivent la saisie", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/e/reception/nouvelle", "receptionniste");
  const formulaire = page.locator("form.formulaire");
  const reference = await formulaire.getAttribute("data-reference");
  expect(reference).toMatch(/^[A-Z02-9]26-[A-Z02-9]{4}-[A-Z02-9]\d{9}$/);
  // A typed "|REF:" must not add a field to the QR code.
  await page.locator("#champ-nouvelle-0").evaluate((champ: HTMLInputElement) => {
    champ.value = "Awa|REF:FAUX";
  });
  for (let rang = 0; rang < 5; rang++) await suivant(page);
  // Enter opens the grid of rooms, and must not also go on to the next step.
  await page.keyboard.press("Enter");
  await expect(page.locator(".grille-ch-boite")).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(etape(page)).toHaveText("Étape 6 sur 7 · Chambre");
  await suivant(page);
  const contenu = await page.locator(".etapes-ref-qr svg").getAttribute("data-contenu");
  expect(contenu?.split("|").slice(0, 5)).toEqual([
    "QUORVEL DEMO",
    "RESERVATION",
    `REF:${reference}`,
    "CLIENT:Awa REF:FAUX",
    "CATÉGORIE:Séjour",
  ]);
});

test("une liste se cherche aussi par la référence qu’elle ne montre pas", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/e/stock/articles", "gestionnaire");
  await page.evaluate(() => {
    const module = window.QUORVEL_DEMO?.espaces
      .find(({ id }) => id === "caisse")
      ?.modules.find(({ id }) => id === "recus");
    if (module?.type !== "liste") throw new Error("liste attendue");
    module.recherche = true;
    module.elements = [
      { titre: "Reçu A", sous: "480 000 FCFA", etat: "Émis", ton: "ok", reference: "REC-7" },
      { titre: "Reçu B", sous: "", etat: "Émis", ton: "ok" },
    ];
  });
  await demonstration.ouvrir("#/e/caisse/recus", "caissier");
  const recherche = page.getByRole("searchbox", { name: "Rechercher dans la liste" });
  await recherche.fill(" rec-7 ");
  await expect(page.locator(".compteur")).toHaveText("1 élément trouvé");
  await expect(page.locator(".carte")).toHaveText("Reçu AÉmis480\u00a0000\u00a0FCFA");
  await recherche.fill("zzz");
  await expect(page.locator("#app")).toContainText("0 élément trouvé");
  await expect(page.locator("#app")).toContainText("Aucun résultat");
  await page.getByRole("button", { name: "Effacer la recherche" }).click();
  await expect(recherche).toBeFocused();
  await expect(page.locator(".carte")).toHaveCount(2);
});
test("un tableau de bord n’invente aucun chiffre", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/e/caisse", "caissier");
  const dessiner = (cle: string) =>
    page.evaluate((voulue) => window.quorvelConstruireTableau?.(voulue)?.textContent ?? "", cle);
  const espaces = async (cle: string) => (await dessiner(cle)).replaceAll("\u00a0", " ");

  const caisse = await espaces("caisse/session");
  expect(caisse).toContain("85 000 FCFA2 dossiers");
  expect(caisse).toContain("25 000 FCFA");
  expect(caisse).toContain("liste complète : sa somme égale le total des créances clients");
  const rapport = await espaces("gouvernante/rapport");
  expect(rapport).toContain("9 chambres · 2 agents");

  // When the list no longer adds up to the total, its chart isn't drawn.
  await page.evaluate(() => {
    const modules = window.QUORVEL_DEMO?.espaces.find(({ id }) => id === "caisse")?.modules ?? [];
    const creances = modules.find(({ id }) => id === "creances");
    for (const element of creances?.type === "liste" ? creances.elements : []) element.sous = "1 FCFA";
  });
  expect(await espaces("caisse/session")).toContain(
    "Répartition non disponible : la liste ne couvre pas le total.",
  );
  await expect(dessiner("inconnu")).rejects.toThrow();
});
