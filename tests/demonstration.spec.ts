import type { Page } from "@playwright/test";
import type {} from "../src/espaces/stock/tableau-stock/publie.ts";
import type {} from "../src/systeme/demo/cadre/retour.ts";
import { expect, test } from "./outils/demonstration.ts";

const adresse = (page: Page) => page.evaluate(() => location.hash);
const reculer = (page: Page) => page.evaluate(() => window.quorvelRetour?.());
const fenetre = (page: Page) => page.locator("#dialogue > *");
/** Goes through the browser's history, as its own Back button does: the address changes before the page is told. */
const parHistorique = (page: Page, pas = -1) => page.evaluate((de) => history.go(de), pas);

test("la démonstration commence par le choix d’un espace, quelle que soit l’adresse", async ({
  page,
  demonstration,
}) => {
  await demonstration.demarrer("#/e/caisse");
  await expect(page.locator("#demarrage-entrer")).toBeFocused();
  expect([await adresse(page), await reculer(page)]).toEqual(["#/", "racine"]);
  await page.locator("#demarrage-entrer").click();
  await expect(page.locator(".carte-espace")).toHaveCount(9);
  await expect(page.locator("#profil-message")).toHaveText(
    "Profil non défini : choisissez votre espace. La page demandée n’a pas été ouverte.",
  );
  await page.evaluate(() => dispatchEvent(new Event("hashchange")));
  await expect(page.locator("#profil-message")).toHaveCount(0);
  await page.getByRole("link", { name: /^Réceptionniste/ }).click();
  await expect(page.locator("#profil-actif")).toHaveText("Profil : Réceptionniste");
  expect(await reculer(page)).toBe("racine");
});

test("sur un petit téléphone, on lit en entier qui agit, et la cuisine s’ouvre sur ses commandes", async ({
  page,
  demonstration,
}) => {
  await page.setViewportSize({ width: 360, height: 700 });
  const profil = page.locator("#profil-actif");
  for (const [adresse, role] of [
    ["#/e/gerant", "gerant"],
    ["#/e/admin/comptes", "administrateur"],
    // This page's title takes two lines.
    ["#/e/technicien/interventions", "technicien"],
    ["#/e/cuisine/kds", "cuisinier"],
  ] as const) {
    await demonstration.ouvrir(adresse, role);
    const cache = await profil.evaluate((element) => {
      const { left, right, top, bottom } = element.getBoundingClientRect();
      const vu = (x: number, y: number) => document.elementFromPoint(x, y) === element;
      return (
        element.scrollWidth > element.clientWidth || !vu(left + 20, top + 5) || !vu(right - 1, bottom - 2)
      );
    });
    expect(cache, adresse).toBe(false);
  }
  await expect(page.locator(".cui-bon").first()).toBeInViewport({ ratio: 1 });
});

test("quelle que soit la largeur du téléphone, une ligne courte reste sur une ligne", async ({
  page,
  demonstration,
}) => {
  for (const [adresse, role, ouvrir, ligne, hauteur] of [
    ["#/e/cuisine", "cuisinier", null, ".tb-service > .tb-acces", 80],
    ["#/e/reception/suivi-chambres", "receptionniste", null, ".tb-legende > :last-child", 36],
    ["#/e/gerant", "gerant", "#gerant-voir-reservations", "#dialogue .a-ligne-titre >> nth=-1", 30],
  ] as const) {
    await demonstration.ouvrir(adresse, role);
    if (ouvrir) await page.locator(ouvrir).click();
    for (const width of [360, 375, 390, 412]) {
      await page.setViewportSize({ width, height: 740 });
      const cadre = await page.locator(ligne).boundingBox();
      expect(cadre?.height, `${adresse}, à ${width} px`).toBeLessThan(hauteur);
    }
  }
});

test("une page d’un autre métier se refuse ou se lit", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/e/caisse/session", "cuisinier");
  await expect(page.locator("#acces-refuse")).toContainText(
    "Cette page appartient à l’espace « Caissier » : elle n’est pas accessible avec le profil « Cuisinier ».",
  );
  expect([await reculer(page), await adresse(page)]).toEqual(["traite", "#/e/cuisine"]);

  await demonstration.ouvrir("#/e/stock/articles", "cuisinier");
  await expect(page.locator("#bandeau-consultation")).toContainText("Consultation depuis l’espace Cuisinier");
  expect([await reculer(page), await adresse(page)]).toEqual(["traite", "#/e/cuisine"]);
});

