import type { Page } from "@playwright/test";
import type { Serveur } from "../serveur/index.ts";
import { expect, figerHeure, retenir, test } from "./outils/application.ts";

const CODE = "HTL-07";
const ROUTE = "clients/moi/restaurant/{code}";

const LISTE = "GET clients/moi/restaurant/commandes";

const fenetreDe = (page: Page) => page.locator("#dialogue > *");

const ADRESSE = "#/e/client/restaurant";

const choisir = (page: Page, code = CODE) =>
  page.addInitScript((valeur) => localStorage.setItem("quorvel-client-resto-etab", valeur), code);

function semerCarte(serveur: Serveur): void {
  const restaurant = serveur.monde.restaurants.get(CODE);
  if (!restaurant) throw new Error("Aucun restaurant semé.");
  restaurant.categories = ["PLATS", "Boissons"];
  restaurant.plats = [
    { id: "p1", nom: "POULET BRAISÉ", prix: 3500, categorie: "PLATS", image: null, disponible: true },
    { id: "p2", nom: "Garba", prix: 1000, categorie: "PLATS", image: null, disponible: false },
    { id: "b1", nom: "JUS DE BISSAP", prix: 1250, categorie: "Boissons", image: null, disponible: true },
  ];
}

/** Removes "Garba" from the menu, and adds the desserts: a new dish, and a drink that its own category keeps. */
function changerCarte(serveur: Serveur): void {
  const restaurant = serveur.monde.restaurants.get(CODE);
  if (!restaurant) throw new Error("Aucun restaurant semé.");
  restaurant.categories.push("Desserts");
  restaurant.plats = restaurant.plats.filter(({ id }) => id !== "p2");
  const dessert = { prix: 500, categorie: "Desserts", image: null, disponible: true };
  restaurant.plats.push(
    { ...dessert, id: "d1", nom: "Ananas" },
    { ...dessert, id: "b1", nom: "JUS DE BISSAP" },
  );
}

const taper = (touche: HTMLElement | SVGElement, nombre: number): void => {
  for (let fois = 0; fois < nombre; fois++) touche.dispatchEvent(new MouseEvent("click", { bubbles: true }));
};

const envois = ({ journal }: Serveur) => journal.filter(({ methode }) => methode === "POST");

