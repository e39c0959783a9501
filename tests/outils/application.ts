import { join } from "node:path";
import { test as base, type Locator, type Page, type Request } from "@playwright/test";
import { RACINE } from "../../outils/construction/modules.ts";
import type { Perturbation } from "../../serveur/essais.ts";
import { demarrerServeur, type Serveur } from "../../serveur/index.ts";
import { ouvrirSession } from "../../serveur/monde.ts";
import type {} from "../../src/voyageur/client-app/publie.ts";

export { expect } from "@playwright/test";

export interface Application {
  /** Signs in the seed's traveller, before the application opens. Returns the session token. */
  connecter(): Promise<string>;
  /** Blocks the portal's script, before the application opens: the screens then do without it. */
  sansPortail(): Promise<void>;
  /** Opens an address and taps the opening screen at once. */
  ouvrir(adresse?: string): Promise<void>;
  /** Signs in the seed's traveller, then opens an address. */
  entrer(adresse: string): Promise<void>;
  /** Opens a page of samples. */
  echantillon(nom: string): Promise<void>;
  /** Runs the live refresh on the screen shown, and waits until it is done. Needs a session. */
  rafraichir(): Promise<void>;
}

/** What a test is given. */
export interface Outils {
  page: Page;
  serveur: Serveur;
  application: Application;
}

/** Drives the application in a page, with its server. */
export const piloter = (page: Page, serveur: Serveur): Application => ({
  async entrer(adresse) {
    await this.connecter();
    await this.ouvrir(adresse);
  },
  connecter: async () => {
    const [compte] = serveur.monde.comptes.values();
    if (!compte) throw new Error("Aucun compte semé.");
    const jeton = ouvrirSession(serveur.monde, compte);
    await page.addInitScript((valeur) => {
      // Store the token only once: after a reload, a token that the application has dropped must not come back.
      if (sessionStorage.getItem("seme")) return;
      sessionStorage.setItem("seme", "oui");
      localStorage.setItem("quorvel-client-jeton", valeur);
    }, jeton);
    return jeton;
  },
  sansPortail: async () => {
    await page.route(/\/portail\.js/, (requete) => requete.abort());
  },
  ouvrir: async (adresse = "") => {
    await page.goto(serveur.adresse + adresse);
    // The opening screen also closes by itself: it may be gone on a busy machine.
    await page.evaluate(() => document.getElementById("demarrage")?.click());
  },
  echantillon: async (nom) => {
    await page.goto(`${serveur.adresse}echantillons/${nom}/`);
  },
  rafraichir: () => rafraichir(page),
});

/** The test function with its server and its application. The server's data start afresh for each test. */
export const test = base.extend<{ serveur: Serveur; application: Application }, { ouvrier: Serveur }>({
  ouvrier: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the fixture's needs from this pattern.
    async ({}, utiliser) => {
      const serveur = await demarrerServeur(join(RACINE, ".local", "essais"));
      await utiliser(serveur);
      await serveur.fermer();
    },
    { scope: "worker" },
  ],
  serveur: async ({ ouvrier }, utiliser) => {
    ouvrier.reinitialiser();
    await utiliser(ouvrier);
  },
  page: async ({ page }, utiliser) => {
    await page.addInitScript(() => {
      // Be online, even if the machine has no network: the application asks nothing again while it is offline.
      Object.defineProperty(navigator, "onLine", { value: true });
      // Don't count taps: a phone's web view doesn't, though Chromium does on a computer.
      const compte = Object.getOwnPropertyDescriptor(UIEvent.prototype, "detail")?.get;
      Object.defineProperty(UIEvent.prototype, "detail", {
        get(this: UIEvent) {
          const nombre = compte?.call(this);
          return this.sourceCapabilities?.firesTouchEvents ? Math.min(nombre, 1) : nombre;
        },
      });
    });
    ignorerCopie(page);
    await utiliser(page);
  },
  application: async ({ page, serveur }, utiliser) => {
    const erreurs: Error[] = [];
    page.on("pageerror", (erreur) => erreurs.push(erreur));
    await utiliser(piloter(page, serveur));
    if (erreurs[0]) throw erreurs[0];
  },
});

/** Makes the page's locators skip the copy of the screen that a refresh draws: each element would be found twice. */
function ignorerCopie(page: Page): void {
  const { locator, getByText, getByLabel, getByPlaceholder, getByTitle, getByAltText } = page;
  const hors = locator.call(page, ":not(main[aria-hidden] *)");
  page.locator = (...quoi) => locator.apply(page, quoi).and(hors);
  page.getByText = (...quoi) => getByText.apply(page, quoi).and(hors);
  page.getByLabel = (...quoi) => getByLabel.apply(page, quoi).and(hors);
  page.getByPlaceholder = (...quoi) => getByPlaceholder.apply(page, quoi).and(hors);
  page.getByTitle = (...quoi) => getByTitle.apply(page, quoi).and(hors);
  page.getByAltText = (...quoi) => getByAltText.apply(page, quoi).and(hors);
}

