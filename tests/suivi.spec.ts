import type { Page } from "@playwright/test";
import { confirmer, emettreCode, refuserPaiement, rejeter } from "../serveur/bureau.ts";
import type { Serveur } from "../serveur/index.ts";
import type {} from "../src/voyageur/sejours/publie.ts";
import { type Application, expect, figerHeure, retenir, test } from "./outils/application.ts";
import { ouvrirA1 } from "./outils/sejours.ts";

const passes = ({ journal }: Serveur): number =>
  journal.filter(({ route }) => route === "clients/moi/reservations").length;

/** Opens the home page, signed in. The follow-up of stays reads the server only when the test lets time pass. */
async function suivre(page: Page, application: Application): Promise<void> {
  await figerHeure(page);
  await application.entrer("#/accueil");
  await expect(page.locator(".qc-nav")).toBeVisible();
}

/** Lets the follow-up of stays read the server once: from then on, whatever changes is news. */
async function premierePasse(page: Page): Promise<void> {
  await page.clock.runFor(2_600);
  await expect.poll(() => page.evaluate(() => localStorage.getItem("quorvel-client-suivi"))).not.toBeNull();
}

test("cinq nouvelles d’un coup : un carillon et les trois dernières bulles, une seule fois", async ({
  page,
  serveur,
  application,
}) => {
  await page.addInitScript(() => {
    const sons: string[] = [];
    Object.defineProperty(window, "QUORVEL_SON", {
      get: () => ({ jouer: (type: string) => sons.push(type), actif: () => true, activer() {} }),
      set() {},
    });
    Object.assign(window, { sons });
  });
  await suivre(page, application);
  await premierePasse(page);
  await expect(page.locator(".qs-bulle")).toHaveCount(0);

  const reservations = Array.from(serveur.monde.reservations.values());
  const demandees = reservations.filter(({ etat }) => etat === "DEMANDEE");
  const [premiere, ...suivantes] = demandees;
  const declare = reservations
    .flatMap(({ suite }) => suite.paiements)
    .find(({ statut }) => statut === "DECLARE");
  if (!premiere || !declare) throw new Error("La graine n’a plus de demande ni de paiement en vérification.");
  rejeter(premiere, "Complet");
  for (const reservation of suivantes) confirmer(reservation);
  refuserPaiement(declare, "non retrouvé");
  for (const reservation of reservations.filter(({ etat }) => etat === "CONFIRMEE"))
    reservation.chambre = "112";
  await page.clock.runFor(10_000);
  await expect(page.locator(".qs-bulle")).toHaveCount(3);
  expect(await page.evaluate(() => Object.entries(window).find(([nom]) => nom === "sons")?.[1])).toEqual([
    "alerte",
  ]);

  await page.clock.runFor(6_400);
  await expect(page.locator(".qs-bulle")).toHaveCount(0);
  const avant = passes(serveur);
  await page.clock.runFor(10_000);
  await expect.poll(() => passes(serveur)).toBeGreaterThan(avant);
  await expect(page.locator(".qs-bulle")).toHaveCount(0);
});

test("revenir à l’application interroge de nouveau, et l’ancienne réponse n’annonce rien deux fois", async ({
  page,
  serveur,
  application,
}) => {
  await suivre(page, application);
  await premierePasse(page);
  const [demandee] = Array.from(serveur.monde.reservations.values()).filter(
    ({ etat }) => etat === "DEMANDEE",
  );
  if (!demandee) throw new Error("La graine n’a plus de demande.");
  // Prepare an old answer, with the bookings as they are before the confirmation. It will come last.
  const ancienne = await page.evaluate(() =>
    window.QUORVEL_APP_CLIENT?.outils.appeler("GET", "clients/moi/reservations"),
  );
  let repondre = () => {};
  serveur.perturber("GET clients/moi/reservations", {
    delai: new Promise((fait) => {
      repondre = fait;
    }),
    reponse: { http: 200, success: true, data: ancienne?.data },
    fois: 1,
  });
  const avant = passes(serveur);
  await page.clock.runFor(10_000);
  // Wait until the server has this request: otherwise the old answer would go to the next request.
  await expect.poll(() => passes(serveur)).toBeGreaterThan(avant);
  confirmer(demandee, "207");
  await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
  await expect(page.locator(".qs-bulle")).toHaveText([/Réservation confirmée.*n° 207/]);
  // Let the old answer go. The page may have stopped waiting for it.
  repondre();
  const suivante = passes(serveur);
  await page.clock.runFor(10_000);
  await expect.poll(() => passes(serveur)).toBeGreaterThan(suivante);
  await expect(page.locator(".qs-bulle:not(.part)")).toHaveCount(0);
});

