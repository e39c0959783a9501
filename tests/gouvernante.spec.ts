import type { Page } from "@playwright/test";
import { expect, placeDe, test } from "./outils/demonstration.ts";
import { image } from "./outils/image.ts";

const bouton = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });

test("une chambre remise en entretien se voit aussitôt chez tous ceux qu’elle concerne", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/gouvernante/inspection", "gouvernante");
  const fenetre = page.locator("#dialogue");
  await page.getByRole("row", { name: /^109/ }).press("Enter");
  await bouton(page, "Remettre en entretien").click();
  const envoyer = bouton(page, "Confirmer la remise en entretien");
  await page.getByLabel("Motif de la remise en entretien").fill("Traces au sol");
  await envoyer.click();
  await expect(fenetre.getByRole("alert")).toHaveText(
    "Choisissez au moins une fille de chambre à qui envoyer la remise en entretien.",
  );
  await page.getByLabel("AGENT DÉMO 3").check();
  await page.locator("#gouvernante-controle-galerie-fichiers").setInputFiles(image("sol.png"));
  await envoyer.click();
  await expect(fenetre.getByRole("status")).toHaveText(
    "Chambre 109 remise en entretien (RMS-DEMO-001, 1 photo), envoyée à AGENT DÉMO 3.",
  );
  await expect(fenetre.getByAltText("Zone à nettoyer, photo 1 : sol.png")).toBeVisible();
  await expect(
    page.getByRole("button", { name: /^Remettre en entretien ?Seule une chambre disponible/ }),
  ).toBeDisabled();
  await bouton(page, "Fermer").click();
  const chambre = page.locator("#gouvernante-a-nettoyer").getByRole("row", { name: /^109/ });
  await expect(chambre).toContainText("À nettoyer 00:00:00");
  await expect(chambre).toBeFocused();
  await page.clock.runFor(65_000);
  await expect(chambre).toContainText("À nettoyer 00:01:05");

  await demonstration.ouvrir("#/e/menage/chambres", "agent");
  await expect(page.locator(".carte", { hasText: "109" })).toContainText("« Traces au sol » (1 photo)");
  await demonstration.ouvrir("#/e/reception/occupations", "receptionniste");
  await expect(page.locator("#reception-plan")).toContainText("À nettoyer (6)");
});

test("une note basse demande un commentaire, puis fait baisser la moyenne de la fille de chambre", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/menage", "agent");
  await expect(page.locator("#menage-moyenne")).toContainText("4,5/5★★★★☆");
  await demonstration.ouvrir("#/e/gouvernante/inspection", "gouvernante");
  const aNettoyer = page.locator("#gouvernante-a-nettoyer");
  await page.getByLabel("Rechercher").first().fill("étage 2");
  await page.evaluate(() => scrollTo(0, 300));
  const chambre = aNettoyer.getByRole("row", { name: /^207/ });
  await chambre.click();
  await bouton(page, "Noter la prestation").click();
  const enregistrer = bouton(page, "Enregistrer la note");
  await enregistrer.click();
  const manque = page.getByText("Choisissez une note de 1 à 5.");
  await expect(manque).toBeVisible();
  // The error message goes once a rating is chosen, and nothing moves under the finger.
  const fille = page.getByLabel("AGENT DÉMO 1");
  const place = await placeDe(fille);
  await page.getByLabel("2 ★").check();
  await expect(manque).toBeHidden();
  expect(await placeDe(fille)).toEqual(place);
  await enregistrer.click();
  await expect(page.locator("#gouvernante-controle-erreur")).toHaveText(
    "Commentaire obligatoire pour une note de 2 ou moins : 5 caractères au moins.",
  );
  await page.getByLabel(/^Commentaire/).fill("Lit mal fait");
  await enregistrer.click();
  await expect(page.locator("#dialogue")).toContainText("Note 2/5 enregistrée (NOT-DEMO-001).");
  // "Fermer" leads back to the same place in the list, with the same search.
  await bouton(page, "Fermer").click();
  await expect(chambre).toBeFocused();
  expect(await page.evaluate(() => scrollY)).toBe(300);
  await expect(aNettoyer.locator("tbody").getByRole("row")).toHaveText([/^207/, /^214/]);

  await demonstration.ouvrir("#/e/menage", "agent");
  await expect(page.locator("#menage-moyenne")).toContainText("3,7/5★★★☆☆");
  await page.getByRole("button", { name: /^Mes notes : 2 non consultées/ }).click();
  await expect(page.locator("#dialogue .carte")).toHaveText([/2\/5.*Lit mal fait/, /5\/5/, /4\/5/]);
});