test("une commande coupée puis confirmée de nouveau n’est passée qu’une fois", async ({
  page,
  serveur,
  application,
}) => {
  semerCarte(serveur);
  await choisir(page);
  await application.entrer(ADRESSE);
  const fenetre = fenetreDe(page);
  const panier = page.locator("#client-restaurant-panier");
  const commander = panier.getByRole("button", { name: "Commander" });
  await expect(commander).toBeDisabled();

  await page.getByRole("button", { name: /^PLATS 2 plats · 1 indisponible/ }).click();
  await expect(fenetre.getByRole("heading")).toHaveText("Plats");
  await expect(fenetre.getByText("Panier vide · touchez un plat pour l’ajouter")).toBeVisible();
  const plus = fenetre.getByRole("button", { name: "Ajouter un POULET BRAISÉ" });
  await fenetre.getByText("Poulet braisé", { exact: true }).click();
  await fenetre.getByText("3\u202f500 FCFA", { exact: true }).click();
  await plus.evaluate(taper, 20);
  await expect(fenetre.getByText("Votre panier · 20 articles")).toBeVisible();
  await fenetre.getByRole("button", { name: /^Retirer/ }).evaluate(taper, 18);
  await expect(fenetre.getByText("Épuisé")).toBeVisible();
  await expect(fenetre.getByRole("button", { name: /Garba/ })).toHaveCount(0);
  await fenetre.getByRole("button", { name: "Valider mes choix" }).click();
  await page.getByRole("button", { name: "Boissons" }).click();
  await fenetre.getByRole("button", { name: "Ajouter JUS DE BISSAP au panier" }).click();
  await fenetre.getByRole("button", { name: "Valider mes choix" }).click();
  await expect(panier).toContainText("3 articles · 8\u00a0250\u00a0FCFA");

  const jamaisVenue = { reseau: "coupe", reponse: { http: 503, success: false } } as const;
  serveur.perturber(`POST ${ROUTE}/commandes`, { ...jamaisVenue, fois: 1 });
  await commander.click();
  await expect(fenetre).toContainText("livraison en chambre 12");
  await expect(fenetre).toContainText("2×POULET BRAISÉ7\u00a0000\u00a0FCFA3\u00a0500\u00a0FCFA l’unité");
  await fenetre.getByRole("button", { name: "Commander" }).click();
  await expect(fenetre).toContainText("Commande non envoyée");
  await expect(fenetre).toContainText("Serveur injoignable : rien n’a été envoyé.");
  await fenetre.getByRole("button", { name: "Fermer", exact: true }).click();
  await commander.click();
  await fenetre.getByRole("button", { name: "Commander" }).click();

  await expect(page.locator("#client-restaurant-succes")).toHaveText(
    /^Commande CMD-\w+ envoyée en cuisine · livraison en chambre 12\.$/,
  );
  await expect(panier).toContainText("Aucun plat choisi");
  await expect(commander).toBeDisabled();
  const [premier, second, ...autres] = envois(serveur);
  expect(autres).toEqual([]);
  expect(premier?.entetes["idempotency-key"]).toMatch(/^rc-[0-9a-f]{20}$/);
  expect(second?.entetes["idempotency-key"]).toBe(premier?.entetes["idempotency-key"]);
  expect(second?.corps).toEqual({
    mode: "CHAMBRE",
    table: null,
    lignes: [
      { article: "p1", quantite: 2 },
      { article: "b1", quantite: 1 },
    ],
  });
  const carte = page.locator(".qcmd", { hasText: "2× POULET BRAISÉ" });
  await expect(carte).toHaveCount(1);
  await expect(carte).toContainText("8\u00a0250\u00a0FCFA");
  // A meal delivered to the room is added to the stay's bill, once.
  const sejour = Array.from(serveur.monde.reservations.values()).find(({ etat }) => etat === "EN_SEJOUR");
  const [passee, ...memes] = sejour?.suite.restauration.filter(({ total: somme }) => somme === 8250) ?? [];
  expect(memes).toEqual([]);

  // The order is cancelled on the server: once the list shows it, the success message goes.
  await expect(page.locator("#client-restaurant-succes")).toBeVisible();
  Object.assign(passee ?? {}, { statut: "ANNULEE" });
  await page.getByRole("button", { name: "Boissons" }).click();
  await fenetre.getByRole("button", { name: "Ajouter JUS DE BISSAP au panier" }).click();
  await fenetre.getByRole("button", { name: "Valider mes choix" }).click();
  await commander.click();
  await expect(page.locator("#client-restaurant-succes")).toBeHidden();
});

test("un plat ajouté après une réponse perdue attend son tour, et la cuisine a chacun une fois", async ({
  page,
  serveur,
  application,
}) => {
  semerCarte(serveur);
  await choisir(page);
  await application.entrer(ADRESSE);
  await expect(
    page.locator("#client-restaurant-commandes .qcmd, #client-restaurant-commandes .qc-vide").first(),
  ).toBeVisible();
  const fenetre = fenetreDe(page);
  const panier = page.locator("#client-restaurant-panier");
  const ajouter = async (categorie: string | RegExp, plat: string) => {
    await page.getByRole("button", { name: categorie }).click();
    await fenetre.getByRole("button", { name: plat }).click();
    await fenetre.getByRole("button", { name: "Valider mes choix" }).click();
  };
  const commander = async () => {
    await panier.getByRole("button", { name: "Commander" }).click();
    await fenetre.getByRole("button", { name: "Commander" }).click();
  };
  const avant = serveur.monde.commandes.length;
  const recues = () =>
    serveur.monde.commandes.slice(avant).map(({ commande }) => commande.lignes.map(({ nom }) => nom));

  await ajouter(/^PLATS/, "Ajouter POULET BRAISÉ au panier");
  serveur.perturber(`POST ${ROUTE}/commandes`, { reseau: "coupe", fois: 1 });
  serveur.perturber(LISTE, { reseau: "coupe" });
  await commander();
  await fenetre.getByRole("button", { name: "Fermer", exact: true }).click();
  await ajouter("Boissons", "Ajouter JUS DE BISSAP au panier");
  await panier.getByRole("button", { name: "Commander" }).click();
  await expect(fenetre).toContainText("Total · 2 articles");
  // The first order had reached the kitchen: the traveller is told once the list shows it. The window that would have
  // sent its dish again closes, and the new dish stays in the basket.
  serveur.perturber(LISTE, {});
  await expect(fenetre).toHaveCount(0);
  await expect(page.locator("#client-restaurant-succes")).toHaveText(/^Commande CMD-\w+ envoyée en cuisine/);
  await expect(panier).toContainText("1 article ·");
  expect(recues()).toEqual([["POULET BRAISÉ"]]);
  // Back on the screen before the answer, the traveller finds the basket full and "Commander" disabled. The menu has the
  // dish that the kitchen has added meanwhile, and no longer has the one that it has removed.
  const accepter = retenir(page, serveur, `POST ${ROUTE}/commandes`);
  await commander();
  await page.evaluate(() => window.QUORVEL_APP_CLIENT?.outils.aller("#/accueil"));
  await expect(page.locator(".qc-hero-accueil")).toBeVisible();
  changerCarte(serveur);
  await page.goBack();
  await expect(panier).toContainText("1 article ·");
  await expect(panier.getByRole("button", { name: "Commander" })).toBeDisabled();
  await expect(page.locator("#client-restaurant-carte")).toContainText("Desserts2 plats");
  await expect(page.locator("#client-restaurant-carte")).toContainText("PLATS1 plat");
  await accepter();
  await expect(panier).toContainText("Aucun plat choisi");
  expect(recues()).toEqual([["POULET BRAISÉ"], ["JUS DE BISSAP"]]);
});

