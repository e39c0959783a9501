import type { Page } from "@playwright/test";
import { expect, figerHeure, retarder, retenir, test } from "./outils/application.ts";

const aller = (page: Page, adresse: string) =>
  page.evaluate((valeur) => {
    location.hash = valeur;
  }, adresse);

test("l’accueil montre les sections publiées, chacune dans sa disposition", async ({
  page,
  serveur,
  application,
}) => {
  await page.clock.setFixedTime("2026-01-28T10:00:00");
  const { portail, etablissements } = serveur.monde;
  const fiche = etablissements.get("HTL-06");
  if (fiche) fiche.prix_nuit_a_partir_de = 15_000;
  const commun = {
    titre: "Ce week-end",
    description: "Du {week-end}",
    type_contenu: "etablissement",
    elements: [["etablissement", "HTL-06"]] as const,
  };
  portail.accueil = ["vitrine", "grille"];
  portail.catalogues.set("vitrine", {
    ...commun,
    slug: "vitrine",
    disposition: "carrousel",
    voir_tout: true,
    elements: [...commun.elements],
  });
  portail.catalogues.set("grille", {
    ...commun,
    slug: "grille",
    disposition: "grille2",
    elements: [...commun.elements],
  });
  await application.ouvrir("#/accueil");
  const [vitrine, grille] = [
    page.locator("#qp-accueil section").first(),
    page.locator("#qp-accueil section").last(),
  ];
  await expect(vitrine).toContainText("Du 30 janvier - 1 février");
  await expect(vitrine.locator(".qv-prix")).toHaveText("2 nuits XOF 30 000");
  await expect(vitrine.getByRole("link", { name: /Tout voir/ })).toHaveAttribute(
    "href",
    "#/collection/vitrine",
  );
  await expect(grille).toContainText("Du {week-end}");
  await expect(grille.locator(".qp-prix")).toHaveText("À partir de 15 000 FCFA / nuit");
});

test("sans accueil publié, le catalogue prend sa place une seule fois", async ({
  page,
  serveur,
  application,
}) => {
  await application.ouvrir("#/favoris");
  for (const trouble of [
    { reponse: { http: 200, success: true, data: { publie: false, sections: [{}] } } },
    { reponse: { http: 200, success: true, data: { publie: true, sections: [] } } },
    { reponse: { http: 403, success: false, message: "Non." } },
    { reseau: "coupe" } as const,
  ]) {
    // Without a session, the favourites lead to the sign-in. Wait for it: leaving earlier would load the home page
    // twice.
    await page.getByRole("heading", { name: "Connexion à votre espace client" }).waitFor();
    serveur.journal.length = 0;
    serveur.perturber("GET portail/accueil", trouble);
    await aller(page, "#/accueil");
    await expect(page.locator(".qv-section")).toHaveCount(3);
    expect(serveur.journal.filter(({ route }) => route === "catalogue/filtres")).toHaveLength(1);
    await aller(page, "#/favoris");
  }
});

test("sous l’accueil publié ou à sa place, un rafraîchissement ne perd ni ne double le catalogue", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer("#/accueil");
  const publiees = page.locator("#qp-accueil section");
  const catalogue = page.locator(".qc-accueil-plus .qv-section");
  await publiees.first().waitFor();
  // The home page gets its catalogue while a refresh still waits for an answer, in its hidden copy of the screen.
  const publier = retenir(page, serveur, "GET portail/accueil");
  const passe = application.rafraichir();
  await expect(catalogue).toHaveCount(3);
  await publier();
  await passe;
  await expect(catalogue).toHaveCount(3);
  const nombre = await publiees.count();

  // Only the home page without published sections says where they would come from.
  for (const publie of [false, true]) {
    serveur.monde.portail.publie = publie;
    await application.rafraichir();
    await expect(publiees).toHaveCount(publie ? nombre : 0);
    await expect(catalogue).toHaveCount(3);
    await expect(page.locator(".qc-accueil-info")).toHaveCount(publie ? 0 : 1);
  }
});

test("un nom publié n’est que du texte sur la carte, et seuls les lieux situés y sont", async ({
  page,
  serveur,
  application,
}) => {
  const nom = '<img src="x" onerror="document.title=1">';
  const section = (elements: object[]) => ({
    disposition: "carte",
    type_contenu: "lieu",
    nom: "Carte",
    elements,
  });
  serveur.perturber("GET portail/accueil", {
    reponse: {
      http: 200,
      success: true,
      data: {
        publie: true,
        sections: [
          section([
            { element: "lieu", slug: "a", nom, coordonnees: { lat: 5.3, lng: -4 } },
            { element: "lieu", slug: "b", nom: "Ailleurs", coordonnees: { lat: "?", lng: null } },
          ]),
          section([{ element: "lieu", slug: "b", nom: "Ailleurs" }]),
        ],
      },
    },
  });
  await application.ouvrir("#/accueil");
  await expect(page.locator(".leaflet-marker-icon")).toHaveCount(1);
  await page.locator(".leaflet-marker-icon").click();
  await expect(page.locator(".leaflet-popup-content")).toHaveText(nom);
  await expect(page.locator(".qp-carte-geo")).toHaveCount(1);
  await aller(page, "#/favoris");
  await expect(page.locator(".leaflet-container")).toHaveCount(0);
});

