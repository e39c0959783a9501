import type { Page } from "@playwright/test";
import { expect, figerHeure, retenir, seConnecter, test } from "./outils/application.ts";

/** Simulates the notifications of the Android application. `appels` lists what the page asks of them. */
async function simulerGreffon(page: Page, permission: string): Promise<void> {
  await page.addInitScript((depart) => {
    const ecouteurs = new Map<string, (contenu: unknown) => void>();
    const appels: string[] = [];
    Object.assign(window, {
      appels,
      annoncer: (evenement: string, contenu: unknown) => ecouteurs.get(evenement)?.(contenu),
      Capacitor: {
        Plugins: {
          PushNotifications: {
            checkPermissions: async () => ({ receive: depart }),
            requestPermissions: async () => {
              appels.push("demander");
              return { receive: "granted" };
            },
            register: async () => void appels.push("inscrire"),
            addListener: async (evenement: string, suite: (contenu: unknown) => void) =>
              void ecouteurs.set(evenement, suite),
          },
        },
      },
    });
  }, permission);
}

const appels = (page: Page) => page.evaluate<string[]>("window.appels");

const annoncer = (page: Page, evenement: string, contenu: object) =>
  page.evaluate(`window.annoncer(${JSON.stringify(evenement)}, ${JSON.stringify(contenu)})`);

const toucher = (page: Page, ecran: string) =>
  annoncer(page, "pushNotificationActionPerformed", { notification: { data: { ecran } } });

test("le jeton du téléphone part une fois par session, et repart après un refus", async ({
  page,
  serveur,
  application,
}) => {
  await simulerGreffon(page, "prompt");
  await figerHeure(page);
  const session = await application.connecter();
  await application.ouvrir("#/accueil");
  await page.getByRole("link", { name: "Mon espace" }).first().waitFor();
  await page.clock.runFor(2000);
  await expect.poll(() => appels(page)).toEqual(["demander", "inscrire"]);

  const route = "PUT clients/moi/appareil/push";
  const envois = () =>
    serveur.journal.filter(({ methode, route }) => `${methode} ${route}` === "PUT clients/moi/appareil/push");
  const refuser = retenir(page, serveur, route, { reponse: { http: 503, success: false } });
  const jeton = { value: "jeton-fcm" };
  await annoncer(page, "registration", jeton);
  await expect.poll(() => envois().length).toBe(1);
  await refuser();
  await annoncer(page, "registration", jeton);
  await annoncer(page, "registration", jeton);
  await expect.poll(() => serveur.monde.appareils.get(session)?.push?.jeton).toBe("jeton-fcm");
  await annoncer(page, "registration", jeton);
  await page.clock.runFor(4000);
  expect(envois().map(({ corps }) => corps)).toEqual([
    { jeton: "jeton-fcm", fournisseur: "FCM" },
    { jeton: "jeton-fcm", fournisseur: "FCM" },
  ]);
  expect(await appels(page)).toEqual(["demander", "inscrire"]);
});

test("une notification touchée s’ouvre dès la connexion ; refusées, elles ne se redemandent pas", async ({
  page,
  application,
}) => {
  await simulerGreffon(page, "denied");
  await figerHeure(page);
  await application.ouvrir("#/accueil");
  await page.locator("#app h1").waitFor();
  await toucher(page, "#/etablissement/HTL-01");
  for (const ecran of ["https://x", "#/a?b=1", "#/", "javascript:alert(1)"]) await toucher(page, ecran);
  await page.clock.runFor(2000);
  await expect(page).toHaveURL(/#\/accueil$/);

  await page.getByRole("link", { name: "Favoris", exact: true }).click();
  await seConnecter(page);
  await expect(page).toHaveURL(/#\/favoris$/);
  await page.clock.runFor(2000);
  await expect(page).toHaveURL(/#\/etablissement\/HTL-01$/);
  await toucher(page, "#/favoris");
  await expect(page).toHaveURL(/#\/favoris$/);
  expect(await appels(page)).toEqual([]);
});
