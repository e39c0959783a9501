import type { Page } from "@playwright/test";
import { expect, figerHeure, retenir, test } from "./outils/application.ts";

const titre = (page: Page) => page.getByRole("heading", { level: 2 }).first();
const suivante = (page: Page) => page.getByRole("button", { name: "Étape suivante" });
const resume = (page: Page) => page.locator(".qp-as-puce");
const populaires = (page: Page) => page.locator(".qp-as-ville");
const suggestions = (page: Page) => page.getByRole("listbox", { name: "Suggestions" });
const RECHERCHE = "GET portail/recherche";

test("le guide mène d’une étape à l’autre, et sa recherche ne part qu’à la demande", async ({
  page,
  serveur,
  application,
}) => {
  serveur.perturber("GET portail/accueil", { reponse: { http: 500, success: false } });
  await application.ouvrir();
  await page.getByRole("link", { name: "Où allez-vous ?" }).click();
  await expect(page.locator("#qc-destination")).toBeFocused();
  await expect(populaires(page)).toHaveText([
    "Abobo",
    "Anyama",
    "Attécoubé",
    "Bingerville",
    "Cocody",
    "Gonzagueville",
  ]);

  await page.locator("#qc-destination").fill("Grand Bassam");
  await page.locator("#qc-destination").press("Enter");
  await expect(titre(page)).toHaveText("Quelles sont vos dates ?");
  await expect(titre(page)).toBeFocused();
  await expect(page.locator("#qc-resultats")).toContainText("Terminez votre recherche");
  expect(serveur.journal.some(({ route }) => route.includes("?page="))).toBe(false);

  await page.locator("#qc-arrivee").fill("2027-03-10");
  await page.locator("#qc-depart").fill("2027-03-10");
  await suivante(page).click();
  await expect(page.locator(".qp-as-etape.actif")).toHaveClass(/qp-secoue/);
  await expect(titre(page)).toHaveText("Quelles sont vos dates ?");
  const faute = page.getByText("La date de départ doit suivre la date d’arrivée.");
  await expect(faute).toBeVisible();
  await expect(page.locator("#qc-depart")).toBeFocused();
  await page.locator("#qc-depart").fill("2027-03-12");
  await expect(faute).toBeHidden();
  await suivante(page).click();
  await expect(titre(page)).toHaveText("Combien de voyageurs ?");
  // The button was at the bottom of the page: the next question must still be in sight.
  await expect(titre(page)).toBeInViewport();
  await page.getByRole("button", { name: "Enfants : plus" }).click();

  await resume(page).first().click();
  await expect(page.locator("#qc-destination")).toBeFocused();
  // After typing, the tap takes the focus from the field before the finger is lifted.
  await page.locator("#qc-destination").fill("Grand Bassam ");
  await resume(page).nth(3).click({ delay: 60 });
  await expect(titre(page)).toHaveText("Quel type d’hébergement ?");
  await page.getByRole("radio", { name: "Hôtel" }).click();
  await expect(resume(page)).toHaveText(["Grand Bassam", "10/03 → 12/03", "2 adultes · 1 enfant", "Hôtel"]);
  await expect(suivante(page)).toBeHidden();
  await page.getByRole("button", { name: "Rechercher", exact: true }).click();
  await expect(page.locator(".qc-resultats-titre")).toContainText("Grand Bassam");
  await expect(page.getByRole("status").filter({ hasText: /^\d+ établissements?$/ })).toBeAttached();

  await page.getByRole("tab", { name: "Autour de moi" }).click();
  await page.getByRole("tab", { name: "Recherche" }).click();
  await expect(titre(page)).toHaveText("Où souhaitez-vous séjourner ?");
});

test("sur un petit téléphone, ce qui lance une recherche et ce qu’elle trouve se voient sans défiler", async ({
  page,
  application,
}) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await application.ouvrir("#/catalogue");
  const sousLeDoigt = (name: string) =>
    page.getByRole("button", { name }).evaluate((element) => {
      const { x, y, width, height } = element.getBoundingClientRect();
      return document.elementFromPoint(x + width / 2, y + height / 2) === element;
    });
  await expect.poll(() => sousLeDoigt("Rechercher maintenant")).toBe(true);
  await page.getByRole("tab", { name: "Autour de moi" }).click();
  await expect.poll(() => sousLeDoigt("Afficher les établissements")).toBe(true);
  await page.getByRole("radio", { name: "10 km" }).click();
  await page.getByRole("button", { name: "Afficher les établissements" }).click();
  await expect(page.locator("#qc-proche-liste .qc-carte-etab").first()).toBeInViewport({ ratio: 1 });
});