test("une carte loin dans l’accueil montre les lieux des cartes d’aujourd’hui", async ({
  page,
  serveur,
  application,
}) => {
  await page.setViewportSize({ width: 360, height: 640 });
  const publier = (slug: string, lat: number) => {
    const elements = [{ element: "lieu", slug, nom: slug, coordonnees: { lat, lng: -4 } }];
    const textes = { disposition: "liste", type_contenu: "lieu", nom: "Liste" };
    const loin = Array.from({ length: 12 }, (_, rang) => ({ ...textes, slug: `${rang}`, elements }));
    const carte = { disposition: "carte", type_contenu: "lieu", nom: "Carte", slug: "carte", elements };
    const data = { publie: true, sections: [...loin, carte] };
    serveur.perturber("GET portail/accueil", { reponse: { http: 200, success: true, data } });
  };
  publier("Hier", 5);
  await application.entrer("#/accueil");
  await expect(page.locator(".qp-carte-geo")).toHaveCount(1);
  publier("Aujourd’hui", 6);
  await application.rafraichir();
  await expect(page.locator(".leaflet-container")).toHaveCount(0);
  await page.locator(".qp-carte-geo").scrollIntoViewIfNeeded();
  await expect(page.locator(".leaflet-marker-icon")).toHaveAttribute("title", "Aujourd’hui");
});

