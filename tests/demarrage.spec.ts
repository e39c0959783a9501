import { expect, figerHeure, retenir, test } from "./outils/application.ts";

test("la session se restaure avant le premier écran", async ({ page, serveur, application }) => {
  await figerHeure(page);
  const jeton = await application.connecter();
  // The account and the favourites are asked for together: neither waits for the other.
  const reponses = ["GET clients/moi", "GET clients/moi/favoris"].map((route) =>
    retenir(page, serveur, route),
  );
  await application.ouvrir("#/connexion?retour=%23%2Ffavoris");
  const duCompte = () => serveur.journal.filter(({ route }) => route.startsWith("clients/moi"));
  await expect.poll(duCompte).toHaveLength(2);
  await page.clock.runFor(4_000);
  await expect(page.locator("#app")).toBeEmpty();
  for (const repondre of reponses) await repondre();
  await expect(page).toHaveURL(/#\/accueil$/);
  await expect(page.locator(".qc-nav-onglet").nth(4)).toHaveText("Mon espace");
  const moi = serveur.journal.find(({ route }) => route === "clients/moi");
  expect(moi?.entetes.authorization).toBe(`Bearer ${jeton}`);
});

for (const cas of [
  { nom: "401 oublie le jeton", http: 401, garde: false },
  { nom: "500 garde le jeton pour la prochaine fois", http: 500, garde: true },
]) {
  test(`restauration refusée : ${cas.nom}`, async ({ page, serveur, application }) => {
    const jeton = await application.connecter();
    await page.addInitScript(() => localStorage.setItem("quorvel-client-appareil", "qc-1"));
    serveur.perturber("GET clients/moi", { reponse: { http: cas.http, success: false, message: "Non" } });
    // Without the portal, the home page asks for the catalogue at once.
    await application.sansPortail();
    await application.ouvrir();
    await expect(page.getByText("Se connecter")).toBeVisible();
    const cles = await page.evaluate(() => [
      localStorage.getItem("quorvel-client-jeton"),
      localStorage.getItem("quorvel-client-appareil"),
    ]);
    expect(cles).toEqual([cas.garde ? jeton : null, "qc-1"]);
    await expect.poll(() => serveur.journal.some(({ route }) => route === "catalogue/filtres")).toBe(true);
    const catalogue = serveur.journal.find(({ route }) => route === "catalogue/filtres");
    expect(catalogue?.entetes.authorization).toBe(cas.garde ? `Bearer ${jeton}` : undefined);
  });
}

test("un serveur muet ne retient ni l’ouverture ni la déconnexion", async ({
  page,
  serveur,
  application,
}) => {
  await figerHeure(page);
  const jeton = await application.connecter();
  serveur.perturber("GET clients/moi", { reseau: "muet", fois: 1 });
  await application.ouvrir();
  await page.clock.runFor(9_900);
  await expect(page.locator("#app")).toBeEmpty();
  await page.clock.runFor(200);
  await expect(page.locator("#app h1")).toHaveText("Réservez. Profitez. Vivez l’exception.");
  expect(await page.evaluate(() => localStorage.getItem("quorvel-client-jeton"))).toBe(jeton);

  serveur.perturber("DELETE clients/sessions/courante", { reseau: "muet" });
  const rechargee = page.waitForEvent("load");
  await page.evaluate(() => void window.QUORVEL_APP_CLIENT?.deconnecter());
  await expect(page.getByRole("dialog", { name: "Déconnexion…" })).toBeVisible();
  await page.clock.runFor(10_500);
  await rechargee;
  expect(await page.evaluate(() => localStorage.getItem("quorvel-client-jeton"))).toBeNull();
});

test("des cœurs muets ne retiennent pas l’ouverture, et se montrent quand ils viennent", async ({
  page,
  serveur,
  application,
}) => {
  await figerHeure(page);
  await application.connecter();
  const repondre = retenir(page, serveur, "GET clients/moi/favoris", { fois: 2 });
  const compte = page.waitForResponse(/\/clients\/moi$/);
  await application.ouvrir("#/favoris");
  await compte;
  await page.clock.runFor(2_100);
  await expect(page.getByRole("status")).toHaveText("Chargement…");
  await repondre();
  await page.clock.runFor(600);
  await expect(page.getByRole("heading", { name: "2 établissements favoris" })).toBeVisible();
});

test("l’emblème attend les scripts là où l’écran d’ouverture le reprend", async ({ page, serveur }) => {
  for (const height of [560, 740]) {
    await page.setViewportSize({ width: 360, height });
    let laisserVenir = () => {};
    const venue = new Promise<void>((fait) => {
      laisserVenir = fait;
    });
    await page.route(/client-app\.js/, (requete) => venue.then(() => requete.continue()));
    await page.goto(serveur.adresse, { waitUntil: "commit" });
    // Wait for the style sheets: they hide the error message.
    await expect(page.locator("#panne")).toHaveCSS("visibility", "hidden");
    const attendu = page.locator("#panne .embleme");
    await expect(attendu).toBeVisible();
    const place = await attendu.boundingBox();
    laisserVenir();
    // The width of the name, under the emblem, may shift it by 1/64 px: it depends on the browser's letters.
    expect(await page.locator("#demarrage .embleme").boundingBox()).toEqual({
      ...place,
      x: expect.closeTo(place?.x ?? 0, 1),
    });
  }
});

test("l’écran d’ouverture se ferme seul après trois secondes", async ({ page, serveur }) => {
  await figerHeure(page);
  await page.goto(serveur.adresse);
  const ouverture = page.getByRole("dialog", { name: "L’excellence dans la gestion hôtelière" });
  await page.clock.runFor(2_900);
  await expect(ouverture).toBeVisible();
  await page.clock.runFor(400);
  await expect(ouverture).toHaveCount(0);
  await expect(page.locator("#app h1")).toHaveText("Réservez. Profitez. Vivez l’exception.");
});

for (const { nom, trouble, demandes } of [
  { nom: "vient pendant l’ouverture", trouble: {}, demandes: 1 },
  { nom: "se redemande s’il n’est pas venu", trouble: { reseau: "coupe", fois: 1 }, demandes: 2 },
] as const) {
  test(`l’accueil ${nom}`, async ({ page, serveur }) => {
    const faites = () => serveur.journal.filter(({ route }) => route === "portail/accueil");
    const repondre = retenir(page, serveur, "GET portail/accueil", trouble);
    await figerHeure(page);
    await page.goto(serveur.adresse);
    await expect.poll(faites).toHaveLength(1);
    await repondre();
    await page.locator("#demarrage").click();
    await expect(page.locator("#qp-accueil section").first()).toBeVisible();
    expect(faites()).toHaveLength(demandes);
  });
}