test("l’attribution se fait en trois temps, et s’inscrit au journal", async ({ page, demonstration }) => {
  await demonstration.ouvrir("#/e/gouvernante/attribution", "gouvernante");
  await bouton(page, "Nouvelle attribution").click();
  const suivant = bouton(page, "Suivant");
  const fenetre = page.locator("#dialogue");
  await suivant.click();
  await expect(fenetre.getByRole("alert")).toHaveText("Cochez au moins une chambre.");
  await page.getByLabel("112 A1, A2").check();
  // Choosing another kind of zone, then the first kind again, unticks the rooms.
  await page.getByRole("radio", { name: "Environnement de l’hôtel" }).click();
  await page.getByRole("radio", { name: "Chambres de l’hôtel" }).click();
  await expect(page.getByLabel("112 A1, A2")).not.toBeChecked();
  await page.getByLabel("112 A1, A2").check();
  await page.getByLabel("109 libre").check();
  await suivant.click();
  await page.getByLabel(/AGENT DÉMO 3/).check();
  await suivant.click();
  await expect(fenetre).toContainText("Chambres 109, 112");
  await bouton(page, "Valider l’attribution").click();
  await expect(fenetre.getByRole("status")).toHaveText(
    "Attribution ATT-DEMO-001 enregistrée : 2 chambre(s) → AGENT DÉMO 3.",
  );
  await bouton(page, "Fermer").click();
  await expect(page.getByRole("row", { name: /112, 109/ })).toContainText("AGENT DÉMO 3");
});

test("le programme se regarde par jour ou par semaine sans rien changer, et se refait sur une période", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/gouvernante/programme", "gouvernante");
  // 1 December 2026 is a Tuesday, the second maid's day off.
  await page.getByRole("row", { name: /^Programme du mardi 01\/12\/2026/ }).click();
  await expect(page.locator("#dialogue")).toContainText("En reposAGENT DÉMO 2");
  await bouton(page, "Fermer").click();
  await page.getByLabel("Affichage").selectOption("semaine");
  await expect(page.getByRole("row", { name: /^Semaine du 30\/11\/2026, AGENT DÉMO 2/ })).toContainText("6");

  const etablir = bouton(page, "Établir le programme");
  await page.getByLabel("Date de fin").fill("2026-11-01");
  await etablir.click();
  await expect(page.getByRole("alert")).toHaveText("La date de fin doit suivre la date de début.");
  await page.getByLabel("Date de fin").fill("2026-11-30");
  await etablir.click();
  await expect(page.getByText("Programme prédéfini du 30/11/2026 au 30/11/2026 · 1 jour")).toContainText(
    "établi par Gouvernante",
  );
  // The programme is saved: leaving the page asks nothing.
  await page.locator("#nav-bas").getByText("Zones").click();
  await expect(page).toHaveURL(/gouvernante\/zones$/);
});

test("en lecture seule, les pages de la gouvernante ne proposent rien à changer", async ({
  page,
  demonstration,
}) => {
  await demonstration.ouvrir("#/e/gouvernante", "gouvernante");
  const releve = await page.evaluate(() => {
    const { QUORVEL_TABLEAU_GOUVERNANTE: gouvernante, QUORVEL_DEMO: D, QUORVEL_UI: UI } = window;
    if (!gouvernante || !D || !UI) return null;
    const consultation = "Réservé : Gouvernante";
    const ctx = { D, UI, acteur: "gerant", consultation, fenetre: () => {} } as const;
    const eteints = (ecran: HTMLElement) =>
      Array.from(ecran.querySelectorAll("[title]:disabled"), (un) => [
        un.textContent,
        un.getAttribute("title"),
      ]);
    return [
      eteints(gouvernante.construireAttribution(ctx)),
      eteints(gouvernante.construireProgramme(ctx)),
      Array.from(
        gouvernante.ouvrirControle(ctx, "chambre", "109").querySelectorAll("button, .tb-note"),
        (un) => un.textContent,
      ),
    ];
  });
  expect(releve).toEqual([
    [["Nouvelle attribution", "Réservé : Gouvernante"]],
    [["Établir le programme", "Réservé : Gouvernante"]],
    ["Réservé : Gouvernante"],
  ]);
});