test("le gérant revient d’un autre espace à la page où il a suivi le lien", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/gerant/indicateurs", "gerant");
  await page.locator('#tableau-gerant a[href="#/e/stock/tableau"]').first().click();
  await expect(page.locator("#bandeau-consultation")).toContainText(
    "GÉRANT DÉMO 1 — lecture seule : les actions réservées au rôle « Gestionnaire de stock » sont désactivées.",
  );
  await expect(page.locator("#nav-bas [aria-current]")).toHaveCount(0);
  expect([await reculer(page), await adresse(page)]).toEqual(["traite", "#/e/gerant/indicateurs"]);
});

test("un lien réservé s’explique à chaque appui et ne change rien", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/e/gouvernante", "gouvernante");
  const alerte = page.locator(".tb-alerte", { hasText: "Chambre 207" });
  await expect(alerte).toHaveAttribute("data-motif", "Réservé : Agent d’entretien");
  for (const _ of [1, 2]) {
    await alerte.click({ force: true });
    await expect(fenetre(page)).toContainText("Page non accessible");
    await fenetre(page).getByRole("button", { name: "Compris" }).click();
    expect(await adresse(page)).toBe("#/e/gouvernante");
  }
});

for (const [touche, retour] of [
  ["du téléphone", reculer],
  ["du navigateur", parHistorique],
] as const) {
  test(`le retour ${touche} ferme d’abord ce qui est dessus`, async ({ page, demonstration }) => {
    await demonstration.ouvrir("#/e/cuisine", "cuisinier");
    await demonstration.ouvrir("#/e/cuisine/recettes", "cuisinier");
    await page.locator("#menu").click();
    await retour(page);
    await expect(page.locator("#tiroir")).not.toHaveClass(/ouvert/);
    await page.locator(".carte").first().click();
    await page.locator(".consultation-image img").click();
    await expect(page.locator(".visionneuse-boite")).toBeVisible();
    await retour(page);
    await expect(page.locator(".visionneuse-boite")).toHaveCount(0);
    await expect(fenetre(page)).toBeVisible();
    await retour(page);
    await expect(page.locator("#dialogue")).toBeHidden();
    expect(await adresse(page)).toBe("#/e/cuisine/recettes");
    await retour(page);
    await expect(page).toHaveURL(/#\/e\/cuisine$/);
  });
}

test("le retour du navigateur demande avant de perdre, puis mène où il allait", async ({
  page,
  demonstration,
}) => {
  const question = fenetre(page).filter({ hasText: "Quitter le formulaire ?" });
  const repondre = (name: string) => question.getByRole("button", { name }).click();
  await demonstration.ouvrir("#/e/stock/inventaire", "gestionnaire");
  // `#/` leads to the workspace's home page. Two steps back from the next page must not stop there.
  await demonstration.ouvrir("#/", "gestionnaire");
  await demonstration.ouvrir("#/e/stock/entree", "gestionnaire");
  const champ = page.locator("#app .formulaire input.champ").first();
  await champ.fill("12");
  for (const pas of [-1, -2]) {
    await parHistorique(page, pas);
    await repondre("Continuer la saisie");
    await expect(champ).toHaveValue("12");
    expect(await adresse(page)).toBe("#/e/stock/entree");
  }

  // The phone's Back key asks too. The clock is stopped: the question can be answered at once.
  await reculer(page);
  await repondre("Continuer la saisie");

  await parHistorique(page, -2);
  await repondre("Quitter");
  await expect(page).toHaveURL(/#\/e\/stock\/inventaire$/);
  await parHistorique(page, 2);
  await expect(page).toHaveURL(/#\/e\/stock\/entree$/);
  await expect(champ).toHaveValue("");
  // When the page itself is left, here by a reload, the browser asks its own question.
  await champ.fill("12");
  const quitte = page.waitForEvent("dialog");
  const recharge = page.reload();
  const demande = await quitte;
  expect(demande.type()).toBe("beforeunload");
  await demande.accept();
  await recharge;
  await page.locator("#demarrage-entrer").press("Enter");
  await demonstration.ouvrir("#/e/stock/entree", "gestionnaire");
  await champ.fill("12");
  await parHistorique(page);
  await expect(question).toBeVisible();
});

test("le retour ne perd pas le compte entre deux entrées d’une même adresse, ni sous une question", async ({
  page,
  demonstration,
}) => {
  const rang = () => page.evaluate(() => history.state.rang);
  await demonstration.ouvrir("#/e/reception", "receptionniste");
  // The first entry of the history was the choice of a workspace, and now leads to the home page too. Step back to it,
  // then forward.
  for (const [pas, atteint] of [
    [-1, 0],
    [1, 1],
  ]) {
    await parHistorique(page, pas);
    await expect.poll(rang).toBe(atteint);
  }
  await demonstration.ouvrir("#/e/reception/clients", "receptionniste");
  await demonstration.ouvrir("#/e/reception/reservations", "receptionniste");
  await parHistorique(page);
  await page.getByRole("button", { name: "+ Ajouter un client" }).click();
  const nom = page.getByLabel("Nom *", { exact: true });
  await nom.fill("KONÉ");
  await parHistorique(page);
  await expect(fenetre(page)).toContainText("Quitter le formulaire ?");
  await parHistorique(page, 1);
  await expect(nom).toHaveValue("KONÉ");
  expect(await adresse(page)).toBe("#/e/reception/clients");
});

test("après un rechargement, chaque pas dans l’historique ne compte qu’une fois", async ({
  page,
  demonstration,
}) => {
  const rang = () => page.evaluate(() => history.state.rang);
  await demonstration.ouvrir("#/e/reception", "receptionniste");
  await demonstration.ouvrir("#/e/reception/clients", "receptionniste");
  await parHistorique(page);
  await expect.poll(rang).toBe(1);
  // A reload forgets the profile. This entry of the history then shows the choice of a workspace, as the first entry
  // does.
  await page.reload();
  for (const [pas, atteint] of [
    [-1, 0],
    [1, 1],
    [-1, 0],
  ]) {
    await parHistorique(page, pas);
    // Wait: a step counted twice would first reach the right entry, then go further.
    await page.waitForTimeout(200);
    await expect.poll(rang).toBe(atteint);
  }
});

test("changer de profil se confirme avant de quitter une saisie", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/e/stock/entree", "gestionnaire");
  const champ = page.locator("#app .formulaire input.champ").first();
  await champ.fill("12");
  await page.locator("#menu").click();
  await page.getByRole("button", { name: "Changer de profil" }).click();
  await expect(fenetre(page)).toContainText("Changer de profil ?");
  await fenetre(page).getByRole("button", { name: "Changer de profil" }).click();
  await fenetre(page).getByRole("button", { name: "Continuer la saisie" }).click();
  await expect(champ).toHaveValue("12");
});

test("un écran qui échoue le dit sous son adresse", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/e/admin", "administrateur");
  const plaintes: string[] = [];
  page.on("console", (message) => plaintes.push(message.text()));
  await page.evaluate(() => {
    const roles = window.QUORVEL_DEMO?.espaces.find(({ id }) => id === "admin")?.modules[1];
    Object.defineProperty(roles, "elements", {
      get: () => {
        throw new Error("liste abîmée");
      },
    });
  });
  await page.getByRole("link", { name: /^Rôles et permissions/ }).click();
  await expect(page.locator("#app")).toContainText("Contenu indisponible");
  await expect(page.locator("#titre")).toHaveText("Rôles et permissions");
  expect(plaintes).toEqual(["Écran non affiché (#/e/admin/roles) : liste abîmée"]);
});

test("une action qui échoue après sa confirmation le dit, sur un écran redessiné", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/stock", "gestionnaire");
  await page.evaluate(() => {
    const stock = window.QUORVEL_TABLEAU_STOCK;
    if (stock) stock.demanderRavitaillement = () => JSON.parse("{");
  });
  const tableau = await page.locator("#app > *").elementHandle();
  await page.getByRole("button", { name: /^Sucre 1 kg.*Aucune demande en attente/ }).click();
  await fenetre(page).getByRole("button", { name: "Demander un ravitaillement" }).click();
  await fenetre(page).getByRole("button", { name: "Confirmer" }).click();
  await expect(fenetre(page)).toContainText("Action impossible");
  await expect(fenetre(page)).toContainText("Aucune modification n’a été effectuée.");
  expect(await tableau?.evaluate((element) => element.isConnected)).toBe(false);
});
