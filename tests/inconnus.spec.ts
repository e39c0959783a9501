import type { Page } from "@playwright/test";
import { type Application, expect, figerHeure, test } from "./outils/application.ts";
import { paiement, semerA1 } from "./outils/sejours.ts";

/** An old application may meet states that the server has learnt since. In these tests, every state is this word. */
const MOT = "MISE_EN_ATTENTE_DOUANE";
const PAROLES = "Attendue en douane";

/** Replaces every state in the server's answers by `MOT`. `nom` is the server's label for it; absent: no label. */
async function renommerEtats(page: Page, nom?: string): Promise<void> {
  const libelle = nom ? `,"libelle":"${nom}"` : "";
  await page.route("**/clients/moi/**", async (requete) => {
    const reponse = await requete.fetch();
    const corps = await reponse.text();
    const change = corps.replace(/"(etat|statut|annulation_statut)":"[^"]+"/g, `"$1":"${MOT}"${libelle}`);
    await requete.fulfill({ response: reponse, body: change });
  });
}

const aller = (page: Page, adresse: string) =>
  page.evaluate((valeur) => window.QUORVEL_APP_CLIENT?.outils.aller(valeur), adresse);

const DEMANDE = {
  statut: "EN_ATTENTE",
  montant_paye: 20_000,
  frais: 2500,
  montant_estime: 17_500,
  numero_remboursement: "0707482130",
  demande_le: "2026-11-18 09:00:00",
} as const;

async function ouvrir(page: Page, application: Application): Promise<void> {
  // With the clock stopped, the follow-up of stays reads the server only when the test lets time pass.
  await figerHeure(page, "2026-11-18T12:00:00");
  await application.entrer("#/sejours");
  await page.locator("#app .qs-carte").waitFor();
  await page.clock.runFor(3000);
  await page.waitForFunction(() => localStorage.getItem("quorvel-client-suivi") !== null);
  await page.waitForFunction(() => localStorage.getItem("quorvel-client-suivi-resto") !== null);
}

for (const nom of [undefined, PAROLES]) {
  test(`un état inconnu se lit dans les mots du serveur${nom ? ", quand il en a" : ""}, et n’ouvre ni n’annonce rien`, async ({
    page,
    serveur,
    application,
  }) => {
    const lu = nom ?? MOT;
    const reservation = semerA1(
      serveur.monde,
      { etat: "CONFIRMEE" },
      { numero: "0707482130", paiements: [paiement("p1", 20_000, "DECLARE")] },
    );
    Object.assign(reservation.suite, { demande: { ...DEMANDE } });
    await ouvrir(page, application);
    await renommerEtats(page, nom);
    const passes = () =>
      serveur.journal.filter(({ route }) => route === "clients/moi/restaurant/commandes").length;
    const avant = passes();
    await expect(async () => {
      await page.clock.runFor(10_000);
      expect(passes()).toBeGreaterThan(avant + 1);
    }).toPass();
    await expect(page.locator(".qs-bulle")).toHaveCount(0);

    const app = page.locator("#app");
    await aller(page, "#/accueil");
    await aller(page, "#/sejours");
    await expect(app.locator(".qs-carte")).toContainText(lu);
    await expect(app.getByRole("button", { name: "Payer" })).toHaveCount(0);
    await aller(page, "#/sejour/HP01/A1");
    await expect(app.locator(".qs-badge")).toHaveText([lu, lu, lu]);
    await expect(app.locator("#qs-annulation")).toContainText("17\u00a0500");
    await expect(app.locator("#qs-annulation")).not.toContainText("refusée");
    await expect(app.locator("#qs-annulation button")).toHaveCount(0);

    await aller(page, "#/e/client/reservations");
    await expect(app.getByRole("button", { name: "En cours · 1" })).toBeVisible();
    await expect(app.locator("tr", { hasText: "A1" })).toContainText(lu);
    await aller(page, "#/e/client");
    await expect(app.locator(".tb-kpi, .kpi", { hasText: "Réservations à venir" })).toContainText(lu);
  });
}
