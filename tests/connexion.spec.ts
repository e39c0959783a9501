import type { Page } from "@playwright/test";
import { type Application, creerCompte, expect, retenir, seConnecter, test } from "./outils/application.ts";

/** Goes from the home page to the favourites, which need a session. */
async function demanderFavoris(page: Page, application: Application): Promise<void> {
  await application.ouvrir("#/accueil");
  await page.getByRole("link", { name: "Favoris", exact: true }).click();
}

const ECHEC = '{"success":false,"message":"Message de bienvenue non envoyé."}';

const erreur = (page: Page) => page.getByRole("alert");

test("la connexion dit ce qui manque, puis mène où l’on allait sans rester dans l’historique", async ({
  page,
  serveur,
  application,
}) => {
  await demanderFavoris(page, application);
  await expect(page).toHaveURL(/#\/connexion\?retour=%23%2Ffavoris&motif=favori$/);
  await expect(page.getByText("Connectez-vous pour enregistrer vos établissements favoris.")).toBeVisible();

  await seConnecter(page, "bienvenue", "   ");
  await expect(erreur(page)).toHaveText("Indiquez votre téléphone ou votre e-mail, et votre mot de passe.");
  const demandes = () => serveur.journal.filter(({ route }) => route === "clients/sessions");
  expect(demandes()).toEqual([]);

  serveur.perturber("POST clients/sessions", { reseau: "coupe" });
  await seConnecter(page);
  await expect(erreur(page)).toHaveText("Serveur injoignable : la connexion demande le réseau.");
  await expect(page.getByLabel("Mot de passe")).toHaveValue("bienvenue");
  serveur.perturber("POST clients/sessions", {});

  await seConnecter(page, "autre mot");
  await expect(erreur(page)).toHaveText("Identifiant ou mot de passe incorrect.");
  await expect(page.getByLabel("Mot de passe")).toHaveValue("");
  await page.getByLabel("Mot de passe").fill("b");
  await expect(erreur(page)).toBeHidden();

  await seConnecter(page);
  await expect(page.getByRole("heading", { name: "2 établissements favoris" })).toBeVisible();
  expect(demandes().at(-1)?.corps).toEqual({
    identifiant: "07 07 12 34 56",
    mot_de_passe: "bienvenue",
    appareil: {
      identifiant: expect.stringMatching(/^qc-[\da-f]{24}$/),
      libelle: "QUORVEL Client",
      plateforme: "android",
      version_app: "1.0.0",
    },
  });
  await page.goBack();
  await expect(page).toHaveURL(/#\/accueil$/);
});

test("l’inscription mène à chaque champ à corriger, et n’envoie rien avant", async ({
  page,
  serveur,
  application,
}) => {
  await demanderFavoris(page, application);
  await page.getByRole("link", { name: "Créer un compte" }).click();
  await expect(page).toHaveURL(/#\/inscription\?retour=%23%2Ffavoris$/);
  const champ = (nom: string) => page.getByLabel(nom, { exact: true });
  await expect(champ("Nom complet")).toBeFocused();
  const creer = page.getByRole("button", { name: "Créer mon compte" });

  for (const [nom, saisie, message] of [
    ["Nom complet", "Al ", "Indiquez votre nom complet."],
    ["Téléphone", "", "Indiquez un numéro de téléphone ou une adresse e-mail."],
    ["Mot de passe", "1234567", "Le mot de passe doit contenir au moins 8 caractères."],
    ["Confirmer le mot de passe", "Motdepasse", "Les deux mots de passe ne sont pas identiques."],
  ] as const) {
    await champ(nom).fill(saisie);
    await creer.click();
    await expect(erreur(page)).toHaveText(message);
    await expect(champ(nom)).toBeFocused();
    await expect(erreur(page)).toBeInViewport();
    if (nom === "Nom complet") await champ(nom).fill("Ali");
    if (nom === "Téléphone") await champ("E-mail").fill("aya.kouassi@exemple.ci");
    if (nom === "Mot de passe") await champ(nom).fill("motdepasse");
  }
  const demandes = () => serveur.journal.filter(({ route }) => route === "clients/inscription");
  expect(demandes()).toEqual([]);

  await champ("Confirmer le mot de passe").fill("motdepasse");
  await creer.click();
  await expect(erreur(page)).toHaveText("Un compte existe déjà avec cette adresse e-mail.");
  await expect(champ("E-mail")).toBeFocused();

  await champ("E-mail").fill("ali@exemple.ci");
  serveur.perturber("POST clients/inscription", { reponse: { http: 503, success: false }, fois: 1 });
  await creer.click();
  await expect(erreur(page)).toHaveText("Serveur indisponible : réessayez dans un instant.");
  await creer.click();
  await expect(page.getByText("Aucun favori pour le moment")).toBeVisible();
  expect(demandes().at(-1)?.corps).not.toHaveProperty("telephone");
  await page.goBack();
  await expect(page).toHaveURL(/#\/accueil$/);
});

for (const [nom, trouble] of [
  ["coupée", { reseau: "coupe" }],
  ["d’erreur", { brut: { http: 500, type: "application/json", corps: '{"success":false}' } }],
  ["d’erreur, avec sa phrase", { brut: { http: 500, type: "application/json", corps: ECHEC } }],
  ["illisible", { brut: { http: 502, type: "text/html", corps: "<h1>502</h1>" } }],
] as const) {
  test(`un compte créé s’ouvre au premier appui, sur une réponse ${nom}`, async ({
    page,
    serveur,
    application,
  }) => {
    await demanderFavoris(page, application);
    serveur.perturber("POST clients/inscription", trouble);
    await creerCompte(page);
    await expect(page.getByText("Aucun favori pour le moment")).toBeVisible();
  });
}

test("une panne n’est pas un refus, mais une réponse : le mot de passe s’efface", async ({
  page,
  serveur,
  application,
}) => {
  await demanderFavoris(page, application);
  serveur.perturber("POST clients/sessions", { reponse: { http: 500, success: false } });
  await seConnecter(page);
  await expect(erreur(page)).toHaveText("Serveur indisponible : réessayez dans un instant.");
  await expect(page.getByLabel("Mot de passe")).toHaveValue("");
});

test("revenu là où il s’est connecté, le voyageur n’a qu’un pas à faire pour en repartir", async ({
  page,
  application,
}) => {
  await application.ouvrir("#/accueil");
  await page.evaluate(() => window.QUORVEL_APP_CLIENT?.outils.aller("#/etablissement/HTL-01"));
  await page.getByRole("link", { name: "Se connecter" }).click();
  await page.getByRole("link", { name: "Créer un compte" }).click();
  await page.getByRole("link", { name: "J’ai déjà un compte" }).click();
  await seConnecter(page);
  await expect(page).toHaveURL(/#\/etablissement\/HTL-01$/);
  await page.getByRole("link", { name: "Mon espace" }).first().waitFor();
  await page.goBack();
  await expect(page).toHaveURL(/#\/accueil$/);
});

for (const lue of [true, false]) {
  test(`une connexion acceptée dont le compte ne vient pas le dit, puis se termine seule, ${lue ? "ce message lu" : "et ce message avec elle"}`, async ({
    page,
    serveur,
    application,
  }) => {
    await demanderFavoris(page, application);
    serveur.perturber("GET clients/moi", { reseau: "coupe" });
    await seConnecter(page);
    const fenetre = page.getByRole("dialog", { name: "Connexion" });
    await expect(fenetre).toContainText("Serveur injoignable : la connexion demande le réseau.");
    if (lue) {
      await fenetre.getByRole("button").click();
      await expect(erreur(page)).toHaveCount(0);
      // A tap in a field doesn't stop the first sign-in, which ends once the network is back.
      await page.getByLabel("Téléphone ou e-mail").click();
    }
    serveur.perturber("GET clients/moi", {});
    await page.evaluate(() => dispatchEvent(new Event("online")));
    await expect(page).toHaveURL(/#\/favoris$/);
    await expect(fenetre).toHaveCount(0);
  });
}

test("une connexion acceptée dont le compte est refusé dit la raison du serveur", async ({
  page,
  serveur,
  application,
}) => {
  await demanderFavoris(page, application);
  const message = "Compte suspendu : appelez-nous.";
  serveur.perturber("GET clients/moi", { reponse: { http: 403, success: false, message } });
  await seConnecter(page);
  await expect(page.getByRole("dialog", { name: "Connexion" })).toContainText(message);
});

test("qui n’attend pas la fin de la connexion reste où il est allé", async ({
  page,
  serveur,
  application,
}) => {
  // Without the portal, the home page has no map: a page with a map is never refreshed in place.
  await application.sansPortail();
  await demanderFavoris(page, application);
  const repondre = retenir(page, serveur, "POST clients/sessions");
  await seConnecter(page);
  await page.goBack();
  await repondre();
  await expect(page.getByRole("link", { name: "Mon espace" })).toHaveCount(2);
  await expect(page).toHaveURL(/#\/accueil$/);
});

test("sans adresse de serveur, les deux écrans le disent et ne demandent rien", async ({
  page,
  application,
}) => {
  await page.route("**/config.js?v=*", (requete) =>
    requete.fulfill({ contentType: "text/javascript", body: "window.QUORVEL_CLIENT_CONFIG = {};" }),
  );
  await application.ouvrir("#/accueil");
  for (const ecran of ["connexion", "inscription"]) {
    await page.evaluate((nom) => window.QUORVEL_APP_CLIENT?.outils.aller(`#/${nom}`), ecran);
    await expect(page.locator(".qc-ecran > :last-child")).toHaveText(
      "Application non configurée : l’adresse du serveur QUORVEL est absente.",
    );
  }
});

test("une session finie sur le serveur mène à la connexion, et ramène où l’on lisait", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/accueil");
  await expect(page.getByRole("link", { name: "Mon espace" }).first()).toBeVisible();
  serveur.monde.jetons.clear();
  await page.getByRole("link", { name: "Séjours" }).click();
  await expect(page).toHaveURL(/#\/connexion\?retour=%23%2Fsejours/);
  await seConnecter(page);
  await expect(page.locator("#app .qs-carte").first()).toBeVisible();
});
