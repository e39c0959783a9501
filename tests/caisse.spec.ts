import type { Page } from "@playwright/test";
import { expect, test } from "./outils/demonstration.ts";

test.use({ heure: "2026-06-15T14:00:00" });

const NB = "\u00a0";
const fenetre = (page: Page) => page.locator("#dialogue");
const bouton = (page: Page, name: string) => fenetre(page).getByRole("button", { name, exact: true });
const carte = (page: Page, libelle: string) => page.locator(".tb-kpi", { hasText: libelle }).first();

/** Adds a cash count to the day. `ecart` is the difference that it states, true or false. */
const compter = (page: Page, ecart: number) =>
  page.evaluate((dit) => {
    const C = window.QUORVEL_CAISSE;
    if (!C) throw new Error("jeu de la caisse absent");
    C.comptage = {
      ref: "CPT-DEMO-001",
      date: "2026-06-15",
      heure: "13:45",
      instant: new Date("2026-06-15T13:45").getTime(),
      par: C.session.caissier,
      session: C.session.id,
      journee: C.journee.id,
      statut: "Compté (démonstration)",
      lignes: [{ mode: "especes", theorique: 215_000, compte: 212_500, ecart: -2_500 }],
      totalTheorique: 215_000,
      totalCompte: 212_500,
      ecart: dit,
      justification: "Rendu en trop",
    };
  }, ecart);

test("l’accueil, la session et leurs graphiques disent les mêmes chiffres", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/caisse", "caissier");
  for (const adresse of ["#/e/caisse", "#/e/caisse/session"]) {
    await demonstration.ouvrir(adresse, "caissier");
    await expect(carte(page, "Fonds initial")).toContainText(`50${NB}000`);
    await expect(carte(page, "Encaissements du jour")).toContainText(`410${NB}000`);
    await expect(carte(page, "Solde théorique")).toContainText(`215${NB}000`);
    await expect(carte(page, "Opérations en attente")).toContainText(`243${NB}000${NB}FCFA à confirmer`);
  }
  await expect(carte(page, "Créances clients")).toContainText("85 000");

  await demonstration.ouvrir("#/e/caisse", "caissier");
  await page.getByRole("button", { name: `14/06 · Restauration : 147${NB}500${NB}FCFA` }).click();
  await expect(page.locator("#caisse-recettes-activites-detail")).toHaveText(
    `14/06 · Restauration : 147${NB}500${NB}FCFA`,
  );
  await page.getByRole("tab", { name: "Recettes" }).press("ArrowLeft");
  await expect(page.getByRole("tab", { name: "Chambres" })).toBeFocused();
  await expect(page.locator("#caisse-occupation-graphique")).toBeVisible();

  // A row of "Sessions du jour" opens that register's record. The record leads to the turnover, once the register has
  // been opened.
  await page.getByRole("button", { name: /^Sessions du jour/ }).click();
  await page.locator('[data-session="SES-DEMO-002"] td').nth(1).click();
  await expect(fenetre(page)).toContainText("Recette totaleNon disponible");
  await bouton(page, "Fermer").click();
  await page.locator('[data-session="SES-DEMO-001"] button').press("Enter");
  await fenetre(page).getByRole("link", { name: "Voir le chiffre d’affaires" }).click();
  await expect(carte(page, "Marge")).toContainText(`+618${NB}500`);
  await page.getByRole("button", { name: "Actualiser" }).click();
  await expect(page.getByText(/^Actualisé à 14:0\d/)).toBeFocused();
});

test("un paiement partagé se retrouve par l’une de ses références, et son reçu ne part nulle part", async ({
  page,
  demonstration,
  serveur,
}) => {
  await demonstration.ouvrir("#/e/caisse/gestion-encaissements", "caissier");
  const lignes = page.locator("#caisse-enc-liste tbody tr");
  await expect(lignes).toHaveCount(9);
  await expect(page.locator("#caisse-enc-resume")).toHaveText(
    `Journée du 15 juin 2026 · 9 encaissements · confirmés (démo) : 410${NB}000${NB}FCFA (5) · en attente : 43${NB}000${NB}FCFA (2) · échoués : 150${NB}000${NB}FCFA (1) · annulés : 90${NB}000${NB}FCFA (1)`,
  );
  const filtrer = page.locator("#caisse-enc-outils");
  await filtrer.click();
  await page
    .getByLabel("Rechercher", { exact: true })
    .and(page.locator("#caisse-enc-recherche"))
    .fill("WV-DEMO-000104");
  await expect(lignes).toHaveCount(1);
  // Escape closes the window and keeps the filters.
  await page.keyboard.press("Escape");
  await expect(filtrer).toHaveText("Filtrer (1)");
  await filtrer.click();
  await expect(page.locator("#caisse-enc-recherche")).toHaveValue("WV-DEMO-000104");
  await expect(fenetre(page).getByRole("img", { name: "1 filtre actif" })).toBeVisible();
  await bouton(page, "Afficher les résultats").click();

  await lignes.locator("td").nth(4).click();
  await expect(page.locator("#caisse-detail-fiche")).toContainText("Paiement mixte (Carte bancaire + Wave)");
  await expect(page.locator("#caisse-detail-repartition")).toContainText("Égal au montant de l’opération");
  await page.getByRole("button", { name: "Imprimer le reçu" }).click();
  await bouton(page, "Confirmer").click();
  await expect(fenetre(page)).toContainText("Action demandée : Imprimer le reçu ENC-DEMO-0104");
  expect(serveur.journal).toEqual([]);
});

