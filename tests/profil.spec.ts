import type { Page } from "@playwright/test";
import type { SyntheseProfil } from "../src/voyageur/profil-client/publie.ts";
import { creerCompte, expect, retenir, test } from "./outils/application.ts";
import { choisirImage } from "./outils/photo.ts";

const SYNTHESE: SyntheseProfil = {
  nom: "Aya Kouassi",
  initiales: "AK",
  telephone: "",
  email: "",
  identifiant: "A1C9E5F0",
  inscription: "14 mars 2025",
  statut: "",
  derniereVisite: "Aucune pour le moment",
  niveau: "Bronze",
  points: "0",
  terminees: 1,
  suivant: "Argent",
  restant: 500,
  progression: 0,
  reservations: 0,
  hotels: 0,
  hotelsListe: [],
};

async function ouvrirProfil(page: Page): Promise<void> {
  await page.locator("#app h1").waitFor();
  await page.evaluate((synthese) => {
    // Use an address of "Mon espace": a refresh doesn't draw its screens again.
    history.replaceState(null, "", "#/e/client/profil");
    const profil = window.QUORVEL_PROFIL_CLIENT?.construire({ changerProfil: null }, synthese);
    const barre = document.querySelector(".qc-entete");
    if (profil && barre) document.getElementById("app")?.replaceChildren(barre, profil);
  }, SYNTHESE);
}

test("la photo se réduit, se montre partout, et se retire", async ({ page, serveur, application }) => {
  await application.entrer("#/accueil");
  await ouvrirProfil(page);
  const changer = page.getByRole("button", { name: "Changer ma photo de profil" });

  await changer.click();
  await choisirImage(page, "image/gif");
  await expect(page.getByRole("status")).toHaveText("Choisissez une photo (JPEG, PNG ou WebP).");
  const envois = () => serveur.journal.filter(({ methode }) => methode === "PUT").length;
  expect(envois()).toBe(0);

  await changer.click();
  await choisirImage(page, "image/png");
  await expect(page.getByRole("status")).toHaveText("Photo de profil enregistrée.");
  await expect(changer).toHaveCount(1);
  await expect(page.locator(".qc-avatar")).toHaveClass(/avec-photo/);
  const taille = await page.evaluate(async () => {
    const image = new Image();
    image.src = window.QUORVEL_PHOTO?.get() ?? "";
    await image.decode();
    return [image.src.slice(0, 15), image.naturalWidth, image.naturalHeight];
  });
  expect(taille).toEqual(["data:image/jpeg", 900, 600]);

  serveur.perturber("DELETE clients/moi/fichiers/photo", { reseau: "coupe", fois: 1 });
  await page.getByRole("button", { name: "Retirer la photo" }).click();
  await expect(page.getByRole("status")).toHaveText("Photo non retirée.");
  await page.getByRole("button", { name: "Retirer la photo" }).click();
  await expect(page.getByRole("status")).toHaveText("Photo retirée.");
  await expect(page.locator(".qc-avatar")).toHaveText("AK");
  await expect(page.locator(".avec-photo")).toHaveCount(0);
});

test("une photo gardée se montre sans changer l’écran à chaque rafraîchissement", async ({
  page,
  serveur,
  application,
}) => {
  await application.connecter();
  const [compte] = serveur.monde.comptes.values();
  const jpeg = Buffer.from([0xff, 0xd8, 0xff, 0xe0]);
  serveur.monde.profils.get(compte?.id ?? "")?.images.set("photo", jpeg);
  serveur.monde.portail.publie = false;
  await application.ouvrir("#/accueil");
  const avatar = page.locator(".qc-avatar");
  await expect(avatar).toHaveClass(/avec-photo/);
  await page.locator(".qv-hotel").first().waitFor();
  await page.evaluate(() => {
    const temoin = document.querySelector(".qc-avatar");
    if (!temoin) return;
    new MutationObserver(() => {
      document.body.dataset.repeint = "oui";
    }).observe(temoin, { attributes: true });
  });
  await application.rafraichir();
  expect(await page.evaluate(() => document.body.dataset.repeint)).toBeUndefined();

  await page.evaluate(() => window.QUORVEL_PHOTO?.synchroniser(null));
  await expect(avatar).toHaveClass(/avec-photo/);

  // An address of another site isn't accepted as a photo.
  await page.evaluate(() => window.QUORVEL_PHOTO?.set("https://ailleurs.example/x.jpg"));
  await expect(avatar).not.toHaveClass(/avec-photo/);
});

