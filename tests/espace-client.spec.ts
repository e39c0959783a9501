import type { Locator, Page } from "@playwright/test";
import type {} from "../src/systeme/demo/cadre/retour.ts";
import { test as application, retenir } from "./outils/application.ts";
import { expect, test } from "./outils/demonstration.ts";

const INSECABLE = "\u00a0";

/** Taps a card and waits: it opens only after its movement. */
async function toucher(page: Page, carte: Locator): Promise<void> {
  await carte.click();
  await page.clock.runFor(200);
}

test("l’accueil compte les séjours de la période choisie, ses fenêtres aussi", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/client", "client");
  const accueil = page.locator("#tableau-client");
  const valeurs = accueil.locator(".tb-filtre + * .tb-kpi-valeur");
  const depenses = accueil.getByRole("group", { name: /^Dépenses/ });
  await expect(accueil.getByRole("heading", { name: "Bonjour, CLIENT DÉMO" })).toBeVisible();
  await expect(valeurs).toHaveText(["8", "6", "1", "2", "27", "3", `1 250 000${INSECABLE}FCFA`]);
  await expect(depenses).toContainText("Moyenne : 208 333 FCFA par séjour");

  await accueil.getByRole("button", { name: "6 mois" }).click();
  await expect(valeurs).toHaveText(["4", "3", "0", "2", "10", "2", `370 000${INSECABLE}FCFA`]);
  await expect(depenses).toContainText("Moyenne : 123 333 FCFA par séjour");

  const fenetre = page.getByRole("dialog");
  await accueil.getByRole("button", { name: "Mon historique de séjours" }).click();
  await expect(fenetre.locator("[data-ref]")).toHaveCount(4);
  await expect(fenetre).toContainText("6 derniers mois (au 15 octobre 2026).");
  await fenetre.getByRole("button", { name: "Voir le détail de DEMO-S-0870" }).click();
  await expect(fenetre).toContainText("Chambre occupéeChambre 109");
  await fenetre.getByRole("button", { name: "Fermer", exact: true }).click();
  // "Fermer" leads back to the list of stays.
  await expect(fenetre).toHaveAccessibleName("Historique et répartition");
  await page.keyboard.press("Escape");
  await expect(fenetre).toHaveCount(0);

  await accueil.locator("#client-favoris button").last().click();
  const favori = (await fenetre.getByRole("heading").textContent()) ?? "";
  await fenetre.getByRole("link", { name: "Réserver dans cet établissement" }).click();
  await expect(page.getByRole("heading", { name: `Chambres proposées par ${favori}` })).toBeVisible();
  await page.getByRole("button", { name: "Retour" }).click();

  // The menu's "Ma fidélité" opens the same window as the home page.
  await page.getByRole("button", { name: "Plus" }).click();
  await page.getByRole("button", { name: "Ma fidélité" }).last().click();
  await expect(fenetre).toContainText("Vers le niveau Or (2 000 points)750 points restants");
});

test("les réservations se rangent par statut, se filtrent et s’ouvrent sur leur QR code", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/client/reservations", "client");
  await expect(page.getByRole("tab")).toHaveText(["En cours1", "En attente2", "Terminées6", "Annulées1"]);
  await page.getByRole("tab", { name: "En cours" }).press("ArrowRight");
  await toucher(page, page.locator("[data-ref=DEMO-R-1045]"));
  const fenetre = page.getByRole("dialog", { name: "Réservation DEMO-R-1045" });
  await expect(fenetre.locator(".creance").first()).toHaveText(
    `Reste à payer : 77${INSECABLE}600${INSECABLE}FCFA`,
  );
  await expect(fenetre.getByRole("img", { name: "QR code de la réservation DEMO-R-1045" })).toHaveAttribute(
    "data-contenu",
    "QUORVEL DEMO|RESERVATION|REF:DEMO-R-1045|HOTEL:HÔTEL DÉMO|CHAMBRE:Confort|ARRIVEE:2026-11-20|DEPART:2026-11-22|PERSONNES:2|STATUT:En attente de paiement",
  );
  await fenetre.getByRole("button", { name: "Fermer", exact: true }).click();

  await page.getByRole("tab", { name: "Terminées" }).click();
  const cartes = page.locator("#client-resas-liste > *");
  const pages = page.getByRole("navigation", { name: "Pages des réservations terminées" });
  await expect(pages).toContainText("Page 1 sur 2");
  await pages.getByRole("button", { name: "Page suivante" }).click();
  await expect(cartes).toHaveCount(1);
  const filtre = page.getByRole("searchbox", { name: "Filtrer les réservations terminées" });
  await filtre.pressSequentially("hotel demo plage");
  await expect(cartes).toHaveCount(3);
  await expect(pages).toBeHidden();
  await filtre.fill("zzz");
  await expect(page.getByText("0 réservation sur 6")).toBeVisible();
  await expect(filtre).toBeFocused();

  await page.getByRole("tab", { name: "Annulées" }).click();
  await toucher(page, page.locator("[data-ref=DEMO-R-0844]"));
  await expect(page.getByRole("dialog")).toContainText("Annulée avant confirmation");
  await expect(page.getByRole("dialog")).not.toContainText("En attente");
});

