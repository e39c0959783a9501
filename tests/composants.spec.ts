import type {} from "../src/systeme/composants/publie.ts";
import { expect, test } from "./outils/application.ts";

test("un anneau montre les parts à la suite, et rien pour un total nul", async ({ page, application }) => {
  await application.echantillon("graphiques");
  const blocs = page.locator(".tb-anneau-bloc");
  const traits = await blocs
    .nth(1)
    .locator("circle[class^=tb-serie]")
    .evaluateAll((cercles) =>
      cercles.map((cercle) =>
        ["class", "stroke-dasharray", "stroke-dashoffset"].map((nom) => cercle.getAttribute(nom)),
      ),
    );
  expect(traits).toEqual([
    ["tb-serie-1", "50 50", "0"],
    ["tb-serie-2", "31.25 68.75", "-50"],
    ["tb-serie-3", "18.75 81.25", "-81.25"],
  ]);
  await expect(blocs.nth(1).locator(".tb-legende-pct")).toHaveText(["50\u00a0%", "31\u00a0%", "19\u00a0%"]);
  await expect(blocs.nth(1).getByRole("img")).toHaveAccessibleName(
    "Répartition : À nettoyer 8, En cours 5, Terminées 3",
  );
  await expect(blocs.nth(2).locator("circle")).toHaveCount(1);
  await expect(blocs.nth(2).locator(".tb-anneau-valeur")).toHaveText("0");
});

test("barres et progressions gardent la mesure de ce qu’elles montrent", async ({ page, application }) => {
  await application.echantillon("graphiques");
  const largeurs = (selecteur: string) =>
    page
      .locator(selecteur)
      .evaluateAll((barres: HTMLElement[]) =>
        barres.map(({ className, style }) => `${className.split(" ").slice(1).join(" ")} ${style.width}`),
      );
  expect((await largeurs(".tb-barre-remplissage")).slice(0, 3)).toEqual([
    "tb-serie-3 100%",
    expect.stringMatching(/^tb-serie-2 66\.66/),
    "tb-serie-4 vide 0%",
  ]);
  // A part of zero appears in the legend, not in the bar.
  await expect(page.locator(".tb-barre-segment")).toHaveCount(2);
  await expect(page.locator(".tb-repartition .tb-legende li")).toHaveCount(3);
  await expect(page.locator(".tb-progression-pct")).toHaveText([
    "50\u00a0%",
    "750 points restants",
    "60\u00a0%",
    "150\u00a0%",
    "0\u00a0%",
  ]);
  expect((await largeurs(".tb-progression-remplissage")).slice(-2)).toEqual([" 100%", " 0%"]);
});

test("un point d’attention montre l’endroit de la page, sinon suit son lien", async ({
  page,
  application,
}) => {
  await application.echantillon("indicateurs");
  const point = page.getByRole("link", { name: "Vers les accès rapides" });
  await point.click();
  await expect(page.locator("#acces")).toBeInViewport();
  expect(new URL(page.url()).hash).toBe("");
  await page.locator("#acces").evaluate((acces) => acces.remove());
  await point.click();
  await expect(page).toHaveURL(/#\/e\/reception$/);
});

test("sans jeu d’icônes, les widgets s’en passent", async ({ page, application }) => {
  await application.ouvrir();
  const dessins = await page.evaluate(() => {
    const { QUORVEL_UI: ui, QUORVEL_A: a } = window;
    const widgets = [
      ui?.kpi({ libelle: "Chambres", valeur: 0, unite: "%", icone: "lit" }),
      ui?.alertes([{ titre: "Chambre 309" }]),
      a?.ligne({ titre: "Riz", lien: "#riz" }),
    ];
    return widgets.map((widget) => [widget?.querySelectorAll("svg").length, widget?.textContent]);
  });
  expect(dessins).toEqual([
    [0, "Chambres0\u00a0%"],
    [0, "Chambre 309"],
    [0, "Riz"],
  ]);
});

test("une liste courte se choisit en pastilles, et reste le champ du formulaire", async ({
  page,
  application,
}) => {
  await application.echantillon("briques");
  const groupe = page.getByRole("group", { name: "Période" });
  await groupe.getByRole("button", { name: "Ce mois" }).click();
  await expect(page.locator("#journal")).toHaveText("Ce mois");
  await expect(groupe.locator('[aria-pressed="true"]')).toHaveText("Ce mois");
  await expect(page.locator("#periode")).toHaveValue("Ce mois");
  await expect(page.getByLabel(/six options/)).toBeVisible();

  const releve = await page.locator("#periode").evaluate((liste: HTMLSelectElement) => {
    const annonces: string[] = [];
    for (const nom of ["input", "change"]) liste.addEventListener(nom, () => annonces.push(nom));
    const pastilles = window.QUORVEL_A?.choixEnPastilles(liste);
    pastilles?.querySelector<HTMLElement>('[aria-pressed="true"]')?.click();
    const encore = annonces.length;
    pastilles?.querySelector<HTMLElement>('[aria-pressed="false"]')?.click();
    liste.disabled = true;
    pastilles?.synchroniser();
    return {
      groupes: document.querySelectorAll("#periode-pastilles").length,
      memeGroupe: pastilles === liste.aPastilles,
      encore,
      annonces,
      eteintes: pastilles?.querySelectorAll(":disabled").length,
    };
  });
  expect(releve).toEqual({
    groupes: 1,
    memeGroupe: true,
    encore: 0,
    annonces: ["input", "change"],
    eteintes: 3,
  });
});

test("une liste de chambres ne devient jamais des pastilles", async ({ page, application }) => {
  await application.echantillon("comportements");
  const gardees = await page
    .locator("select")
    .evaluateAll((listes: HTMLSelectElement[]) =>
      listes.filter(({ length }) => length <= 5).map((liste) => window.QUORVEL_A?.choixEnPastilles(liste)),
    );
  expect(gardees).toEqual([null, null]);
});

test("les onglets se parcourent aux flèches, d’un bout à l’autre", async ({ page, application }) => {
  await application.echantillon("briques");
  const onglets = page.getByRole("tab");
  await onglets.first().focus();
  await page.keyboard.press("ArrowLeft");
  await expect(onglets.last()).toBeFocused();
  await expect(onglets.last()).toHaveAttribute("aria-selected", "true");
  await expect(page.locator("#journal")).toHaveText("Annulés");
  await page.keyboard.press("ArrowRight");
  await expect(onglets.first()).toBeFocused();
  await page.keyboard.press("End");
  await expect(onglets.last()).toBeFocused();
  await expect(page.locator('[role="tab"][tabindex="0"]')).toHaveCount(1);
});

test("un nom d’icône inconnu donne le rond d’information", async ({ page, application }) => {
  await application.echantillon("icones");
  const dessin = (nom: string) =>
    page
      .locator("li", { has: page.getByText(nom, { exact: true }) })
      .locator("path")
      .getAttribute("d");
  expect(await dessin("inconnue")).toBe(await dessin("info"));
  expect(await dessin("kds")).toBe(await dessin("cuisine"));
});
