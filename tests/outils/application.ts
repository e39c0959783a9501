import { join } from "node:path";
import { test as base, type Locator, type Page, type Request } from "@playwright/test";
import { RACINE } from "../../outils/construction/modules.ts";
import type { Perturbation } from "../../serveur/essais.ts";
import { demarrerServeur, type Serveur } from "../../serveur/index.ts";
import { ouvrirSession } from "../../serveur/monde.ts";
import type {} from "../../src/voyageur/client-app/publie.ts";

export { expect } from "@playwright/test";

export interface Application {
  /** Signs the seed's traveller in before the application opens; gives the token. */
  connecter(): Promise<string>;
  /** Has the portal's script missing, before the application opens: the screens then do without it. */
  sansPortail(): Promise<void>;
  /** Opens an address; the opening screen is tapped at once. */
  ouvrir(adresse?: string): Promise<void>;
  /** Opens an address as the seed's traveller, signed in. */
  entrer(adresse: string): Promise<void>;
  /** Opens a page of samples. */
  echantillon(nom: string): Promise<void>;
  /**
   * Has the live refresh pass over the shown screen, as it does after any successful write, and waits until it
   * is done. Needs a session.
   */
  rafraichir(): Promise<void>;
}

/** What a test is given. */
export interface Outils {
  page: Page;
  serveur: Serveur;
  application: Application;
}

/** The application in a page, over a server. */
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
      // Once: a token that the application has dropped must not come back with a reload.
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
    // It also leaves by itself, sooner than a busy machine taps.
    await page.evaluate(() => document.getElementById("demarrage")?.click());
  },
  echantillon: async (nom) => {
    await page.goto(`${serveur.adresse}echantillons/${nom}/`);
  },
  rafraichir: () => rafraichir(page),
});

/** A server of its own for each worker, as on the first day for each test, and the application over it. */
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
      // A phone's web view doesn't count taps, as Chromium does on a computer: nothing may depend on it.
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

/** While a refresh draws its copy of the screen, each of its elements is there twice: what a test looks for is shown. */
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
    // Succeeds and changes nothing. A copy begun before it ends holds what the server said earlier, and is dropped
    // then: only one that comes after counts.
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

/** Before the application opens: its timers then run only when the test says so, with `page.clock.runFor`. */
export async function figerHeure(page: Page, heure: string | number = "2026-12-01T10:00:00"): Promise<void> {
  const instant = new Date(heure).getTime();
  // The clock runs until it is stopped, and never goes back: it starts early enough for any machine.
  await page.clock.install({ time: instant - 3_600_000 });
  await page.clock.pauseAt(instant);
}

/**
 * Holds the next answer of a route, named as for `perturber`, however slow the machine is. The function that it gives
 * lets the answer go, and waits until the page has it.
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

/**
 * Has the next answers of a route long on their way: the server has given each as things stood when it was asked. The
 * function that it gives delivers them.
 */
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

/**
 * A phone sends two taps, which nothing counts. The second doesn't wait for what the first one does to the page. Both
 * are off the centre, where the click before may have been: with the clock stopped, it would be the same gesture.
 */
export async function toucherDeuxFois(cible: Locator): Promise<void> {
  await cible.evaluate((element) => element.scrollIntoView({ block: "center" }));
  const { x = 0, y = 0, width = 0, height = 0 } = (await cible.boundingBox()) ?? {};
  const toucher = () => cible.page().touchscreen.tap(x + width / 4, y + height / 2);
  await Promise.all([toucher(), toucher()]);
}

/** Fills in the sign-in screen, as the seed's traveller unless told otherwise, and sends it. */
export async function seConnecter(
  page: Page,
  motDePasse = "bienvenue",
  identifiant = " 07 07 12 34 56 ",
): Promise<void> {
  await page.getByLabel("Téléphone ou e-mail").fill(identifiant);
  await page.getByLabel("Mot de passe").fill(motDePasse);
  await page.getByRole("button", { name: "Se connecter" }).click();
}

/** Ends the session on the server: the follow-up notices it as the application comes back to the foreground. */
export async function finirSession(page: Page, serveur: Serveur): Promise<void> {
  serveur.monde.jetons.clear();
  await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
  await page.waitForFunction(() => localStorage.getItem("quorvel-client-jeton") === null);
}

/** From the sign-in screen, another traveller on the same phone. */
export async function creerCompte(page: Page): Promise<void> {
  await page.getByRole("link", { name: "Créer un compte" }).click();
  await page.getByLabel("Nom complet").fill("Ali Koné");
  await page.getByLabel("E-mail", { exact: true }).fill("ali@exemple.ci");
  await page.getByLabel("Mot de passe", { exact: true }).fill("motdepasse");
  await page.getByLabel("Confirmer le mot de passe").fill("motdepasse");
  await page.getByRole("button", { name: "Créer mon compte" }).click();
}