test("le code de confirmation se lit, expire et ne revient pas", async ({ page, serveur, application }) => {
  await suivre(page, application);
  const [reservation] = serveur.monde.reservations.values();
  if (!reservation) throw new Error("La graine n’a plus de réservation.");
  // Move the server's clock with the phone's, so that a slow machine doesn't shorten the countdown.
  let instant = Date.now();
  const passer = async (duree: number) => {
    instant += duree;
    serveur.regler(new Date(instant));
    await page.clock.runFor(duree);
  };
  await passer(0);
  emettreCode(serveur.monde, reservation, new Date(instant + 1_600), 15);
  const [code] = serveur.monde.codes.slice(-1);
  if (code) code.code = "4821";
  await passer(1_600);
  const fenetre = page.locator(".qs-code");
  await expect(fenetre.locator(".qs-code-cases span")).toHaveText(["4", "8", "2", "1"]);
  await expect(fenetre).toContainText("Valable encore 15 s");
  // Setting the phone's clock back must not change the countdown.
  await page.clock.setSystemTime("2026-12-01T09:00:00");
  await passer(14_500);
  await expect(fenetre).toContainText("Valable encore 1 s");
  await passer(600);
  await expect(fenetre).toContainText("Code expiré : la caissière peut en envoyer un nouveau.");
  await passer(4_100);
  await expect(fenetre).toHaveCount(0);
  await passer(2_100);
  await page.waitForTimeout(200);
  await expect(fenetre).toHaveCount(0);
});

test("un code que le serveur met longtemps à donner arrive quand même", async ({
  page,
  serveur,
  application,
}) => {
  await suivre(page, application);
  const [reservation] = serveur.monde.reservations.values();
  if (!reservation) throw new Error("La graine n’a plus de réservation.");
  emettreCode(serveur.monde, reservation, new Date(), 60);
  const demandes = () => serveur.journal.filter(({ route }) => route === "clients/moi/codes").length;
  const donner = retenir(page, serveur, "GET clients/moi/codes");
  await page.clock.runFor(1_600);
  await expect.poll(demandes).toBe(1);
  // Later requests for the codes get no answer.
  serveur.perturber("GET clients/moi/codes", { reseau: "muet" });
  await page.clock.runFor(12_000);
  await expect.poll(demandes).toBeGreaterThan(1);
  await donner();
  await expect(page.locator(".qs-code")).toBeVisible();
});

test("les bulles laissent lire le code, et attendent leur place", async ({ page, serveur, application }) => {
  await page.setViewportSize({ width: 360, height: 800 });
  await suivre(page, application);
  await premierePasse(page);
  const demandees = Array.from(serveur.monde.reservations.values()).filter(({ etat }) => etat === "DEMANDEE");
  const [premiere] = demandees;
  if (!premiere || demandees.length < 2) throw new Error("La graine n’a plus deux demandes.");
  emettreCode(serveur.monde, premiere, new Date(), 60);
  for (const reservation of demandees) confirmer(reservation, "207");
  await page.clock.runFor(2_000);
  const code = page.locator(".qs-code");
  await expect(code).toBeVisible();
  await page.clock.runFor(8_000);
  const bulles = page.locator(".qs-bulle:not(.part)");
  await expect(bulles).toHaveCount(1);
  await page.clock.runFor(400);
  const bas = await bulles.evaluate((bulle) => bulle.getBoundingClientRect().bottom);
  expect(bas).toBeLessThanOrEqual((await code.boundingBox())?.y ?? 0);
  await code.getByRole("button", { name: "Fermer" }).click();
  await expect(bulles).toHaveCount(demandees.length);
});

test("les bulles se rangent du côté du code QR où il y a de la place", async ({
  page,
  serveur,
  application,
}) => {
  await page.setViewportSize({ width: 360, height: 740 });
  await figerHeure(page);
  const reservation = await ouvrirA1(application, serveur.monde);
  const qr = page.locator("#app .qs-qr-image");
  await expect(qr).toBeVisible();
  await premierePasse(page);
  confirmer(reservation, "207");
  await page.clock.runFor(10_000);
  const bulle = page.locator(".qs-bulle");
  await expect(bulle).toBeVisible();
  // A new bubble lets taps through to the page for 600 ms.
  const touchable = () => bulle.evaluate((element) => getComputedStyle(element).pointerEvents !== "none");
  expect(await touchable()).toBe(false);
  await page.clock.runFor(600);
  expect(await touchable()).toBe(true);
  for (const place of [500, 100]) {
    await qr.evaluate((element, y) => scrollBy(0, element.getBoundingClientRect().top - y), place);
    await expect
      .poll(async () => {
        const [code, bulles] = [await qr.boundingBox(), await page.locator(".qs-bulles").boundingBox()];
        return code && bulles && (bulles.y + bulles.height <= code.y || bulles.y >= code.y + code.height);
      })
      .toBe(true);
  }

  // The page behind the bubbles shows the new state too.
  await expect(async () => {
    await page.clock.runFor(400);
    expect(await page.locator("#app .qs-tete").textContent()).toContain("Confirmée");
  }).toPass({ timeout: 10_000 });
});

test("l’historique compte, filtre et ouvre les réservations", async ({ page, serveur, application }) => {
  await application.entrer("#/accueil");
  await expect(page.locator(".qc-nav")).toBeVisible();
  await page.evaluate(() => {
    const tableau = window.QUORVEL_SEJOURS?.tableau();
    if (tableau) document.getElementById("app")?.replaceChildren(tableau);
  });
  const toutes = Array.from(serveur.monde.reservations.values());
  const annulees = toutes.filter(({ etat }) => etat === "ANNULEE");
  await expect(page.locator("tbody tr")).toHaveCount(toutes.length);
  await expect(page.locator(".chiffres-3 b").first()).toHaveText(String(toutes.length));
  await page.getByRole("button", { name: `Annulées · ${annulees.length}` }).click();
  await expect(page.locator("tbody tr")).toHaveCount(annulees.length);
  await page.locator("tbody tr").first().press("Enter");
  await expect(page).toHaveURL(/#\/sejour\/[^/]+\/[^/]+$/);
});
