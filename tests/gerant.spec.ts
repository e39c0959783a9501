import type { Page } from "@playwright/test";
import { expect, test } from "./outils/demonstration.ts";

test.use({ heure: "2026-10-15T13:00:00" });

const fenetre = (page: Page) => page.locator("#dialogue");
const bouton = (page: Page, name: string) => fenetre(page).getByRole("button", { name, exact: true });
const carte = (page: Page, id: string) => page.locator(`[data-carte="${id}"]`);

test("le gérant refuse une réservation avec un motif, et la réception suit", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/gerant", "gerant");
  await expect(page.locator("#gerant-validation-compteur")).toHaveText("2 en attente");
  await page.locator("#gerant-validation").click();
  await bouton(page, "Rechercher").click();
  await expect(page.getByRole("alert")).toHaveText(/^Saisissez la référence/);
  await page.getByLabel("Référence de la réservation").fill("demo-r-10 47");
  await page.keyboard.press("Enter");
  await bouton(page, "Refuser la réservation").click();
  const motif = page.getByLabel(/^Motif du refus/);
  await motif.fill("  abcd ");
  await bouton(page, "Continuer").click();
  await expect(motif).toHaveValue("abcd");
  await expect(page.getByRole("alert")).toHaveText("Motif du refus obligatoire : 5 caractères au moins.");
  await motif.fill("abcde");
  await bouton(page, "Continuer").click();
  await expect(fenetre(page)).toContainText("Motif : « abcde »");
  await page.keyboard.press("Escape");
  await expect(motif).toHaveValue("abcde");
  await bouton(page, "Continuer").click();
  await bouton(page, "Confirmer le refus").click();
  await expect(fenetre(page)).toContainText("Refusée par le gérant");
  await expect(fenetre(page)).not.toContainText("Attribuer une chambre");
  await bouton(page, "Fermer").click();
  await expect(page.locator("#gerant-validation-compteur")).toHaveText("1 en attente");

  // The counter includes a booking made online only once it has been opened.
  await page.locator("#gerant-validation").click();
  await page.getByLabel("Référence de la réservation").fill("DEMO-R-1045");
  await page.keyboard.press("Enter");
  await expect(fenetre(page)).toContainText("Reste à payer77 600 FCFA");
  await expect(bouton(page, "Confirmer la réservation")).toBeEnabled();
  await bouton(page, "Fermer").click();
  await expect(page.locator("#gerant-validation-compteur")).toHaveText("2 en attente");

  await demonstration.ouvrir("#/e/reception/suivi-reservations", "receptionniste");
  await expect(page.locator(".tb-kpi", { hasText: "Annulées" })).toContainText("3");
});

test("une réservation confirmée reçoit sa chambre aussitôt, et l’accueil du gérant suit", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/gerant", "gerant");
  await page.evaluate(() => {
    const attendue = window.QUORVEL_RECEPTION?.reservations.find(({ ref }) => ref === "DEMO-R-1043");
    if (attendue) attendue.arrivee = 0;
  });
  await page.getByRole("button", { name: /^DEMO-R-1043, CLIENT DÉMO B/ }).click();
  await bouton(page, "Confirmer la réservation").click();
  await bouton(page, "Confirmer la réservation").click();
  await expect(page.locator("#gerant-occupation .tb-anneau-valeur")).toHaveText(/50/);
  await page.getByLabel("Chambre", { exact: true }).click();
  await page.getByRole("button", { name: "Chambre 109 · Disponible" }).click();
  await bouton(page, "Attribuer la chambre").click();
  await page.keyboard.press("Escape");
  await expect(page.locator("#gerant-occupation .tb-anneau-valeur")).toHaveText(/52/);
});