test("la liste des commandes survit aux refus et ne se recharge que tant qu’elle est montrée", async ({
  page,
  serveur,
  application,
}) => {
  await choisir(page);
  await figerHeure(page, Date.now());
  await application.entrer(ADRESSE);
  const liste = page.locator("#client-restaurant-commandes");
  await expect(liste.locator(".qcmd")).toHaveCount(2);
  const lectures = () =>
    serveur.journal.filter(({ route }) => route.endsWith(`commandes?etab=${CODE}`)).length;
  expect(lectures()).toBe(1);

  // Let more time pass until the list is read again: on a busy machine, a reading still under way makes the next one
  // wait.
  const relire = async () => {
    const lues = lectures();
    await expect(async () => {
      await page.clock.runFor(20_000);
      await expect.poll(lectures, { timeout: 2000 }).toBeGreaterThan(lues);
    }).toPass();
  };
  for (const trouble of [{ reponse: { http: 500, success: false } }, { reseau: "coupe" as const }]) {
    serveur.perturber("GET clients/moi/restaurant/commandes", { ...trouble, fois: 1 });
    const demande = page.waitForRequest(/restaurant\/commandes\?/);
    await relire();
    await (await demande).response();
    await expect(liste.locator(".qcmd")).toHaveCount(2);
  }
  serveur.monde.commandes.length = 0;
  await relire();
  await expect(liste).toHaveText("Aucune commande dans cet établissement ces 30 derniers jours.");

  const lues = lectures();
  await page.getByRole("button", { name: "Changer" }).click();
  await page.clock.runFor(60_000);
  expect(lectures()).toBe(lues);
});