test("d’un paiement, on revient à la liste telle qu’on l’a laissée", async ({ page, demonstration }) => {
  const liste = "#/e/caisse/gestion-encaissements";
  await demonstration.ouvrir(liste, "caissier");
  const criteres = page.locator("#caisse-enc-criteres");
  const position = page.locator("#caisse-enc-liste-info");
  await page.locator("#caisse-enc-outils").click();
  await page.locator("#caisse-enc-journee").selectOption("toutes", { force: true });
  await bouton(page, "Afficher les résultats").click();
  await page.getByLabel("Lignes").selectOption("5");
  await page.getByRole("button", { name: "Page suivante" }).click();
  await page.locator("#caisse-enc-liste tbody a:visible").last().focus();
  const place = await page.evaluate(() => scrollY);
  expect(place).toBeGreaterThan(200);
  await page.keyboard.press("Enter");
  await expect(page.locator("#caisse-detail-fiche")).toBeVisible();
  await page.evaluate(() => window.quorvelRetour?.());
  await expect(criteres).toContainText("Toutes les journées");
  await expect(position).toHaveText(/^6 – /);
  expect(await page.evaluate(() => scrollY)).toBe(place);
  // Opened from another page, the list starts again without filters.
  await page.evaluate(() => window.quorvelRetour?.());
  await demonstration.ouvrir(liste, "caissier");
  await expect(criteres).toContainText("Journée en cours");
});

test("un comptage se lit partout, et un comptage faux arrête tous les chiffres", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/caisse", "caissier");
  await compter(page, -2_500);
  const attendus: [adresse: string, texte: string][] = [
    ["#/e/caisse", `−2${NB}500${NB}FCFAManquant de 2${NB}500${NB}FCFA · comptage de 13:45`],
    ["#/e/caisse/gestion-historique", "comptage : 1"],
    ["#/e/caisse/gestion-historique/SES-DEMO-001", "15 juin 2026 à 13:45 · CAISSIER DÉMO"],
    ["#/e/caisse/gestion-rapports", `Écart retenu : Manquant de 2${NB}500${NB}FCFA`],
    ["#/e/caisse/gestion-cloture", "Comptage effectué à 13:45 · clôture à soumettre."],
    ["#/e/caisse/gestion-cloture", `−2${NB}500${NB}FCFA`],
  ];
  for (const [adresse, texte] of attendus) {
    await demonstration.ouvrir(adresse, "caissier");
    await expect(page.locator("#app")).toContainText(texte);
  }

  const pannes: string[] = [];
  page.on("console", (message) => message.type() === "error" && pannes.push(message.text()));
  await compter(page, 0);
  await demonstration.ouvrir("#/e/caisse", "caissier");
  await expect(page.locator("#app")).toContainText("Reçus et factures");
  await expect(page.locator(".tb-kpi")).toHaveCount(0);
  await demonstration.ouvrir("#/e/caisse/gestion-rapports", "caissier");
  await expect(page.locator("#app")).toContainText("Contenu indisponible");
  expect(pannes).toEqual([
    "Tableau de bord non affiché (accueil de l’espace caissier) : comptage incohérent",
    "Écran non affiché (gestion de la caisse, rapports) : comptage incohérent",
  ]);
});

