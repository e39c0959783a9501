import type { Locator, Page } from "@playwright/test";
import { confirmer } from "../serveur/bureau.ts";
import type { Serveur } from "../serveur/index.ts";
import { creerCompte, expect, finirSession, seConnecter, test } from "./outils/application.ts";
import { ouvrirA1, paiement, semerA1 } from "./outils/sejours.ts";

const AILLEURS = "Ailleurs";

/** Adds another booking. The function returned confirms it, which brings a bubble over any screen. */
function semerAilleurs({ monde }: Serveur): () => void {
  const [a1] = monde.reservations.values();
  if (!a1) throw new Error("Aucune réservation semée.");
  const autre = {
    ...structuredClone(a1),
    reference: "B2",
    type_chambre: AILLEURS,
    etat: "DEMANDEE" as const,
  };
  autre.suite = { ...autre.suite, paiements: [], numero: null };
  monde.reservations.set("B2", autre);
  return () => confirmer(autre);
}

/**
 * Confirms the other booking and taps its bubble. The follow-up of stays looks for news when the application
 * returns to the foreground.
 */
async function toucherNouvelle(page: Page, annoncer: () => void): Promise<void> {
  const regarder = () => page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
  await regarder();
  await page.waitForFunction(() => localStorage.getItem("quorvel-client-suivi")?.includes("B2"));
  annoncer();
  await regarder();
  await page.locator(".qs-bulle").click();
}

/** Fields, each with the text to type in it. */
type Champs = [champ: Locator, valeur: string][];

async function remplir(champs: Champs): Promise<void> {
  for (const [champ, valeur] of champs) await champ.fill(valeur);
}

async function verifier(champs: Champs, vides = false): Promise<void> {
  for (const [champ, valeur] of champs) await expect(champ).toHaveValue(vides ? "" : valeur);
}

