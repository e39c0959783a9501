import { ECRANS, ouvrirEcran } from "./ecrans.ts";
import { expect, figerHeure, retenir, test } from "./outils/application.ts";
import { ouvrirA1 } from "./outils/sejours.ts";

for (const ecran of ECRANS) {
  test(`${ecran.nom ?? ecran.adresse} : un rafraîchissement sans nouveauté ne touche à rien`, async ({
    page,
    serveur,
    application,
  }) => {
    await ouvrirEcran(ecran, { page, serveur, application });
    await page.waitForLoadState("networkidle");
    // Count changes only after 300 ms without any: a busy machine may still be drawing the last answer.
    await page.evaluate(async () => {
      let compte = false;
      let remuer = () => {};
      new MutationObserver((changements) => {
        remuer();
        if (!compte) return;
        document.body.dataset.change = changements
          .map(({ type, target, attributeName }) => `${type} ${attributeName} ${target.nodeName}`)
          .join(", ");
      }).observe(document.getElementById("app") ?? document.body, {
        childList: true,
        subtree: true,
        attributes: true,
        characterData: true,
      });
      await new Promise<void>((fait) => {
        let minuteur = setTimeout(fait, 300);
        remuer = () => {
          clearTimeout(minuteur);
          minuteur = setTimeout(fait, 300);
        };
      });
      compte = true;
    });
    await application.rafraichir();
    expect(await page.evaluate(() => document.body.dataset.change)).toBeUndefined();
  });

  test(`${ecran.nom ?? ecran.adresse} : une nouveauté arrive sans déranger l’écran`, async ({
    page,
    serveur,
    application,
  }) => {
    await ouvrirEcran(ecran, { page, serveur, application });
    await page.evaluate(() => scrollTo(0, 240));
    const hauteur = await page.evaluate(() => scrollY);
    const texte = ecran.changer?.(serveur.monde) ?? "";
    await application.rafraichir();
    await expect(page.locator("#app")).toContainText(texte);
    expect(await page.evaluate(() => scrollY)).toBe(hauteur);
    await ecran.utiliser(page);
  });
}

test("le réseau qui tombe ne prend pas la place de ce qu’on lit", async ({ page, serveur, application }) => {
  serveur.monde.portail.publie = false;
  await application.entrer("#/accueil");
  await expect(page.locator(".qv-hotel")).toHaveCount(18);
  for (const trouble of [
    { reseau: "coupe" } as const,
    { brut: { http: 200, type: "text/html", corps: "<h1>Connectez-vous au wifi</h1>" } },
    { reponse: { http: 503, success: false, message: "Maintenance" } },
  ]) {
    serveur.perturber("GET catalogue/etablissements", trouble);
    await application.rafraichir();
    await expect(page.locator(".qv-hotel")).toHaveCount(18);
  }
});

test("un rafraîchissement laisse tranquille qui écrit ou vient de toucher l’écran", async ({
  page,
  serveur,
  application,
}) => {
  serveur.monde.portail.publie = false;
  await figerHeure(page);
  await application.entrer("#/accueil");
  await expect(page.locator(".qv-hotel")).toHaveCount(18);
  const appels = () => serveur.journal.filter(({ route }) => route === "catalogue/filtres").length;
  await page.clock.runFor(26_000);
  await page.locator("#app h1").tap();
  await page.clock.runFor(4_000);
  expect(appels()).toBe(1);
  await page.clock.runFor(30_000);
  await expect.poll(appels).toBe(2);
});

test("un rafraîchissement n’attend pas les appels des autres", async ({ page, serveur, application }) => {
  for (const route of ["codes", "reservations"]) retenir(page, serveur, `GET clients/moi/${route}`);
  await application.entrer("#/favoris");
  await expect.poll(() => serveur.journal.some(({ route }) => route === "clients/moi/codes")).toBe(true);
  await page.getByRole("button", { name: "Retirer Maison du Gouverneur de mes favoris" }).click();
  await expect(page.getByRole("heading", { name: "1 établissement favori" })).toBeVisible();
});