test("chaque page s’ouvre sur ses chiffres, et une adresse n’écrit rien dans la page", async ({
  page,
  demonstration,
}) => {
  const IMAGE = "<img src=x onerror=alert(1)>";
  const attendus: [adresse: string, texte: string][] = [
    [`detail/${encodeURIComponent(IMAGE)}`, `La référence « ${IMAGE} » ne correspond à aucun encaissement`],
    [`chiffre/${encodeURIComponent(IMAGE)}`, `Caisse « ${IMAGE} » introuvable`],
    ["historique/SES-DEMO-002", "Non clôturée"],
    ["rapports", `9 opérations · 5 reconnues · 4 hors recettes`],
    ["caisses/99", "1 – 5 sur 5"],
    ["recettes", `1${NB}219${NB}500`],
    ["entrees", `3 opérations · total 100${NB}000${NB}FCFA`],
    ["entrees/ENC-DEMO-000032", "DescriptionNon renseigné"],
    ["finance", `Moyenne / journée9${NB}375`],
    ["mouvements", `Marge prévisionnelle309${NB}875`],
    ["cloture", "Clôture enregistrée (données de démonstration)"],
  ];
  for (const [adresse, texte] of attendus) {
    await demonstration.ouvrir(`#/e/caisse/gestion-${adresse}`, "caissier");
    await expect(page.locator("#app")).toContainText(texte);
  }
  await expect(page.locator("#app img[src=x]")).toHaveCount(0);

  // A payment of an unknown day must not show today's date.
  const ref = await page.evaluate(() => {
    const paiement = window.QUORVEL_CAISSE?.encaissements[0];
    return paiement && Object.assign(paiement, { journee: "JRN-DEMO-000" }).ref;
  });
  for (const adresse of ["historique", `detail/${ref}`]) {
    await demonstration.ouvrir(`#/e/caisse/gestion-${adresse}`, "caissier");
    await expect(page.locator("#app")).toContainText("Date non renseignée");
  }
});

test("les caisses d’un jour se choisissent au doigt, jusqu’au bout de leur ligne", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/caisse/gestion-chiffre", "caissier");
  await page.getByLabel("Date", { exact: true }).fill("2026-06-14");
  const ligne = page.getByRole("row").filter({ hasText: "Caisse restaurant" });
  await ligne.locator("td").last().click();
  await expect(fenetre(page)).toContainText(`Recette totale76${NB}500`);
  await bouton(page, "Fermer").click();
  await expect(ligne.getByRole("button")).toBeFocused();
  await page.getByLabel("Date", { exact: true }).fill("2026-06-13");
  await expect(page).toHaveURL(/gestion-chiffre\/SES-DEMO-0R02$/);
});

test("chaque ligne d’un tableau se lit sans défiler, sur une tablette aussi, et un zéro compte", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/caisse/gestion-finance", "caissier");
  await page.getByRole("button", { name: /^Encaissements/ }).click();
  const cadre = page.locator("#caisse-finance-table-encaissements-cadre");
  const ancienne = cadre.getByRole("row").filter({ hasText: "12/06/2026" });
  await expect(ancienne.getByText(`0${NB}FCFA`)).toHaveCount(3);
  await ancienne.evaluate((ligne) => ligne.scrollIntoView({ block: "center" }));
  for (const montant of await ancienne.getByText(`0${NB}FCFA`).all()) await expect(montant).toBeInViewport();

  await page.setViewportSize({ width: 1024, height: 800 });
  await demonstration.ouvrir("#/e/caisse/gestion-encaissements", "caissier");
  const paiement = page.getByRole("row", { name: /ENC-DEMO-0109/ });
  for (const fait of [`90${NB}000${NB}FCFA`, "Annulé"])
    await expect(paiement.getByText(fait, { exact: true })).toBeInViewport();
});

test("les décaissements se filtrent par livre, se tournent et s’ouvrent", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/e/caisse/gestion-decaissements", "caissier");
  const total = page.locator("#caisse-decaissements-liste-total");
  const lignes = page.locator("#caisse-decaissements-liste tbody tr");
  await expect(total).toHaveText(`6 opérations · total 37${NB}500${NB}FCFA`);
  await page.getByRole("button", { name: "Page suivante" }).click();
  await expect(lignes).toHaveCount(1);
  await expect(page.getByRole("button", { name: "Page précédente" })).toBeFocused();

  await page.getByRole("button", { name: "Trier et filtrer" }).click();
  await bouton(page, "BANQUE RESTAURANT").click();
  await bouton(page, "Plus anciennes d’abord").click();
  await bouton(page, "Afficher les résultats").click();
  await expect(total).toHaveText(`3 opérations · total 13${NB}000${NB}FCFA`);
  await expect(page.locator("#caisse-decaissements-liste-outils")).toHaveText("Trier et filtrer (1)");
  await lignes.first().locator("td").last().click();
  await expect(page.locator("#caisse-decaissement-fiche")).toContainText("DEC-DEMO-000481");
  await page.goBack();
  await expect(lignes).toHaveCount(3);
});

test("le gérant consulte l’historique sans pouvoir l’exporter, ni ouvrir les finances", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/caisse/gestion-historique", "gerant");
  await expect(page.getByRole("button", { name: "Exporter l’historique vers QUORVEL" })).toBeDisabled();
  await page.locator('[data-hist="encaissement-ENC-DEMO-0109"] td').nth(2).click();
  await expect(page.locator("#app, #dialogue").filter({ hasText: "n’est pas accessible" })).toBeVisible();
  await demonstration.ouvrir("#/e/caisse/gestion-finance", "gerant");
  await expect(page.locator("#app")).toContainText("Accès non autorisé");
});