test("l’accueil réunit les chiffres des espaces chargés, et n’invente pas les autres", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/gerant", "gerant");
  await page.evaluate(() => {
    for (const nom of ["CAISSE", "STOCK", "CUISINE", "TECHNICIEN"])
      Reflect.deleteProperty(window, `QUORVEL_${nom}`);
  });
  await demonstration.ouvrir("#/e/gerant", "gerant");
  for (const id of ["finances", "caisses", "cuisine", "stocks", "depannages"]) {
    await expect(carte(page, id)).toContainText("Non calculable");
  }
  await expect(carte(page, "finances")).toContainText("Créances clients : 85 000 FCFA · 2 dossiers");
  await expect(carte(page, "entretien")).toContainText("5 chambres en entretien");

  await page.evaluate(() => {
    const article = (nom: string, stock: number) => ({ nom, stock, unite: "sacs", seuil: 5 });
    const articles = [article("Sucre", 0), article("Riz", 2), article("Huile", 3)];
    const section = (id: string, titre: string, nombre: number) => ({
      id,
      titre,
      nombre,
      icone: "liste",
      ouvrir: () => document.body.append(`Section ${id}`),
    });
    const plat = {
      id: "riz",
      categorie: "Plats",
      nom: "Riz gras",
      prix: 2,
      cout: 1,
      allergenes: "",
      image: "",
    };
    Object.assign(window, {
      QUORVEL_CAISSE: {},
      QUORVEL_TABLEAU_CAISSE: {
        calculer: () => ({
          session: "Ouverte",
          valides: [{}, {}],
          attente: [{}],
          encaisse: 410000,
          enAttente: 9500,
        }),
      },
      QUORVEL_STOCK: { categories: [] },
      QUORVEL_TABLEAU_STOCK: {
        compter: () => ({ articles: 12, critique: 2, rupture: 1 }),
        alertes: () => articles,
        etat: ({ stock }: { stock: number }) => (stock === 0 ? "Rupture" : "Critique"),
      },
      QUORVEL_CUISINE: { categories: [], plats: [{ ...plat, rupture: true }], commandes: [] },
      QUORVEL_TECHNICIEN: {},
      QUORVEL_TABLEAU_TECHNICIEN: {
        compter: () => ({ ouvertes: 3 }),
        sectionsGerant: () => [
          section("creation", "Créer un dépannage", 4),
          section("demandes", "Demandes à confirmer", 0),
          section("devis", "Devis à approuver", 1),
        ],
        reprendreSectionGerant: () => {},
      },
    });
  });
  await demonstration.ouvrir("#/e/gerant", "gerant");
  await expect(page.locator("#gerant-alertes").getByRole("button")).toHaveText([
    "Chambre 207 à libérerRéception",
    "Créance impayée · DEMO-S-0890 · CLIENT DÉMO GCaisse",
    "1 opération de caisse en attenteCaisse",
    "Rupture en cuisine · Riz grasCuisine",
    "Rupture de stock · SucreStock",
    "2 articles en stock critiqueStock",
    "1 décision de dépannage en attenteDépannages",
  ]);
  await expect(carte(page, "finances")).toContainText("410 000 FCFA");
  await expect(carte(page, "caisses")).toContainText("1 opération en attente (9 500 FCFA)");
  await expect(carte(page, "depannages")).toContainText("Demandes : 0 · Devis : 1");
  await carte(page, "depannages").click();
  await expect(page.getByText("Section devis")).toBeAttached();

  await page.getByRole("button", { name: /^Chambre 207 à libérer/ }).click();
  await page.getByRole("link", { name: "Ouvrir la page concernée" }).click();
  await expect(page.getByRole("button", { name: "Libérer la chambre" })).toBeDisabled();
});

test("ce qui s’écrit sur une page reste quand le menu y fait décider", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/e/gerant/assistant", "gerant");
  const question = page.getByRole("textbox", { name: "Votre question" });
  await question.fill("Combien de chambres libres samedi ?");
  await page.getByRole("button", { name: "Suivant" }).click();
  await expect(page.locator("#app")).toContainText("Étape 2 sur 2");
  await page.locator("#menu").click();
  await page.getByRole("button", { name: /^Demandes à confirmer/ }).click();
  await page.getByRole("button", { name: /^Confirmer la demande/ }).click();
  await bouton(page, "Confirmer").click();
  await bouton(page, "Fermer").click();
  await expect(page.locator("#app")).toContainText("Étape 2 sur 2");
  await expect(page.locator("#app .etapes-resume")).toContainText("Combien de chambres libres samedi ?");
});

test("une fiche lue dans une liste rend la liste où elle était lue", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/e/gerant", "gerant");
  await page.getByRole("button", { name: "Voir les réservations" }).click();
  const liste = page.getByRole("dialog", { name: "Réservations", exact: true });
  const une = liste.getByRole("button", { name: /^DEMO-R-1047/ });
  await une.click();
  await bouton(page, "Refuser la réservation").click();
  await bouton(page, "Annuler").click();
  await bouton(page, "Fermer").click();
  await expect(une).toBeFocused();
  await expect(une).toBeInViewport();
  // After a decision, "Fermer" doesn't open the list again: no window is left.
  await une.click();
  await bouton(page, "Confirmer la réservation").click();
  await bouton(page, "Confirmer la réservation").click();
  await bouton(page, "Fermer").click();
  await expect(fenetre(page)).toBeHidden();
});

test("en visite dans un autre espace, le gérant lit aussitôt la réponse à ce qu’il décide", async ({
  page,
  demonstration,
}) => {
  // This page has its own place for the results of operations. The result of the manager's decision must still appear
  // in the window.
  await demonstration.ouvrir("#/e/technicien/interventions", "gerant");
  await page.locator("#menu").click();
  await page.getByRole("button", { name: /^Devis à approuver/ }).click();
  await page.getByRole("button", { name: /^Approuver le devis/ }).click();
  await bouton(page, "Confirmer").click();
  await expect(fenetre(page).getByRole("status")).toContainText("approuvé par le gérant");
  await bouton(page, "Fermer").click();
  await demonstration.ouvrir("#/e/gerant", "gerant");
  await expect(fenetre(page)).toBeHidden();
});