test("la table se choisit sur le plan, selon ce qui s’y passe", async ({ page, serveur, application }) => {
  semerCarte(serveur);
  const restaurant = serveur.monde.restaurants.get(CODE);
  if (!restaurant) throw new Error("Aucun restaurant semé.");
  const table = { places: 4, x: 0, y: 0 };
  restaurant.tables = ["T<4>", "2"];
  restaurant.plan = [
    { ...table, numero: "T<4>", zone: "Salle", statut: "libre", forme: "ronde" },
    { ...table, numero: "2", zone: "", statut: "occupee", forme: "carree", x: 400 },
    { ...table, numero: "3", zone: "Terrasse", statut: "reservee", forme: "rectangle", x: 900, y: 60 },
    { ...table, numero: "4", zone: "Salle", statut: "libre", forme: "L", y: 300 },
  ];
  await choisir(page);
  await application.entrer(ADRESSE);
  await page.getByRole("radio", { name: "Sur place" }).click();
  const choix = page.locator("#client-restaurant-plan");
  await expect(choix).toContainText("2 table(s) libre(s) en ce moment");
  await page.getByRole("button", { name: "Boissons" }).click();
  await page.getByText("Jus de bissap").click();
  await page.getByRole("button", { name: "Valider mes choix" }).click();

  // Ordering without a table opens the plan. If the server doesn't answer, the window shows the plan read before.
  serveur.perturber(`GET ${ROUTE}/carte`, { reseau: "coupe", fois: 1 });
  const commander = page.locator("#client-restaurant-commander");
  await commander.click();
  const plan = page.getByRole("dialog", { name: "Choisissez votre table" });
  await expect(plan).toContainText("2 libres · 1 occupée · 1 réservée");
  expect(
    await plan
      .locator(".rc-plan-toile")
      .evaluate(({ offsetWidth, offsetHeight }: HTMLElement) => [offsetWidth, offsetHeight]),
  ).toEqual([660, 300]);
  const valider = plan.getByRole("button", { name: /^Valider la table/ });
  await plan.getByRole("button", { name: "Table 3, 4 places, Réservée" }).click();
  await expect(plan.getByRole("status")).toHaveText(
    "La table 3 est réservée : choisissez une table libre ou adressez-vous au serveur.",
  );
  await expect(valider).toBeDisabled();

  const questions: string[] = [];
  let reponse = false;
  page.on("dialog", (question) => {
    questions.push(question.message());
    void (reponse ? question.accept() : question.dismiss());
  });
  const occupee = plan.getByRole("button", { name: "Table 2, 4 places, Occupée" });
  await occupee.click();
  await expect(valider).toBeDisabled();
  reponse = true;
  await occupee.click();
  await expect(valider).toHaveText("Valider la table 2");
  expect(questions).toEqual(
    Array(2).fill("La table 2 est occupée. Choisissez-la seulement si vous y êtes déjà installé."),
  );

  await plan.getByRole("button", { name: "Salle", exact: true }).click();
  await expect(plan.locator(".rc-plan-table")).toHaveCount(2);
  const libre = plan.getByRole("button", { name: "Table T<4>, 4 places, Libre" });
  await expect(libre.locator("text").first()).toHaveText("T<4>");
  await libre.click();
  await expect(plan.getByRole("status")).toHaveText("Table T<4> · 4 places · Salle · libre");
  await valider.click();
  await expect(plan).toHaveCount(0);
  await expect(choix).toContainText("Table T<4>4 places · Salle · toucher pour changer");

  await commander.click();
  const ticket = fenetreDe(page);
  await expect(ticket).toContainText("sur place, table T<4>");
  await ticket.getByRole("button", { name: "Commander" }).click();
  await expect(page.locator("#client-restaurant-succes")).toContainText("sur place, table T<4>.");
  expect(envois(serveur)[0]?.corps).toMatchObject({ mode: "TABLE", table: "T<4>" });

  // Table 4 is on the plan, but takes no orders: tapping it chooses nothing. Once the plan is gone, a message says so.
  await choix.click();
  await plan.getByRole("button", { name: /^Table 4/ }).click();
  await valider.click();
  await expect(choix).toContainText("Choisir ma table sur le plan");
  restaurant.plan = [];
  await choix.click();
  await expect(fenetreDe(page)).toContainText("Le plan des tables n’est pas encore disponible");
});

test("l’établissement choisi se garde, se change et s’oublie quand sa carte est refusée", async ({
  page,
  serveur,
  application,
}) => {
  await choisir(page, "DISPARU");
  serveur.perturber("GET clients/moi/restaurant/etablissements", { reseau: "coupe" });
  await application.entrer(ADRESSE);
  await expect(page.getByText("Serveur injoignable : vérifiez votre connexion.")).toBeVisible();
  serveur.perturber("GET clients/moi/restaurant/etablissements", {});
  await page.getByRole("button", { name: "Réessayer" }).click();
  const question = page.getByRole("heading", { name: "Dans quel établissement commandez-vous ?" });
  await expect(question).toBeVisible();
  const balcons = page.getByRole("button", { name: /Balcons Votre séjour en cours · chambre 12$/ });
  await balcons.press("Enter");
  await expect(page.locator("#app")).toBeFocused();
  const garde = () => page.evaluate(() => localStorage.getItem("quorvel-client-resto-etab"));
  await expect(page.getByText("Livraison dans votre chambre 12")).toBeVisible();
  expect(await garde()).toBe(CODE);

  await page.getByRole("button", { name: /^Grillades/ }).click();
  await page.getByRole("button", { name: /^Ajouter Poisson braisé au/i }).press("Enter");
  await expect(page.getByRole("button", { name: /^Ajouter un Poisson braisé/i })).toBeFocused();
  await page.getByRole("button", { name: "Valider mes choix" }).click();
  const changer = page.locator("#client-restaurant-changer");
  await changer.click();
  await expect(fenetreDe(page)).toContainText("Votre panier sera vidé");
  await fenetreDe(page).getByRole("button", { name: "Changer" }).click();
  await page.getByRole("button", { name: "Garder Résidence Les Balcons" }).click();
  await expect(page.locator("#client-restaurant-panier")).toContainText("Aucun plat choisi");
  await changer.click();
  await expect(question).toBeVisible();

  serveur.perturber(`GET ${ROUTE}/carte`, { reponse: { http: 404, success: false }, fois: 1 });
  await balcons.click();
  await expect(page.getByText("Carte indisponible.")).toBeVisible();
  expect(await garde()).toBeNull();
  await page.getByRole("button", { name: "Choisir un autre établissement" }).click();
  await expect(page.locator(".rc-etab[aria-current]")).toHaveCount(0);
});