test("une adresse mène à son contenu, ou à un écran dont on peut repartir", async ({
  page,
  serveur,
  application,
}) => {
  await application.ouvrir("#/ville/%");
  await expect(page.locator(".qp-fiche")).toHaveText("Ce contenu n’est pas (ou plus) publié.");
  await aller(page, "#/lieu/la%20paix/x?retour=1");
  await expect.poll(() => serveur.journal.at(-1)?.route).toBe("portail/lieux/la%20paix");

  const jeton = "a".repeat(64);
  serveur.journal.length = 0;
  for (const faux of [jeton.slice(1), `${jeton.slice(1)}A`]) {
    await aller(page, `#/apercu/${faux}`);
    await expect(page).toHaveURL(/#\/catalogue$/);
  }
  expect(serveur.journal.filter(({ route }) => route.startsWith("portail/apercu"))).toEqual([]);

  for (const [trouble, texte] of [
    [{ reponse: { http: 403, success: false, message: "Réservé." } }, "Réservé."],
    [{ reponse: { http: 500, success: false } }, "Serveur injoignable : vérifiez votre connexion."],
    [{ reseau: "coupe" } as const, "Serveur injoignable : vérifiez votre connexion."],
  ] as const) {
    serveur.perturber("GET portail/pays/{cle}", trouble);
    await aller(page, "#/pays/CI");
    await expect(page.locator(".qp-fiche").getByRole("alert")).toHaveText(texte);
    await aller(page, "#/catalogue");
  }
});

test("une réponse tardive ne fait pas remonter l’écran suivant", async ({ page, serveur, application }) => {
  const repondre = retenir(page, serveur, "GET portail/villes/{cle}");
  await application.ouvrir("#/ville/man");
  await page.locator("#app .qp-squelette").waitFor();
  await aller(page, "#/collection/adresses-sures");
  await page.locator(".qp-hotel").nth(9).waitFor();
  await page.evaluate(() => scrollTo(0, 500));
  await repondre();
  expect(await page.evaluate(() => scrollY)).toBe(500);
});

test("un aperçu montre les sections telles quelles, sans lien vers ce qui n’est pas publié", async ({
  page,
  serveur,
  application,
}) => {
  await application.entrer(`#/apercu/${"1".padStart(64, "0")}`);
  await expect(page.locator(".qp-bandeau-apercu")).toHaveText(
    /^Aperçu non publié \(version 3\) — visible jusqu’à \d\d:\d\d par le Super Administrateur seulement\.$/,
  );
  await expect(page.locator(".qp-section")).toHaveCount(11);
  await expect(page.getByRole("link", { name: "Voir tout" })).toHaveCount(0);
  // A preview already shown stays, even once its token has expired.
  serveur.monde.portail.apercus.clear();
  await application.rafraichir();
  await expect(page.locator(".qp-section")).toHaveCount(11);
  await aller(page, `#/apercu/${"9".repeat(64)}`);
  await expect(page.locator(".qp-fiche")).toHaveText(/^Cet aperçu a expiré/);
});

test("la fiche d’une expérience dit d’abord ce qu’il faut savoir avant d’y aller", async ({
  page,
  application,
}) => {
  await application.ouvrir("#/service/lever-de-soleil-au-tonkoui");
  await expect(page.locator(".qp-info")).toHaveText([/^Horaires/, /^Tarifs/]);
  await expect(page.locator(".qp-texte summary")).toHaveText(["À emporter"]);
  await expect(page.getByRole("link", { name: "Découvrir Man" })).toHaveAttribute("href", "#/ville/man");
  await expect(page.locator(".qp-pile .qp-hotel.liste")).toHaveCount(1);
});

test("un rafraîchissement lent garde la suite d’une collection", async ({ page, application }) => {
  await figerHeure(page);
  await application.entrer("#/collection/adresses-sures");
  await page.getByRole("button", { name: "Afficher plus" }).click();
  await expect(page.locator(".qp-hotel")).toHaveCount(51);
  await retarder(page, "portail/catalogues/adresses-sures?page=2");
  const demandee = page.waitForRequest(/page=2$/);
  await page.clock.runFor(30_000);
  await demandee;
  await page.clock.runFor(1_000);
  await expect(page.locator(".qp-hotel")).toHaveCount(51);
});

test("une suite de collection qui échoue le dit sous les cartes, et se redemande", async ({
  page,
  serveur,
  application,
}) => {
  // With the clock stopped, the screen doesn't ask again by itself: only "Réessayer" does.
  await figerHeure(page);
  await application.ouvrir("#/collection/adresses-sures");
  await expect(page.locator(".qc-entete-titre")).toHaveText("Des adresses sûres");
  await expect(page.locator(".qp-compte")).toHaveText("51 résultats");
  serveur.perturber("GET portail/catalogues/{slug}", { reseau: "coupe", fois: 1 });
  await page.getByRole("button", { name: "Afficher plus" }).click();
  await expect(page.locator(".qp-fiche").getByRole("alert")).toHaveText(
    "Serveur injoignable : vérifiez votre connexion.",
  );
  await expect(page.locator(".qp-hotel")).toHaveCount(50);
  await page.getByRole("button", { name: "Réessayer" }).click();
  await expect(page.locator(".qp-hotel")).toHaveCount(51);
  await expect(page.locator(".qp-hotel").nth(50)).toBeFocused();
  await expect(page.getByRole("button", { name: "Afficher plus" })).toHaveCount(0);
  await aller(page, "#/catalogue");
  await expect(page.locator(".qp-hotel, .qp-fiche")).toHaveCount(0);
  await page.goBack();
  await expect(page.locator(".qp-hotel")).toHaveCount(50);
  // A refusal of the next page concerns the whole collection: no card stays.
  serveur.perturber("GET portail/catalogues/{slug}", {
    reponse: { http: 403, success: false, message: "Accès retiré." },
  });
  await page.getByRole("button", { name: "Afficher plus" }).click();
  await expect(page.locator(".qp-fiche")).toHaveText("Accès retiré.");
});

test("la galerie tourne en rond et rend l’écran comme il était", async ({ page, application }) => {
  await application.ouvrir("#/ville/man");
  await page.getByRole("button", { name: "Agrandir la photo 3" }).click();
  const galerie = page.getByRole("dialog", { name: "Galerie photos" });
  const compteur = galerie.locator(".qp-visionneuse-compteur");
  await expect(compteur).toHaveText("3 / 3");
  await expect(galerie.locator("p")).toHaveText("Man — © Office du tourisme");
  await galerie.getByRole("button", { name: "Photo suivante" }).click();
  await expect(compteur).toHaveText("1 / 3");
  await page.keyboard.press("ArrowLeft");
  await expect(compteur).toHaveText("3 / 3");

  const glisser = (distance: number) =>
    galerie.locator(".qp-visionneuse-photo").evaluate((photo, x) => {
      const doigt = (clientX: number) => new Touch({ identifier: 1, target: photo, clientX, clientY: 300 });
      photo.dispatchEvent(new TouchEvent("touchstart", { touches: [doigt(200)] }));
      photo.dispatchEvent(new TouchEvent("touchend", { changedTouches: [doigt(200 + x)] }));
    }, distance);
  await glisser(40);
  await expect(compteur).toHaveText("3 / 3");
  await glisser(41);
  await expect(compteur).toHaveText("2 / 3");

  await page.keyboard.press("Escape");
  await expect(galerie).toHaveCount(0);
  await page.mouse.wheel(0, 300);
  await expect.poll(() => page.evaluate(() => scrollY)).toBeGreaterThan(0);
});
