import type {} from "../src/voyageur/fidelite-client/publie.ts";
import { expect, test } from "./outils/application.ts";

const PALIERS = {
  methode: "TRANCHES",
  tranches: [
    { seuil: 100_000, bonus: 5_000 },
    { seuil: 250_000, bonus: 15_000 },
    { seuil: 400_000, bonus: 30_000 },
  ],
  taux: 0,
  resume: "Un crédit à chaque palier.",
};

test("le crédit, les paliers et l’historique du voyageur", async ({ page, serveur, application }) => {
  const [voyageur = ""] = serveur.monde.comptes.keys();
  serveur.monde.fidelite.set(voyageur, [
    {
      etablissement: "HTL-06",
      ca_cumule: 262_500,
      mouvements: [
        { le: "2026-05-11", libelle: "Séjour terminé", reference: "K26-3LMA", montant: 5_000 },
        { le: "2026-09-14", libelle: "Crédit utilisé", montant: -2_500 },
        { le: "2026-11-02 11:20:00", libelle: "Séjour terminé", reference: "K26-8PQR", montant: 15_000 },
      ],
    },
    { etablissement: "HTL-07", ca_cumule: 84_000, suspendu: true, mouvements: [] },
  ]);
  await application.entrer("#/accueil");
  await page.locator("#app h1").waitFor();
  await page.evaluate(() => {
    const page = window.QUORVEL_FIDELITE_CLIENT?.page();
    if (page) document.getElementById("app")?.replaceChildren(page);
  });
  await expect(page.locator(".qf-carte strong")).toHaveText("17\u00a0500\u00a0F");
  const [premier, second] = await page.locator(".qf-etab").all();
  if (!premier || !second) throw new Error("Deux établissements attendus.");
  await expect(premier.locator("h3")).toHaveText("Maison du Gouverneur");
  await expect(premier).toContainText(
    "Encore 137\u00a0500\u00a0F de dépenses pour gagner +30\u00a0000\u00a0F",
  );
  expect(
    await premier
      .locator(".qf-barre > *")
      .evaluateAll((reperes) =>
        reperes.map((repere) =>
          repere instanceof HTMLElement ? repere.style.width || repere.style.left : "",
        ),
      ),
  ).toEqual(["66%", "25%", "62.5%", "100%"]);
  await expect(premier.locator(".qf-paliers b")).toHaveText([
    "✓ +5\u00a0000\u00a0F",
    "✓ +15\u00a0000\u00a0F",
    "+30\u00a0000\u00a0F",
  ]);
  await expect(premier.locator("tbody tr").nth(1)).toHaveText(
    "14/09/2026Crédit utilisé−2\u00a0500\u00a0F2\u00a0500\u00a0F",
  );
  await expect(second).toContainText("Programme suspendu");
  await expect(second).toContainText("Aucun crédit pour le moment");
  await expect(second.locator(".qf-barre")).toHaveCount(0);
});

test("l’encart d’un établissement invite selon la session et le programme", async ({ page, application }) => {
  await application.ouvrir("#/accueil");
  await page.locator("#app h1").waitFor();
  const encart = (programme: typeof PALIERS) =>
    page.evaluate((valeur) => window.QUORVEL_FIDELITE_CLIENT?.encart(valeur).textContent, programme);
  const commun = "★Programme de fidélitéGagnez du crédit à chaque séjourUn crédit à chaque palier.";
  const invitation = "Créez votre compte et réservez ici pour commencer à cumuler.";
  expect(await encart({ ...PALIERS, tranches: [] })).toBe(commun + invitation);
  expect(await encart({ ...PALIERS, methode: "UNIVERSELLE", taux: 2.5 })).toBe(
    `${commun}2.5 %de vos dépenses en crédit${invitation}`,
  );
});