test("une carte en panne laisse aller ailleurs, et garde l’établissement", async ({
  page,
  serveur,
  application,
}) => {
  await figerHeure(page);
  await choisir(page);
  serveur.perturber(`GET ${ROUTE}/carte`, { reponse: { http: 500, success: false } });
  await application.entrer(ADRESSE);
  await expect(page.getByRole("button", { name: "Réessayer" })).toBeVisible();
  const cartes = () => serveur.journal.filter(({ route }) => route.endsWith("HTL-07/carte")).length;
  const avant = cartes();
  const revenir = retenir(page, serveur, `GET ${ROUTE}/carte`);
  await expect(async () => {
    await page.clock.runFor(1000);
    expect(cartes()).toBeGreaterThan(avant);
  }).toPass();
  // Move the stopped clock a little: otherwise, the tap could have the same time as the request.
  await page.clock.runFor(1);
  await page.getByRole("button", { name: "Choisir un autre établissement" }).click();
  await revenir();
  const garder = page.getByRole("button", { name: "Garder Résidence Les Balcons" });
  await expect(async () => {
    await page.clock.runFor(1000);
    await expect(garder).toBeVisible({ timeout: 100 });
  }).toPass();
  await garder.click();
  await expect(page.locator("#client-restaurant-carte")).toBeVisible();
});

test("un séjour mène au restaurant de son établissement, quel que soit le dernier choisi", async ({
  page,
  serveur,
  application,
}) => {
  await choisir(page, "HTL-01");
  const sejour = Array.from(serveur.monde.reservations.values()).find(
    ({ etat, etablissement }) => etat === "EN_SEJOUR" && etablissement.code === CODE,
  );
  await application.entrer(`#/sejour/${CODE}/${sejour?.reference}`);
  await page.getByRole("tab", { name: "Restauration" }).click();
  await page.getByRole("link", { name: "Commander au restaurant" }).click();
  await expect(page.locator("#client-restaurant-livraison")).toContainText("Résidence Les Balcons");
  await expect(page.getByText("Livraison dans votre chambre 12")).toBeVisible();
});

test("l’historique compte les commandes de partout, sans les annulées", async ({
  page,
  serveur,
  application,
}) => {
  const [payee] = serveur.monde.commandes;
  if (!payee) throw new Error("Aucune commande semée.");
  const { commande } = payee;
  serveur.monde.commandes = [
    { ...payee, commande: { ...commande, reference: "CMD-UN", statut: "EN_PREPARATION", total: 4000 } },
    { ...payee, commande: { ...commande, reference: "CMD-123456", statut: "EN_LIVRAISON", total: 6000 } },
    { ...payee, commande: { ...commande, reference: "CMD-654321", statut: "ANNULEE", total: 9000 } },
  ];
  await application.entrer("#/e/client");
  const historique = page.getByRole("button", { name: "Mes commandes au restaurant" });
  await historique.click();
  const chiffres = page.locator(".rc-chiffres b");
  await expect(chiffres).toHaveText(["2", "10\u00a0000\u00a0FCFA", "1"]);
  const inconnue = page.locator(".qcmd", { hasText: "n° 123456" });
  await expect(inconnue).toContainText("Résidence Les Balcons · ");
  await expect(inconnue.locator(".qcmd-etat")).toHaveText("EN_LIVRAISON");
  await expect(inconnue.locator(".fait")).toHaveText(["Reçue"]);
  await expect(page.locator(".qcmd", { hasText: "Annulée" }).locator("ol")).toHaveCount(0);

  const relire = async (trouble: Parameters<Serveur["perturber"]>[1]) => {
    serveur.perturber("GET clients/moi/restaurant/commandes", trouble);
    await fenetreDe(page).getByRole("button", { name: "Fermer", exact: true }).click();
    await historique.click();
  };
  await relire({ reseau: "coupe" });
  await expect(page.getByText("Serveur injoignable.")).toBeVisible();
  await expect(chiffres).toHaveText(["—", "—", "—"]);
  await relire({ reponse: { http: 403, success: false } });
  await expect(page.locator(".rc-liste")).toHaveText("Non disponible");
  await expect(chiffres).toHaveText(["—", "—", "—"]);
});