application(
  "« Mon espace » montre un compte sans téléphone, son crédit et ses favoris",
  async ({ page, serveur, application }) => {
    const { comptes, etablissements, reservations } = serveur.monde;
    const [compte] = comptes.values();
    const [fiche] = etablissements.values();
    if (!compte || !fiche) throw new Error("Rien n’est semé.");
    compte.telephone = null;
    etablissements.set("A/B 1", { ...fiche, code: "A/B 1", nom: "Chez Awa" });
    compte.favoris = ["A/B 1", "HTL-03", "HTL-01", "HTL-02"];
    await application.entrer("#/e/client");

    await expect(page.getByRole("heading", { name: "Bonjour, Aya Kouassi" })).toBeVisible();
    await expect(page.getByRole("link", { name: "★ Crédit fidélité : 14 720 F" })).toBeVisible();
    await expect(page.locator("#client-favoris button")).toHaveCount(4);
    await page.getByRole("button", { name: "Voir le détail du profil" }).click();
    const fenetre = page.getByRole("dialog");
    await expect(fenetre).toContainText("TéléphoneNon renseigné");
    await fenetre.getByRole("link", { name: "Ouvrir « Mon profil »" }).click();
    await expect(page.locator("#client-profil-vue")).toContainText("Aya Kouassi");
    expect(serveur.journal.filter(({ route }) => route === "clients/moi/fidelite")).toHaveLength(1);

    // Leaving the profile with text typed in it asks first.
    await page.getByLabel("Numéro").fill("CI99");
    const question = page.getByRole("alertdialog", { name: "Quitter le formulaire" });
    await page.locator("#client-profil-vue").getByRole("button", { name: "Se déconnecter" }).click();
    await question.getByRole("button", { name: "Continuer la saisie" }).click();
    await page.getByRole("link", { name: "Accueil" }).last().click();
    await question.getByRole("button", { name: "Continuer la saisie" }).click();
    expect(await page.evaluate(() => window.quorvelRetour?.())).toBe("traite");
    await question.getByRole("button", { name: "Quitter" }).click();
    await page.getByRole("button", { name: /^Chez Awa, / }).click();
    await fenetre.getByRole("link", { name: "Réserver dans cet établissement" }).click();
    await expect(page).toHaveURL(/#\/etablissement\/A%2FB%201$/);

    // The workspace's own forms lead to the screens that use the server's rooms and stays.
    await application.ouvrir("#/e/client/recherche");
    await page.getByRole("button", { name: "Suivant", exact: true }).click();
    await expect(page.getByRole("link", { name: "Réserver dans cet établissement" })).toBeVisible();
    for (const sejour of reservations.values()) {
      // The guest has arrived, but the reception hasn't registered it yet.
      if (sejour.etat === "EN_SEJOUR") sejour.etat = "CONFIRMEE";
    }
    await application.ouvrir("#/e/client/reclamation");
    await expect(page.getByRole("link", { name: "Réclamer depuis mes réservations" })).toBeVisible();
    await expect(page.getByRole("combobox")).toHaveCount(0);
    await page.getByRole("link", { name: "Réclamer pour Résidence Les Balcons" }).click();
    await expect(page.getByPlaceholder("Décrivez le problème")).toBeInViewport();
  },
);

application(
  "« Mon espace » compte les séjours du compte, et ne dit aucun chiffre tant qu’il les ignore",
  async ({ page, serveur, application }) => {
    const RESERVATIONS = "GET clients/moi/reservations";
    await application.entrer("#/e/client");
    const valeurs = page.locator("#tableau-client .tb-filtre + * .tb-kpi-valeur");
    await expect(valeurs.last()).toHaveText(`438${INSECABLE}000${INSECABLE}FCFA`);
    await page.getByRole("button", { name: "Tout", exact: true }).click();
    await expect(valeurs).toHaveText(["15", "3", "4", "6", "7", "3", `438${INSECABLE}000${INSECABLE}FCFA`]);

    const retenirTout = () => retenir(page, serveur, RESERVATIONS, { fois: Number.POSITIVE_INFINITY });
    const compter = retenirTout();
    await page.getByRole("link", { name: "Profil", exact: true }).click();
    const profil = page.locator("#client-profil-vue");
    await expect(profil.locator(".chiffres-3 b")).toHaveText(Array(3).fill("Non disponible"));
    await compter();
    await expect(profil.locator(".chiffres-3 b")).toHaveText(["15", "438", "3"]);
    await expect(profil).toContainText("Le Vitré1 séjour195 000 FCFA");
    const lister = retenirTout();
    await page.getByRole("link", { name: "Accueil" }).last().click();
    await page.getByRole("button", { name: "Mon historique de séjours" }).click();
    const fenetre = page.getByRole("dialog");
    // The window opens before its figures come, then fills in by itself.
    await expect(fenetre).toContainText("Non disponible");
    await lister();
    await expect(fenetre.locator("[data-ref]")).toHaveCount(6);
    await fenetre
      .getByRole("button", { name: /^Voir le détail/ })
      .first()
      .click();
    await expect(page.locator("#app h1")).toHaveText("Résidence Les Balcons");
    await page.goBack();

    // Without a network, no figure is shown. The figures come back with the network.
    const services = page.locator("#client-services-kpis .tb-kpi-valeur");
    await page.context().setOffline(true);
    await page.getByRole("link", { name: "Profil", exact: true }).click();
    await expect(profil).toContainText("Non disponibleRéservations");
    await page.getByRole("link", { name: "Accueil" }).last().click();
    await expect(valeurs).toHaveText(Array(7).fill("Non disponible"));
    await expect(services).toHaveText(Array(2).fill("Non disponible"));
    await page.context().setOffline(false);
    await expect(valeurs.first()).toHaveText("6");
    // The server lists claims by stay only: their total isn't available.
    await expect(services).toHaveText(["3", "Non disponible"]);
    await expect(page.locator("#client-preferences-alimentaires")).toContainText("4 articlesJus d’orange× 3");

    serveur.perturber(RESERVATIONS, {});
    serveur.monde.reservations.clear();
    await page.getByRole("link", { name: "Profil", exact: true }).click();
    await expect(profil).toContainText("Dernière visiteAucune pour le moment");
  },
);