test("les informations et la pièce gardent ce qui est tapé quand le serveur refuse ou se tait", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/accueil");
  await ouvrirProfil(page);
  const infos = page.locator("#client-profil-donnees");
  await expect(infos).toContainText("1 information à compléter");
  await infos.getByRole("button", { name: "Modifier" }).click();
  await infos.getByLabel("Profession").fill("Sage-femme");
  await infos.getByLabel("Prénoms").fill(" ");
  const enregistrer = infos.getByRole("button", { name: "Enregistrer" });
  await enregistrer.click();
  await expect(infos.getByRole("alert")).toHaveText("Le nom et les prénoms sont obligatoires.");
  await infos.getByLabel("Prénoms").fill("Aya Marie");
  serveur.perturber("PUT clients/moi/infos", {
    reponse: { http: 422, success: false, message: "Date refusée.", data: { champ: "date_naissance" } },
    fois: 1,
  });
  await enregistrer.click();
  await expect(infos.getByRole("alert")).toHaveText("Date refusée.");
  await expect(infos.getByLabel("Date de naissance")).toBeFocused();
  serveur.perturber("PUT clients/moi/infos", { reseau: "coupe", fois: 1 });
  serveur.perturber("GET clients/moi/infos", { reseau: "coupe", fois: 1 });
  await enregistrer.click();
  await expect(infos.getByRole("alert")).toHaveText("Serveur injoignable.");
  // The server has saved the form, though its answer was lost. "Annuler" shows the old information at once, since the
  // network may still be down, then what the server has.
  const relire = retenir(page, serveur, "GET clients/moi/infos");
  await infos.getByRole("button", { name: "Annuler" }).click();
  await expect(infos).toContainText("1 information à compléter");
  await relire();
  await expect(infos).toContainText("Sage-femme");
  await infos.getByRole("button", { name: "Modifier" }).click();
  await enregistrer.click();
  await expect(page.getByRole("heading", { name: "Aya Marie Kouassi" })).toBeVisible();
  await expect(infos).toContainText("Sage-femme");

  const piece = page.locator("#client-profil-piece");
  await expect(piece).not.toContainText("indisponible");
  await piece.getByLabel("Numéro").fill("12 ");
  const maj = piece.getByRole("button", { name: "Mettre à jour" });
  await maj.click();
  await expect(page.getByRole("status")).toHaveText("Indiquez le type et le numéro de la pièce.");
  await expect(page.getByRole("status")).toBeInViewport();
  await piece.getByLabel("Type").selectOption("PASSEPORT");
  await piece.getByLabel("Numéro").fill("20AB12345");
  await piece.getByRole("button", { name: "Ajouter le recto" }).click();
  await choisirImage(page, "image/png");
  await expect(piece.getByRole("button", { name: "Recto · remplacer" })).toBeVisible();
  serveur.perturber("PUT clients/moi/piece", { reponse: { http: 500, success: false }, fois: 1 });
  await maj.click();
  await expect(page.getByRole("status")).toHaveText("La demande n’a pas abouti. Réessayez.");
  const accepter = retenir(page, serveur, "PUT clients/moi/fichiers/{nature}");
  await piece.getByRole("button", { name: "Ajouter le verso" }).click();
  await choisirImage(page, "image/png");
  await maj.click();
  await expect(piece).toContainText("Passeport : la page d’identité (recto) suffit.");
  await expect(piece.getByLabel("Numéro")).toHaveValue("20AB12345");
  await expect(piece.getByRole("button", { name: "Verso · Envoi…" })).toBeVisible();
  await accepter();
  await expect(piece.getByRole("button", { name: "Verso · remplacer" })).toBeVisible();
});

test("ce que le serveur a enregistré l’est aussi à l’écran, même si sa réponse se perd", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/e/client/profil");
  const infos = page.locator("#client-profil-donnees");
  await infos.getByRole("button", { name: "Modifier" }).click();
  await infos.getByLabel("Prénoms").fill("Marie-Ange");
  serveur.perturber("PUT clients/moi/infos", { reseau: "coupe" });
  await infos.getByRole("button", { name: "Enregistrer" }).click();
  await expect(page.getByText("Informations personnelles enregistrées.")).toBeVisible();
  await expect(page.getByRole("heading", { name: "Marie-Ange Kouassi" })).toBeVisible();

  const piece = page.locator("#client-profil-piece");
  await piece.getByLabel("Type").selectOption("PASSEPORT");
  serveur.perturber("PUT clients/moi/piece", { reseau: "coupe" });
  await piece.getByRole("button", { name: "Mettre à jour" }).click();
  await expect(page.getByText("Pièce d’identité enregistrée.")).toBeVisible();
});

