import type { Page } from "@playwright/test";
import type { Serveur } from "../serveur/index.ts";
import { creerCompte, expect, type Outils, retenir, seConnecter, test } from "./outils/application.ts";
import { nouvelEchange } from "./outils/chat.ts";
import { choisirImage } from "./outils/photo.ts";
import { choisirPlat, ouvrirRestaurant } from "./outils/restaurant.ts";
import { ouvrirA1 } from "./outils/sejours.ts";

/** These tests send something, leave the screen, then let the answer come. */

const RESTAURANT = "#/e/client/restaurant";
const COMMANDES = "POST clients/moi/restaurant/{code}/commandes";
const RESERVER = "POST clients/moi/reservations";
const PAIEMENTS = "POST clients/moi/reservations/{code}/{reference}/paiements";
const REFUS = { http: 409, success: false, message: "Trop tard pour aujourd’hui." };

const aller = (page: Page, adresse: string) =>
  page.evaluate((voulue) => window.QUORVEL_APP_CLIENT?.outils.aller(voulue), adresse);

/** Stops the installed clock ten seconds ahead: it can't go back, and the machine may be slow. */
const arreterHeure = async (page: Page) => page.clock.pauseAt(await page.evaluate(() => Date.now() + 10_000));

/** Ends the session on the server, then opens the stays, which ask to sign in. */
async function finirAilleurs(page: Page, serveur: Serveur): Promise<void> {
  serveur.monde.jetons.clear();
  await aller(page, "#/sejours");
  await expect(page).toHaveURL(/#\/connexion\?retour=%23%2Fsejours/);
}

async function commander(page: Page): Promise<void> {
  await page.locator("#client-restaurant-commander").click();
  await page.locator("#dialogue").getByRole("button", { name: "Commander" }).click();
}

const LISTE = "GET clients/moi/restaurant/commandes";

test("un repas dont la réponse se perd ailleurs n’est pas commandé deux fois, ni montré à un autre compte", async ({
  page,
  serveur,
  application,
}) => {
  serveur.monde.commandes.length = 0;
  await ouvrirRestaurant(page, application);
  await choisirPlat(page);
  serveur.perturber(LISTE, { reseau: "coupe" });
  const perdre = retenir(page, serveur, COMMANDES, { reseau: "coupe" });
  await commander(page);
  await aller(page, "#/favoris");
  const annonce = page.getByRole("dialog", { name: "Commande non envoyée" });
  await perdre();
  await annonce.getByRole("button", { name: "Revenir au restaurant" }).click();
  const panier = page.locator("#client-restaurant-panier");
  await expect(panier).toContainText("1 article");
  await commander(page);
  await expect(page.locator("#client-restaurant-succes")).toContainText("envoyée en cuisine");
  expect(serveur.monde.commandes).toHaveLength(1);

  await choisirPlat(page);
  serveur.perturber(COMMANDES, { reseau: "coupe", fois: 1 });
  await commander(page);
  await page.locator("#dialogue").getByRole("button", { name: "Fermer", exact: true }).click();
  // The first order's success message must be gone: the traveller would take it for the second order's.
  await expect(page.locator("#client-restaurant-succes")).toBeHidden();
  await finirAilleurs(page, serveur);
  await creerCompte(page);
  await expect(page).toHaveURL(/#\/sejours$/);
  await aller(page, RESTAURANT);
  await expect(panier).toContainText("Aucun plat choisi");
});

test("un repas dit non envoyé, puis retrouvé en cuisine, se dit à qui est ailleurs", async ({
  page,
  serveur,
  application,
}) => {
  await ouvrirRestaurant(page, application);
  await choisirPlat(page);
  serveur.perturber(LISTE, { reseau: "coupe" });
  serveur.perturber(COMMANDES, { reseau: "coupe", fois: 1 });
  await commander(page);
  const fenetre = page.locator("#dialogue");
  await expect(fenetre).toContainText("rien n’a été envoyé");
  await fenetre.getByRole("button", { name: "Fermer", exact: true }).click();
  await aller(page, "#/favoris");
  serveur.perturber(LISTE, {});
  // The basket is now empty. Without this message, the traveller would order the same meal again.
  const annonce = page.getByRole("dialog", { name: "Commande envoyée" });
  await expect(annonce).toContainText("envoyée en cuisine · livraison en chambre 12.");
});

test("une réservation changée qui n’est jamais partie se dit à qui est ailleurs", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/reserver/HTL-01");
  serveur.monde.reservations.clear();
  const confirmer = page.getByRole("button", { name: "Confirmer la réservation" });
  serveur.perturber(RESERVER, { reseau: "coupe", fois: 1 });
  serveur.perturber("GET clients/moi/reservations", { reseau: "coupe" });
  await confirmer.click();
  await expect(page.getByRole("alert")).toContainText("Serveur injoignable");
  const autre = page.locator(".qr-chambre[aria-pressed=false]").first();
  const type = (await autre.getAttribute("data-type")) ?? "";
  await autre.click();
  await page.getByRole("button", { name: "Une personne de moins" }).click();
  const personnes = await page.locator(".qc-compteur-valeur").innerText();
  // Hold nine answers: the follow-up of stays reads this route too, every ten seconds.
  const repondre = retenir(page, serveur, "GET clients/moi/reservations", { fois: 9 });
  await confirmer.click();
  await aller(page, "#/accueil");
  await repondre();
  const annonce = page.getByRole("dialog");
  await expect(annonce).toContainText("Votre nouveau choix n’a pas été envoyé.");
  await annonce.getByRole("button", { name: "Revenir à mon choix" }).click();
  await expect(page.locator(".qr-chambre[aria-pressed=true]")).toHaveAttribute("data-type", type);
  await expect(page.locator(".qc-compteur-valeur")).toHaveText(personnes);
  expect(serveur.monde.reservations.size).toBe(1);
});

/** Declares a payment that will be refused. The function returned lets the refusal come. */
async function payer({ page, serveur, application }: Outils): Promise<() => Promise<void>> {
  await ouvrirA1(application, serveur.monde, {}, { numero: "0707482130" });
  await page.getByLabel("J’ai lu et j’accepte les conditions").check();
  await page.locator("#app").getByPlaceholder("Montant en FCFA").fill("5000");
  const refuser = retenir(page, serveur, PAIEMENTS, { reponse: REFUS });
  await page.getByRole("button", { name: "J’ai payé, déclarer ce paiement" }).click();
  return refuser;
}

test("un échec dit à qui est ailleurs se retire s’il n’en était pas un", async ({
  page,
  serveur,
  application,
}) => {
  await ouvrirA1(application, serveur.monde, {}, { numero: "0707482130" });
  await page.getByLabel("J’ai lu et j’accepte les conditions").check();
  const montant = page.locator("#app").getByPlaceholder("Montant en FCFA");
  await montant.fill("5000");
  const perdre = retenir(page, serveur, PAIEMENTS, { reseau: "coupe" });
  await page.getByRole("button", { name: "J’ai payé, déclarer ce paiement" }).click();
  await aller(page, "#/accueil");
  const sejour = "GET clients/moi/reservations/{code}/{reference}";
  serveur.perturber(sejour, { reseau: "coupe" });
  await perdre();
  const annonce = page.getByRole("dialog", { name: "Paiement non déclaré" });
  await expect(annonce).toBeVisible();
  serveur.perturber(sejour, {});
  await expect(annonce).toHaveCount(0);
  await page.goBack();
  await expect(page.locator("#app .qs-succes")).toContainText("Paiement déclaré");
  await expect(montant).toHaveValue("");
});

test("sur l’écran de connexion, un échec se dit quand elle mène ailleurs", async ({
  page,
  serveur,
  application,
}) => {
  const refuser = await payer({ page, serveur, application });
  await finirAilleurs(page, serveur);
  await refuser();
  const annonce = page.getByRole("dialog", { name: "Paiement non déclaré" });
  await expect(annonce).toContainText(REFUS.message);
  // The focus is on the window, not on a button: the next key presses nothing.
  await expect(annonce).toBeFocused();
  await annonce.getByRole("button", { name: "Revenir à ma réservation" }).click();
  await expect(page).toHaveURL(/#\/connexion\?retour=%23%2Fsejour%2FHP01%2FA1/);
  await seConnecter(page);
  await expect(page.locator("#app .ligne-erreur:visible")).toHaveText(REFUS.message);
  await expect(page.locator("#app").getByPlaceholder("Montant en FCFA")).toHaveValue("5000");
});

test("ce qui n’est pas passé du profil se dit ailleurs, et après la connexion", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/e/client/profil");
  const refuser = retenir(page, serveur, "PUT clients/moi/fichiers/{nature}", { reponse: REFUS });
  await page.getByRole("button", { name: "Ajouter le recto" }).click();
  await choisirImage(page, "image/png");
  await aller(page, "#/accueil");
  await refuser();
  const annonce = page.getByRole("dialog", { name: "Recto non enregistré" });
  await expect(annonce).toContainText(REFUS.message);
  await annonce.getByRole("button", { name: "Revenir à mon profil" }).click();

  const infos = page.locator("#client-profil-donnees");
  await infos.getByRole("button", { name: "Modifier" }).click();
  await infos.getByLabel("Profession").fill("Sage-femme");
  const perdre = retenir(page, serveur, "PUT clients/moi/infos", { reseau: "coupe", reponse: REFUS });
  await infos.getByRole("button", { name: "Enregistrer" }).click();
  await aller(page, "#/accueil");
  await perdre();
  await page.getByRole("button", { name: "Revenir à mon profil" }).click();
  await expect(infos.getByLabel("Profession")).toHaveValue("Sage-femme");

  await page.getByRole("button", { name: "Changer ma photo de profil" }).first().click();
  serveur.monde.jetons.clear();
  await choisirImage(page, "image/png");
  await seConnecter(page);
  await expect(page.getByText(/^Photo de profil non enregistrée : votre session/)).toBeVisible();
});

test("une annulation quittée qui échoue se dit, et sa feuille revient comme elle était", async ({
  page,
  serveur,
  application,
}) => {
  const reservation = await ouvrirA1(application, serveur.monde);
  await page.getByRole("button", { name: "Annuler ma réservation" }).click();
  const feuille = page.getByRole("dialog", { name: "Annuler la réservation" });
  await feuille.getByLabel("Motif (facultatif)").fill("Imprévu");
  const refuser = retenir(page, serveur, "POST clients/moi/reservations/{code}/{reference}/annulation", {
    reponse: REFUS,
  });
  await feuille.getByRole("button", { name: "Confirmer l’annulation" }).click();
  await aller(page, "#/accueil");
  await refuser();
  const annonce = page.getByRole("dialog", { name: "Réservation non annulée" });
  await annonce.getByRole("button", { name: "Revenir à ma réservation" }).click();
  await expect(feuille.getByRole("alert")).toHaveText(REFUS.message);
  await feuille.getByRole("button", { name: "Confirmer l’annulation" }).click();
  await expect(page.locator("#app .qs-tete")).toContainText("Annulée");
  expect(reservation.motif).toBe("Annulée par le client : Imprévu");
});

test("ce qu’un compte a envoyé ne se dit pas au suivant", async ({ page, serveur, application }) => {
  const refuser = await payer({ page, serveur, application });
  await finirAilleurs(page, serveur);
  await creerCompte(page);
  await expect(page).toHaveURL(/#\/sejours$/);
  await refuser();
  await expect(page.getByText("Aucune réservation en cours")).toBeVisible();
  await expect(page.getByRole("dialog")).toHaveCount(0);
});

test("une réservation qu’un compte allait redemander ne se fait pas au nom du suivant", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/reserver/HTL-01");
  serveur.perturber(RESERVER, { reseau: "coupe", reponse: REFUS, fois: 1 });
  const confirmer = page.getByRole("button", { name: "Confirmer la réservation" });
  await confirmer.click();
  await expect(page.getByRole("alert")).toContainText("Serveur injoignable");
  await page.locator(".qr-chambre[aria-pressed=false]").first().click();
  const aucune = { http: 200, success: true, data: { en_cours: [], passees: [] } };
  const repondre = retenir(page, serveur, "GET clients/moi/reservations", { reponse: aucune, fois: 9 });
  await confirmer.click();
  await finirAilleurs(page, serveur);
  await creerCompte(page);
  await expect(page).toHaveURL(/#\/sejours$/);
  await repondre();
  await expect(page.getByText("Aucune réservation en cours")).toBeVisible();
  expect(serveur.journal.filter(({ route, methode }) => `${methode} ${route}` === RESERVER)).toHaveLength(1);
});

test("deux échecs se disent l’un après l’autre, et pas à qui est en train d’écrire", async ({
  page,
  serveur,
  application,
}) => {
  await page.clock.install();
  const refuser = await payer({ page, serveur, application });
  const perdre = retenir(page, serveur, "POST clients/moi/reservations/{code}/{reference}/numero", {
    reponse: REFUS,
  });
  await page.locator("#app .qs-enregistrer").click();
  await aller(page, "#/chat/HP01");
  await nouvelEchange(page, "Restaurant");
  const message = page.getByLabel("Votre message");
  await arreterHeure(page);
  await message.pressSequentially("Avez-vous ");
  await refuser();
  await page.clock.runFor(150);
  await perdre();
  await page.keyboard.type("du poisson ?");
  await page.clock.runFor(1900);
  const annonce = page.getByRole("dialog");
  await expect(annonce).toHaveCount(0);
  await expect(message).toHaveValue("Avez-vous du poisson ?");
  await page.clock.resume();
  await expect(annonce).toContainText("Paiement non déclaré");
  await annonce.getByRole("button", { name: "Fermer" }).click();
  await expect(annonce).toContainText("Numéro non enregistré");
});

test("l’appui destiné à la page ne ferme pas la fenêtre qui vient sous le doigt", async ({
  page,
  serveur,
  application,
}) => {
  await page.clock.install();
  const refuser = await payer({ page, serveur, application });
  await aller(page, "#/accueil");
  await arreterHeure(page);
  await refuser();
  const annonce = page.getByRole("dialog", { name: "Paiement non déclaré" });
  await expect(annonce).toBeVisible();
  await page.getByRole("link", { name: "Favoris", exact: true }).click();
  await expect(page).toHaveURL(/#\/favoris$/);
  await expect(annonce).toBeVisible();
  await page.clock.runFor(600);
  await annonce.getByRole("button", { name: "Fermer" }).click();
  await expect(annonce).toHaveCount(0);
});

test("une connexion qui tarde ne prend pas la place du compte créé depuis", async ({
  page,
  serveur,
  application,
}) => {
  await application.ouvrir("#/sejours");
  const repondre = retenir(page, serveur, "POST clients/sessions");
  await seConnecter(page);
  await creerCompte(page);
  await expect(page.getByText("Aucune réservation en cours")).toBeVisible();
  await repondre();
  await aller(page, "#/e/client/profil");
  // After a reload, the phone has the session of the new account.
  await page.reload();
  await expect(page.locator("#client-profil-vue h2")).toHaveText("Ali Koné");
});