async function rafraichir(page: Page): Promise<void> {
  await page.evaluate(async () => {
    const outils = window.QUORVEL_APP_CLIENT?.outils;
    const copie = () => document.querySelector("main[aria-hidden]");
    // This `DELETE` changes nothing, but starts a refresh. Wait for its copy of the screen, begun after the answer: the
    // copy of an earlier refresh is dropped.
    await outils?.appeler("DELETE", "clients/moi/favoris/aucun");
    await new Promise<void>((fait, rate) => {
      const limite = setTimeout(() => rate(new Error("Aucun rafraîchissement.")), 10_000);
      new MutationObserver((_, guet) => {
        if (!copie()) return;
        guet.disconnect();
        clearTimeout(limite);
        fait();
      }).observe(document.body, { childList: true, subtree: true });
    });
    while (copie()) await new Promise((fait) => setTimeout(fait, 20));
  });
}

/** Stops the page's clock, before the application opens. Timers then run only with `page.clock.runFor`. */
export async function figerHeure(page: Page, heure: string | number = "2026-12-01T10:00:00"): Promise<void> {
  const instant = new Date(heure).getTime();
  // The clock runs until `pauseAt`, and never goes back: start it an hour early, enough for any machine.
  await page.clock.install({ time: instant - 3_600_000 });
  await page.clock.pauseAt(instant);
}

/** Puts the application in the background ("hidden"), or back on the screen ("visible"). */
export const changerVisibilite = (page: Page, etat: DocumentVisibilityState): Promise<void> =>
  page.evaluate((value) => {
    Object.defineProperty(document, "visibilityState", { value, configurable: true });
    document.dispatchEvent(new Event("visibilitychange"));
  }, etat);

/**
 * Holds the next request of a route before the server acts on it. `route` is named as for `perturber`. The function
 * returned lets the request through, and waits until the page has the answer.
 */
export function retenir(
  page: Page,
  serveur: Serveur,
  route: string,
  trouble: Perturbation = {},
): () => Promise<void> {
  let livrer = () => {};
  const delai = new Promise<void>((fait) => {
    livrer = fait;
  });
  serveur.perturber(route, { fois: 1, ...trouble, delai });
  const [methode, chemin = ""] = route.split(" ");
  const adresse = new RegExp(`/${chemin.replace(/\{\w+\}/g, "[^/?]+")}(\\?|$)`);
  return async () => {
    const celle = (requete: Request) => requete.method() === methode && adresse.test(requete.url());
    const recue =
      trouble.reseau === "coupe"
        ? page.waitForEvent("requestfailed", celle)
        : page.waitForEvent("requestfinished", celle);
    livrer();
    await recue;
  };
}

/** Delays the next answers of a route, which the server makes at once. The function returned delivers them. */
export async function retarder(page: Page, chemin: string, fois = 1): Promise<() => void> {
  let livrer = () => {};
  const retard = new Promise<void>((fait) => {
    livrer = fait;
  });
  await page.route(
    `**/${chemin}`,
    async (requete) => {
      const reponse = await requete.fetch();
      await retard;
      await requete.fulfill({ response: reponse });
    },
    { times: fois },
  );
  return livrer;
}

/** Returns where an element stands, once everything around it has stopped moving: a window grows as it opens. */
export async function placeDe(cible: Locator): ReturnType<Locator["boundingBox"]> {
  await cible.evaluate(async (element) => {
    for (let boite: Element | null = element; boite; boite = boite.parentElement) {
      await Promise.all(boite.getAnimations().map(({ finished }) => finished));
    }
  });
  return cible.boundingBox();
}

/**
 * Taps twice, the second time without waiting for what the first tap does. Taps beside the centre: with the clock
 * stopped, an earlier click at the centre and this tap could count as a double tap.
 */
export async function toucherDeuxFois(cible: Locator): Promise<void> {
  await cible.evaluate((element) => element.scrollIntoView({ block: "center" }));
  const { x = 0, y = 0, width = 0, height = 0 } = (await cible.boundingBox()) ?? {};
  const toucher = () => cible.page().touchscreen.tap(x + width / 4, y + height / 2);
  await Promise.all([toucher(), toucher()]);
}

/** Fills in the sign-in screen and sends it. By default, signs in the seed's traveller. */
export async function seConnecter(
  page: Page,
  motDePasse = "bienvenue",
  identifiant = " 07 07 12 34 56 ",
): Promise<void> {
  await page.getByLabel("Téléphone ou e-mail").fill(identifiant);
  await page.getByLabel("Mot de passe").fill(motDePasse);
  await page.getByRole("button", { name: "Se connecter" }).click();
}

/** Ends the session on the server, then brings the application back to the foreground, so that it finds out. */
export async function finirSession(page: Page, serveur: Serveur): Promise<void> {
  serveur.monde.jetons.clear();
  await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
  await page.waitForFunction(() => localStorage.getItem("quorvel-client-jeton") === null);
}

/** Creates the account of another traveller, from the sign-in screen. */
export async function creerCompte(page: Page): Promise<void> {
  await page.getByRole("link", { name: "Créer un compte" }).click();
  await page.getByLabel("Nom complet").fill("Ali Koné");
  await page.getByLabel("E-mail", { exact: true }).fill("ali@exemple.ci");
  await page.getByLabel("Mot de passe", { exact: true }).fill("motdepasse");
  await page.getByLabel("Confirmer le mot de passe").fill("motdepasse");
  await page.getByRole("button", { name: "Créer mon compte" }).click();
}