test("ce qui est commencé dans un séjour s’y retrouve jusqu’à l’envoi, pour son compte seulement", async ({
  page,
  serveur,
  application,
}) => {
  const semis = { numero: "0707482130", paiements: [paiement("p1", 20_000, "VALIDE")] };
  const reservation = semerA1(serveur.monde, { etat: "CONFIRMEE" }, semis);
  const annoncer = semerAilleurs(serveur);
  await application.entrer("#/sejour/HP01/A1");
  const app = page.locator("#app");
  await app.getByRole("tab", { name: "Réclamation" }).click();
  const reclamation: Champs = [
    [app.getByLabel("Objet"), "Climatisation"],
    [app.getByLabel("Description"), "Elle goutte sur le lit."],
  ];
  const declaration: Champs = [
    [app.getByPlaceholder("Montant en FCFA"), "5000"],
    [app.getByPlaceholder("Référence de la transaction"), "TX 12"],
  ];
  const feuille = page.getByRole("dialog");
  const demande: Champs = [
    [feuille.getByLabel("Motif", { exact: true }), "Ma mère est malade."],
    [feuille.getByPlaceholder("0700000000"), "+225 07 07 48 21 30"],
  ];
  const demander = app.getByRole("button", { name: "Demander l’annulation et le remboursement" });
  await remplir([...reclamation, ...declaration]);
  await demander.click();
  await remplir(demande);
  await feuille.getByRole("checkbox").check();

  await toucherNouvelle(page, annoncer);
  await expect(app.locator(".qs-tete")).toContainText(AILLEURS);
  await verifier(declaration, true);
  await app.getByRole("button", { name: "Annuler ma réservation" }).click();
  const annulation: Champs = [[feuille.getByLabel("Motif (facultatif)"), "Imprévu"]];
  await remplir(annulation);
  await page.goBack();
  await verifier([...reclamation, ...declaration]);
  await demander.click();
  await verifier(demande);
  await page.keyboard.press("Escape");
  await app.getByRole("button", { name: "Envoyer la réclamation" }).click();
  await expect(app.getByText("Réclamation envoyée.")).toBeVisible();

  await page.goForward();
  await app.getByRole("button", { name: "Annuler ma réservation" }).click();
  await verifier(annulation);
  await page.keyboard.press("Escape");
  await finirSession(page, serveur);
  await page.getByRole("link", { name: "Séjours" }).click();
  await seConnecter(page);
  await app.locator(".qs-carte", { hasNotText: AILLEURS }).click();
  await verifier(declaration);
  await verifier(reclamation, true);
  await demander.click();
  await verifier(demande);
  await feuille.getByRole("button", { name: "Envoyer ma demande" }).click();
  await expect(feuille).toHaveCount(0);
  expect(reservation.suite.demande?.numero_remboursement).toBe("2250707482130");

  await finirSession(page, serveur);
  await page.getByRole("link", { name: "Séjours" }).click();
  await creerCompte(page);
  await expect(page).toHaveURL(/#\/sejours$/);
  const [, nouveau] = serveur.monde.comptes.keys();
  reservation.compte = nouveau ?? "";
  await page.evaluate(() => {
    location.hash = "#/sejour/HP01/A1";
  });
  await verifier(declaration, true);
});

test("ce qui est parti malgré une réponse perdue ne revient pas", async ({ page, serveur, application }) => {
  const { suite } = await ouvrirA1(
    application,
    serveur.monde,
    { etat: "CONFIRMEE" },
    { numero: "0707482130" },
  );
  const app = page.locator("#app");
  await app.getByRole("tab", { name: "Réclamation" }).click();
  const champs: Champs = [
    [app.getByLabel("Objet"), "Climatisation"],
    [app.getByLabel("Description"), "Elle goutte sur le lit."],
    [app.getByPlaceholder("Montant en FCFA"), "5000"],
  ];
  await remplir(champs);
  await app.getByLabel("J’ai lu et j’accepte les conditions").check();
  const envois = ["Envoyer la réclamation", "J’ai payé, déclarer ce paiement"];
  const lectures = ["", "/complet"].map((suite) => `GET clients/moi/reservations/{code}/{reference}${suite}`);
  for (const lecture of lectures) serveur.perturber(lecture, { reseau: "coupe" });
  for (const [rang, envoi] of envois.entries()) {
    const route = rang === 0 ? "reclamations" : "paiements";
    serveur.perturber(`POST clients/moi/reservations/{code}/{reference}/${route}`, { reseau: "coupe" });
    await app.getByRole("button", { name: envoi }).click();
    await expect(app.locator(".ligne-erreur:visible")).toHaveCount(rang + 1);
  }
  await verifier(champs);
  await page.getByRole("link", { name: "Séjours" }).click();
  for (const lecture of lectures) serveur.perturber(lecture, {});
  await app.locator(".qs-carte").click();
  await expect(app.getByText("Réclamation envoyée.")).toBeVisible();
  await expect(app.getByText("Paiement déclaré :")).toBeVisible();
  await verifier(champs, true);
  expect([suite.reclamations.length, suite.paiements.length]).toEqual([1, 1]);
});

test("ce qui est écrit à l’assistant se retrouve, jusqu’à ce que le message parte", async ({
  page,
  application,
}) => {
  await application.entrer("#/etablissement/HTL-01");
  await page.getByRole("button", { name: "Chat IA" }).click();
  const plus = page.getByRole("button", { name: "Nouvel échange" });
  const fenetre = page.getByRole("dialog");
  const intitule: Champs = [[fenetre.getByLabel("Intitulé"), "Arrivée tardive"]];
  await plus.click();
  await fenetre.getByRole("button", { name: "Séjour" }).click();
  await remplir(intitule);
  await page.goBack();
  await page.goForward();
  await plus.click();
  await verifier(intitule);
  await expect(fenetre.getByRole("button", { name: "Séjour" })).toHaveAttribute("aria-pressed", "true");
  // After "Annuler", the form opens empty.
  await fenetre.getByRole("button", { name: "Annuler" }).click();
  await plus.click();
  await verifier(intitule, true);
  await expect(fenetre.getByRole("button", { name: "Séjour" })).toHaveAttribute("aria-pressed", "false");
  await remplir(intitule);
  await fenetre.getByRole("button", { name: "Démarrer" }).click();

  const message: Champs = [[page.getByLabel("Votre message"), "À quelle heure\nfermez-vous ?\nMerci."]];
  await remplir(message);
  const hauteur = () => page.getByLabel("Votre message").evaluate((champ) => champ.clientHeight);
  const haut = await hauteur();
  await page.goBack();
  await plus.click();
  await verifier(intitule, true);
  await page.goForward();
  await verifier(message);
  expect(await hauteur()).toBe(haut);
  await page.getByRole("button", { name: "Envoyer" }).click();
  await page.goBack();
  await page.goForward();
  await verifier(message, true);
});

test("une inscription se retrouve sans ses mots de passe, et n’attend personne d’autre", async ({
  page,
  serveur,
  application,
}) => {
  await application.ouvrir("#/sejours");
  const connexion: Champs = [[page.getByLabel("Téléphone ou e-mail"), "07 07 12 34 56"]];
  await remplir(connexion);
  await page.getByRole("link", { name: "Créer un compte" }).click();
  const identite: Champs = [
    [page.getByLabel("Nom complet"), "Ali Koné"],
    [page.getByLabel("Téléphone"), "+225 07 07 00 00 01"],
    [page.getByLabel("E-mail", { exact: true }), "ali@exemple.ci"],
  ];
  const secrets: Champs = [
    [page.getByLabel("Mot de passe", { exact: true }), "motdepasse"],
    [page.getByLabel("Confirmer le mot de passe"), "motdepasse"],
  ];
  await remplir([...identite, ...secrets]);
  await page.getByRole("link", { name: "J’ai déjà un compte" }).click();
  await verifier(connexion, true);
  await page.getByRole("link", { name: "Créer un compte" }).click();
  await verifier(identite);
  await verifier(secrets, true);
  await page.getByRole("link", { name: "J’ai déjà un compte" }).click();
  await seConnecter(page);
  await page.locator("#app .qs-carte").first().waitFor();
  await finirSession(page, serveur);
  await page.getByRole("link", { name: "Créer un compte" }).click();
  await verifier([...identite, ...secrets], true);
});

test("une page de l’espace où l’on écrit demande avant qu’une nouvelle la fasse quitter", async ({
  page,
  serveur,
  application,
}) => {
  semerA1(serveur.monde);
  const annoncer = semerAilleurs(serveur);
  await application.entrer("#/e/client/profil");
  const numero: Champs = [[page.locator("#pc-numero"), "CI-0042"]];
  await remplir(numero);
  await toucherNouvelle(page, annoncer);
  const question = page.getByRole("alertdialog", { name: "Quitter le formulaire" });
  await question.getByRole("button", { name: "Continuer la saisie" }).click();
  await verifier(numero);
  await expect(page).toHaveURL(/#\/e\/client\/profil$/);
});