test("les suggestions suivent ce qui est tapé, et se taisent après", async ({
  page,
  serveur,
  application,
}) => {
  await figerHeure(page);
  await application.ouvrir("#/catalogue");
  const champ = page.locator("#qc-destination");
  const demandes = () =>
    serveur.journal.flatMap(({ route }) => (route.startsWith("portail/recherche") ? [route] : []));
  const patienter = () => page.clock.runFor(300);
  await champ.fill("m");
  await champ.pressSequentially("an");
  await patienter();
  await expect(suggestions(page).getByRole("option").first()).toBeVisible();
  expect(demandes()).toEqual(["portail/recherche?q=man"]);

  // The field is emptied with its cross before the suggestions come.
  const proposer = retenir(page, serveur, RECHERCHE);
  await champ.fill("bassam");
  await patienter();
  await expect.poll(() => demandes().length).toBe(2);
  await page.getByRole("button", { name: "Effacer la destination" }).click();
  await patienter();
  await expect(resume(page).first()).toHaveText("Toute la Côte d’Ivoire");
  await proposer();
  await expect(suggestions(page)).toBeHidden();

  // The traveller leaves the field before the suggestions come.
  const proposerEncore = retenir(page, serveur, RECHERCHE);
  await champ.fill("bassam");
  await patienter();
  await expect.poll(() => demandes().length).toBe(3);
  await champ.blur();
  await patienter();
  await proposerEncore();
  await expect(suggestions(page)).toBeHidden();

  await populaires(page).first().click();
  await expect(titre(page)).toHaveText("Quelles sont vos dates ?");
  await patienter();
  await page.getByRole("button", { name: "Étape précédente" }).click();
  await expect(champ).toHaveValue("Grand-Bassam");
  await expect(suggestions(page)).toBeHidden();

  await champ.fill("Grand-Bassam ");
  await patienter();
  await suggestions(page).getByRole("option", { name: "Destination" }).first().click();
  await expect(page.getByRole("heading", { level: 1 })).toHaveText("Grand-Bassam");
});

test("des suggestions en retard ou perdues viennent d’elles-mêmes, et celles d’avant s’en vont", async ({
  page,
  serveur,
  application,
}) => {
  await figerHeure(page);
  await application.ouvrir("#/catalogue");
  const premiere = suggestions(page).getByRole("option").first();
  const taper = async (texte: string) => {
    await page.locator("#qc-destination").fill(texte);
    await page.clock.runFor(300);
  };
  await taper("man");
  await expect(premiere).toContainText("Man");
  const repondre = retenir(page, serveur, RECHERCHE);
  await taper("yamoussoukro");
  await page.clock.runFor(1500);
  await expect(suggestions(page)).toBeHidden();
  await repondre();
  await expect(premiere).toContainText("Yamoussoukro");
  serveur.perturber(RECHERCHE, { reseau: "coupe" });
  await taper("bassam");
  await expect(suggestions(page)).toBeHidden();
  serveur.perturber(RECHERCHE, {});
  await expect(async () => {
    await page.clock.runFor(1000);
    await expect(premiere).toContainText("Bassam", { timeout: 100 });
  }).toPass();
});

test("les suggestions se parcourent au clavier, et Entrée ouvre celle qui est désignée", async ({
  page,
  application,
}) => {
  await application.ouvrir("#/catalogue");
  const champ = page.getByRole("combobox", { name: "Destination" });
  await champ.fill("man");
  const entrees = suggestions(page).getByRole("option");
  await expect(page.getByRole("status").filter({ hasText: "7 suggestions" })).toBeAttached();
  const designee = suggestions(page).getByRole("option", { selected: true });
  for (const [touche, rang] of [
    ["ArrowUp", 6],
    ["ArrowDown", 0],
    ["ArrowDown", 1],
  ] as const) {
    await champ.press(touche);
    await expect(designee).toHaveText((await entrees.nth(rang).textContent()) ?? "");
  }
  await expect(champ).toHaveAttribute("aria-activedescendant", (await designee.getAttribute("id")) ?? "");
  await champ.press("Escape");
  await expect(suggestions(page)).toBeHidden();
  await champ.fill("yamou");
  await expect(entrees.first()).toContainText("Yamoussoukro");
  await champ.press("ArrowDown");
  await champ.press("Enter");
  await expect(page.getByRole("heading", { level: 1 })).toHaveText("Yamoussoukro");
});