test("une commande jamais arrivée n’est pas prise pour une ancienne, ni une arrivée passée deux fois", async ({
  page,
  serveur,
  application,
}) => {
  semerCarte(serveur);
  serveur.monde.commandes.length = 0;
  await choisir(page);
  const envoi = `POST ${ROUTE}/commandes`;
  const fenetre = fenetreDe(page);
  const panier = page.locator("#client-restaurant-panier");
  const succes = page.locator("#client-restaurant-succes");
  const ajouter = async (categorie: string | RegExp, plat: string) => {
    await page.getByRole("button", { name: categorie }).click();
    await fenetre.getByRole("button", { name: plat }).click();
    await fenetre.getByRole("button", { name: "Valider mes choix" }).click();
  };
  const jus = () => ajouter("Boissons", "Ajouter JUS DE BISSAP au panier");
  const commander = async (trouble?: Parameters<Serveur["perturber"]>[1]) => {
    if (trouble) serveur.perturber(envoi, { ...trouble, fois: 1 });
    await panier.getByRole("button", { name: "Commander" }).click();
    await fenetre.getByRole("button", { name: "Commander" }).click();
    if (!trouble) return;
    await expect(fenetre).toContainText("Commande non envoyée");
    await fenetre.getByRole("button", { name: "Fermer", exact: true }).click();
  };
  const recues = () =>
    serveur.monde.commandes.map(({ commande }) => commande.lignes.map(({ nom }) => nom).join());
  const perdue = { reseau: "coupe", reponse: { http: 503, success: false } } as const;
  const refusee = { reponse: { http: 422, success: false, message: "Cuisine fermée." } };

  // A first order arrives, then the same dish is ordered again and refused. The first must not pass for the second.
  await application.entrer(ADRESSE);
  await expect(page.getByText("Aucune commande dans cet établissement")).toBeVisible();
  serveur.perturber(LISTE, { reseau: "coupe" });
  await jus();
  await commander();
  await expect(succes).toContainText("envoyée en cuisine");
  await jus();
  await commander(perdue);
  serveur.perturber(LISTE, {});
  await commander(refusee);
  await expect(panier).toContainText("1 article");
  expect(recues()).toEqual(["JUS DE BISSAP"]);

  // The order never arrives, then a dish is added: the whole basket is sent.
  serveur.perturber(LISTE, { reseau: "coupe" });
  await page.reload();
  await jus();
  await commander(perdue);
  await ajouter(/^PLATS/, "Ajouter POULET BRAISÉ au panier");
  serveur.perturber(LISTE, {});
  await commander();
  await expect(succes).toHaveText(/envoyée en cuisine · livraison en chambre 12\.$/);
  await expect(panier).toContainText("Aucun plat choisi");
  expect(recues()).toEqual(["JUS DE BISSAP", "POULET BRAISÉ,JUS DE BISSAP"]);

  // The order arrives but its answer is lost, then a dish is added: only the new dish stays in the basket.
  serveur.perturber(LISTE, { reseau: "coupe" });
  await page.reload();
  await jus();
  await commander({ reseau: "coupe" });
  await ajouter(/^PLATS/, "Ajouter POULET BRAISÉ au panier");
  serveur.perturber(LISTE, {});
  await commander();
  await expect(succes).toContainText("Vos derniers choix ne sont pas partis");
  await expect(panier).toContainText("1 article · 3\u00a0500");
  expect(recues()).toEqual(["JUS DE BISSAP", "POULET BRAISÉ,JUS DE BISSAP", "JUS DE BISSAP"]);
});
