import type { Locator, Page } from "@playwright/test";
import {
  type Application,
  creerCompte,
  expect,
  figerHeure,
  finirSession,
  retenir,
  seConnecter,
  test,
} from "./outils/application.ts";
import { choisirPlat, ouvrirRestaurant } from "./outils/restaurant.ts";
import { ouvrirA1, paiement, semerA1 } from "./outils/sejours.ts";

const A1 = "#/sejour/HP01/A1?payer=1";

test("un paiement saisi survit à la fin de la session, et se dit non déclaré", async ({
  page,
  serveur,
  application,
}) => {
  const reservation = semerA1(serveur.monde, {}, { numero: "0707482130" });
  await application.entrer(A1);
  const app = page.locator("#app");
  const montant = app.getByPlaceholder("Montant en FCFA");
  await page.getByLabel("J’ai lu et j’accepte les conditions").check();
  await montant.fill("5000");
  await finirSession(page, serveur);
  await expect(page.getByRole("link", { name: "Se connecter" })).toBeVisible();
  await app.getByPlaceholder("Référence de la transaction").pressSequentially("TX 12");
  await expect(page).toHaveURL(/#\/sejour\//);

  const declarer = page.getByRole("button", { name: "J’ai payé, déclarer ce paiement" });
  await declarer.click();
  await expect(page).toHaveURL(/#\/connexion\?retour=/);
  await seConnecter(page);
  await expect(montant).toHaveValue("5000");
  await expect(app.getByPlaceholder("Référence de la transaction")).toHaveValue("TX 12");
  const erreur = app.getByText("Paiement non déclaré : votre session s’est terminée avant.");
  await expect(erreur).toBeInViewport();
  await declarer.click();
  await expect(page.getByText("Paiement déclaré : l’établissement le vérifie")).toBeVisible();
  expect(reservation.suite.paiements).toMatchObject([{ montant: 5000, reference: "TX 12" }]);
});

/** Puts a dish in the basket. Returns the locator of any open window. */
async function choisirUnPlat(page: Page, application: Application): Promise<Locator> {
  await ouvrirRestaurant(page, application);
  await choisirPlat(page);
  return page.locator("#dialogue > *");
}

test("un panier survit à la fin de la session, pour le même compte seulement", async ({
  page,
  serveur,
  application,
}) => {
  const fenetre = await choisirUnPlat(page, application);
  const panier = page.locator("#client-restaurant-panier");
  const commander = panier.getByRole("button", { name: "Commander" });
  await finirSession(page, serveur);
  await page.waitForTimeout(500);
  await expect(panier).toContainText("1 article");
  await commander.click();
  await expect(page).toHaveURL(/#\/connexion\?retour=/);
  for (const plat of serveur.monde.restaurants.get("HTL-07")?.plats ?? []) plat.prix = 77_000;
  await seConnecter(page);
  await expect(fenetre).toContainText("Commande non envoyée");
  await fenetre.getByRole("button").last().click();
  await expect(panier).toContainText(/1 article.*77.000/);

  await finirSession(page, serveur);
  await commander.click();
  await creerCompte(page);
  await expect(panier).toContainText("Aucun plat choisi");
});

test("une commande restée sans réponse repart après la connexion, et la cuisine ne l’a qu’une fois", async ({
  page,
  serveur,
  application,
}) => {
  serveur.monde.commandes.length = 0;
  serveur.perturber("GET clients/moi/restaurant/commandes", { reseau: "coupe" });
  const fenetre = await choisirUnPlat(page, application);
  const commander = async () => {
    await page.locator("#client-restaurant-commander").click();
    await fenetre.getByRole("button", { name: "Commander" }).click();
  };
  await page.getByRole("radio", { name: "À emporter" }).click();
  serveur.perturber("POST clients/moi/restaurant/{code}/commandes", { reseau: "coupe", fois: 1 });
  await commander();
  await fenetre.getByRole("button", { name: "Fermer", exact: true }).click();
  await finirSession(page, serveur);
  await commander();
  await seConnecter(page);
  await expect(fenetre).toContainText("Commande restée sans réponse");
  await fenetre.getByRole("button", { name: "Fermer", exact: true }).click();
  await commander();
  await expect(page.locator("#client-restaurant-succes")).toContainText("à emporter");
  expect(serveur.monde.commandes).toHaveLength(1);
});

test("une demande d’annulation revient après la connexion comme elle était", async ({
  page,
  serveur,
  application,
}) => {
  const semis = { numero: "0707482130", paiements: [paiement("p1", 20_000, "VALIDE")] };
  const reservation = await ouvrirA1(application, serveur.monde, {}, semis);
  await page.getByRole("button", { name: "Demander l’annulation et le remboursement" }).click();
  const feuille = page.getByRole("dialog");
  const motif = feuille.getByRole("textbox", { name: "Motif" });
  await motif.fill("Ma mère est malade.");
  await feuille.getByPlaceholder("0700000000").fill("0102030405");
  await feuille.getByRole("checkbox").check();
  await finirSession(page, serveur);
  await feuille.getByRole("button", { name: "Envoyer ma demande" }).click();
  await seConnecter(page);
  await expect(feuille.getByRole("alert")).toContainText("Demande d’annulation non envoyée");
  await expect(feuille.getByRole("alert")).toBeInViewport();
  await expect(motif).toHaveValue("Ma mère est malade.");
  await feuille.getByRole("button", { name: "Envoyer ma demande" }).click();
  await expect(feuille).toHaveCount(0);
  expect(reservation.suite.demande).toMatchObject({
    motif: "Ma mère est malade.",
    numero_remboursement: "0102030405",
  });
});

test("ce qui est tapé dans le profil survit à la fin de la session", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/e/client/profil");
  const infos = page.locator("#client-profil-donnees");
  const numero = page.locator("#client-profil-piece").getByLabel("Numéro");
  await numero.fill("20AB12345");
  await infos.getByRole("button", { name: "Modifier" }).click();
  await infos.getByLabel("Profession").fill("Sage-femme");
  await finirSession(page, serveur);
  await infos.getByRole("button", { name: "Enregistrer" }).click();
  await seConnecter(page);
  await expect(page.getByText(/non enregistrées? : votre session/)).toBeVisible();
  await expect(numero).toHaveValue("20AB12345");
  await infos.getByRole("button", { name: "Enregistrer" }).click();
  await expect(infos.getByText("Sage-femme")).toBeVisible();
  await expect(numero).toHaveValue("20AB12345");
});

test("un compte qui tarde ouvre la session quand il arrive", async ({ page, serveur, application }) => {
  await figerHeure(page);
  await application.connecter();
  const repondre = retenir(page, serveur, "GET clients/moi");
  await application.ouvrir("#/sejours");
  await page.clock.runFor(10_100);
  await expect(page).toHaveURL(/#\/connexion\?retour=%23%2Fsejours/);
  await repondre();
  await expect(page).toHaveURL(/#\/sejours$/);
  await expect(page.locator("#app .qs-carte").first()).toBeVisible();
});

test("une connexion acceptée attend son compte", async ({ page, serveur, application }) => {
  await figerHeure(page);
  await application.ouvrir("#/favoris");
  const repondre = retenir(page, serveur, "GET clients/moi");
  await seConnecter(page);
  await expect.poll(() => serveur.journal.some(({ route }) => route === "clients/moi")).toBe(true);
  await page.clock.runFor(25_000);
  await repondre();
  await expect(page.getByRole("heading", { name: "2 établissements favoris" })).toBeVisible();
  await expect(page.getByRole("dialog")).toHaveCount(0);
});

test("des favoris qui ne viennent pas n’empêchent pas de se connecter", async ({
  page,
  serveur,
  application,
}) => {
  await application.ouvrir("#/sejours");
  serveur.perturber("GET clients/moi/favoris", { reseau: "coupe" });
  await seConnecter(page);
  await expect(page.locator("#app .qs-carte").first()).toBeVisible();
  await expect(page.getByRole("dialog")).toHaveCount(0);
});

test("la fin de la session ne change que les barres d’un écran public, et laisse les cœurs qu’elle peut", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/catalogue");
  await page.getByText("Autour de moi").click();
  await page.getByRole("button", { name: "Afficher les établissements" }).click();
  const carte = page.locator("#qc-proche-liste .qc-carte-etab, #qc-proche-liste a").first();
  await expect(carte).toBeVisible();
  const favoris = page.locator("#qc-proche-liste .qc-favori[aria-pressed=true]");
  const nombre = await favoris.count();

  // One route answers 401 while the account still answers: the session goes on.
  const confirmer = retenir(page, serveur, "GET clients/moi");
  serveur.perturber("GET clients/moi/codes", { reponse: { http: 401, success: false }, fois: 1 });
  await confirmer();
  await expect(favoris).toHaveCount(nombre);

  await finirSession(page, serveur);
  await expect(page.getByRole("link", { name: "Se connecter" })).toBeVisible();
  await expect(page.getByRole("link", { name: "Compte", exact: true })).toBeVisible();
  await page.waitForTimeout(600);
  await expect(carte).toBeVisible();
});