test("un réseau lent met à jour le séjour ouvert, même si on le touche entre-temps", async ({
  page,
  serveur,
  application,
}) => {
  const demandes = () =>
    serveur.journal.filter(({ route }) => route === "clients/moi/reservations/HP01/A1").length;
  await figerHeure(page);
  const reservation = await ouvrirA1(application, serveur.monde);
  await expect(page.locator("#qs-complet")).toContainText("En attente de l’hôtel");
  const detail = retenir(page, serveur, "GET clients/moi/reservations/{code}/{reference}");
  serveur.perturber("GET clients/moi/reservations/{code}/{reference}/complet", { reseau: "coupe" });
  reservation.type_chambre = "SUITE ROYALE";
  await page.clock.runFor(30_000);
  await expect.poll(demandes).toBe(2);
  await page.clock.runFor(12_000);
  await page.getByRole("tab", { name: "Facturation" }).click();
  await page.clock.runFor(12_000);
  await detail();
  await expect(async () => {
    await page.clock.runFor(200);
    await expect(page.locator("#app .qs-ecran")).toContainText("Suite Royale", { timeout: 100 });
  }).toPass();
  expect(demandes()).toBe(2);
});

test("une première réponse en retard ne prend pas la place d’une plus récente", async ({
  page,
  serveur,
  application,
}) => {
  const repondre = retenir(page, serveur, "GET clients/moi/reservations/{code}/{reference}", {
    reponse: { http: 503, success: false, message: "Trop tard." },
  });
  await ouvrirA1(application, serveur.monde);
  await application.rafraichir();
  const sejour = page.locator("#app .qs-ecran");
  await expect(sejour).toContainText("Suite Junior");
  await repondre();
  await page.waitForTimeout(200);
  await expect(sejour).toContainText("Suite Junior");
});

test("un rafraîchissement refusé laisse ce qu’on lit, sauf ce qui n’existe plus", async ({
  page,
  serveur,
  application,
}) => {
  await ouvrirA1(application, serveur.monde);
  const sejour = page.locator("#app .qs-ecran");
  await expect(sejour).toContainText("Suite Junior");
  for (const [http, reste] of [
    [403, "Suite Junior"],
    [404, "Non."],
  ] as const) {
    serveur.perturber("GET clients/moi/reservations/{code}/{reference}", {
      reponse: { http, success: false, message: "Non." },
    });
    await application.rafraichir();
    await expect(sejour).toContainText(reste);
  }
});

test("un geste fait pendant un rafraîchissement n’est pas repris", async ({ page, serveur, application }) => {
  await application.sansPortail();
  await application.entrer("#/catalogue");
  await page.getByText("± 2 jours").waitFor();
  await page.waitForLoadState("networkidle");
  const repondre = retenir(page, serveur, "GET catalogue/filtres");
  const passe = application.rafraichir();
  await page.locator("main[aria-hidden]").waitFor({ state: "attached" });
  await page.getByText("± 2 jours").first().click();
  await repondre();
  await passe;
  await expect(page.getByRole("radio", { name: "± 2 jours" })).toBeChecked();
});

test("un rafraîchissement qui tombe pendant un changement d’adresse le laisse se faire", async ({
  page,
  application,
}) => {
  await page.addInitScript(() => {
    const attendre = window.setTimeout;
    const retenir = (suite: () => void, delai: number) => {
      if (delai === 300) Object.assign(window, { passer: suite });
      return attendre(suite, delai);
    };
    Object.assign(window, { setTimeout: retenir });
  });
  await application.entrer("#/accueil");
  await expect(page.locator("#demarrage")).toHaveCount(0);
  await page.evaluate(async () => {
    await window.QUORVEL_APP_CLIENT?.outils.appeler("DELETE", "clients/moi/favoris/aucun");
    location.hash = "#/chat/HTL-01";
    // Run the refresh's timer now, after the address has changed but before `hashchange`.
    (window as unknown as { passer(): void }).passer();
  });
  await expect(page.getByRole("button", { name: "Nouvel échange" })).toBeVisible();
});

test("un écran dont l’adresse s’est simplifiée en s’ouvrant se rafraîchit comme un autre", async ({
  page,
  application,
}) => {
  await application.entrer("#/catalogue?ville=Man");
  await expect(page).toHaveURL(/#\/catalogue$/);
  await page.waitForLoadState("networkidle");
  await application.rafraichir();
});