test("de deux formulaires sans réponse, le profil rouvert dit l’un enregistré et garde l’autre", async ({
  page,
  serveur,
  application,
}) => {
  await page.clock.install();
  await application.entrer("#/e/client/profil");
  const infos = page.locator("#client-profil-donnees");
  const piece = page.locator("#client-profil-piece");
  await infos.getByRole("button", { name: "Modifier" }).click();
  await infos.getByLabel("Prénoms").fill("Marie-Ange");
  await piece.getByLabel("Numéro").fill("20AB12345");
  for (const route of ["infos", "piece"])
    serveur.perturber(`GET clients/moi/${route}`, { reseau: "coupe", fois: 1 });
  const pertes = [
    retenir(page, serveur, "PUT clients/moi/infos", { reseau: "coupe" }),
    // The server saves nothing.
    retenir(page, serveur, "PUT clients/moi/piece", { reponse: { http: 503, success: false } }),
  ];
  await infos.getByRole("button", { name: "Enregistrer" }).click();
  await piece.getByRole("button", { name: "Mettre à jour" }).click();
  const aller = (adresse: string) =>
    page.evaluate((voulue) => window.QUORVEL_APP_CLIENT?.outils.aller(voulue), adresse);
  await aller("#/accueil");
  for (const perdre of pertes) await perdre();
  await page.getByRole("dialog", { name: "Informations" }).getByRole("button", { name: "Fermer" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Revenir à mon profil" }).click();
  const enregistrees = page.getByText("Informations personnelles enregistrées.");
  await enregistrees.waitFor();
  await page.clock.runFor(2000);
  await expect(enregistrees).toBeVisible();
  await expect(piece.getByLabel("Numéro")).toHaveValue("20AB12345");
});

test("la photo d’un compte, venue tard, n’est pas celle du suivant", async ({
  page,
  serveur,
  application,
}) => {
  await application.connecter();
  const reponse = { http: 200, success: true, data: { image: "data:image/png;base64,AAAA" } };
  const [compte] = serveur.monde.comptes.values();
  serveur.monde.profils.get(compte?.id ?? "")?.images.set("photo", Buffer.from([0xff, 0xd8, 0xff, 0xe0]));
  const repondre = retenir(page, serveur, "GET clients/moi/fichiers/{nature}", { reponse });
  await application.ouvrir("#/accueil");
  await expect.poll(() => serveur.journal.some(({ route }) => route.endsWith("fichiers/photo"))).toBe(true);
  serveur.monde.jetons.clear();
  await page.getByRole("link", { name: "Séjours", exact: true }).click();
  await creerCompte(page);
  await expect(page.getByText("Aucune réservation en cours")).toBeVisible();
  await repondre();
  await page.getByRole("link", { name: "Accueil", exact: true }).first().click();
  await expect(page.locator(".qc-avatar")).toHaveText("AK");
  await expect(page.locator(".avec-photo")).toHaveCount(0);
});

test("une photo retirée l’est aussi pour qui a quitté son profil, puis y est revenu avant la réponse", async ({
  page,
  serveur,
  application,
}) => {
  for (const { images } of serveur.monde.profils.values())
    images.set("photo", Buffer.from([0xff, 0xd8, 0xff, 0xe0]));
  await application.entrer("#/e/client/profil");
  const retirer = page.getByRole("button", { name: "Retirer la photo" });
  const retiree = retenir(page, serveur, "DELETE clients/moi/fichiers/photo");
  await retirer.click();
  for (const adresse of ["#/e/client", "#/e/client/profil"])
    await page.evaluate((voulue) => window.QUORVEL_APP_CLIENT?.outils.aller(voulue), adresse);
  await expect(retirer).toBeEnabled();
  await retiree();
  await expect(retirer).toBeHidden();
  await expect(page.locator(".avec-photo")).toHaveCount(0);
});

test("un nom corrigé est le nouveau partout", async ({ page, serveur, application }) => {
  await application.entrer("#/e/client");
  const salut = page.getByRole("heading", { name: /^Bonjour/ });
  await expect(salut).toHaveText("Bonjour, Aya Kouassi");
  const aller = (adresse: string) =>
    page.evaluate((voulue) => window.QUORVEL_APP_CLIENT?.outils.aller(voulue), adresse);
  await aller("#/e/client/profil");
  const infos = page.locator("#client-profil-donnees");
  const renommer = async (prenoms: string) => {
    await infos.getByRole("button", { name: "Modifier" }).click();
    await infos.getByLabel("Prénoms").fill(prenoms);
    await infos.getByRole("button", { name: "Enregistrer" }).click();
  };
  const barre = page.locator("#barre-avatar");
  await renommer("Marie-Ange");
  await expect(barre).toHaveText("MK");
  await expect(page.getByRole("heading", { name: "Marie-Ange Kouassi" })).toBeVisible();
  await aller("#/e/client");
  await expect(salut).toHaveText("Bonjour, Marie-Ange Kouassi");
  await expect(barre).toHaveText("MK");
  await aller("#/accueil");
  await expect(page.locator(".qc-avatar")).toHaveText("MK");

  // The new name is shown everywhere, even when its answer comes after the profile is left.
  await aller("#/e/client/profil");
  const repondre = retenir(page, serveur, "PUT clients/moi/infos");
  await renommer("Rose");
  await aller("#/e/client");
  await repondre();
  await expect(salut).toHaveText("Bonjour, Rose Kouassi");
  await page.reload();
  await expect(salut).toHaveText("Bonjour, Rose Kouassi");
});
