import type { Browser, BrowserContext, Page } from "@playwright/test";
import { type Monde, ouvrirSession } from "../../serveur/monde.ts";
import type {} from "../../src/donnees/demo-donnees/publie.ts";
import type {} from "../../src/systeme/demo/cadre/profil.ts";

/** Opens a phone's browser. With the server's data, its first traveller is signed in. */
export async function ouvrirTelephone(
  chrome: Browser,
  monde: Monde | null,
  largeur: number,
): Promise<BrowserContext> {
  const contexte = await chrome.newContext({
    viewport: { width: largeur, height: 844 },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
    locale: "fr-FR",
  });
  const [compte] = monde?.comptes.values() ?? [];
  if (monde && compte) {
    const jeton = ouvrirSession(monde, compte);
    await contexte.addInitScript((recu) => localStorage.setItem("quorvel-client-jeton", recu), jeton);
  }
  return contexte;
}

export interface Prise {
  adresse: string;
  /** Path of the page to open. Absent: the application's. */
  page?: string;
  demonstration?: boolean;
  /** Staff profile to use in the demonstration. Absent: that of the workspace. */
  profil?: string;
  /** Whether to stay on the opening screen. */
  ouverture?: boolean;
}

/** Opens a screen and gives it time to draw all that it shows. */
export async function ouvrirEcran(
  contexte: BrowserContext,
  racine: string,
  { adresse, page = "", demonstration = false, profil = "", ouverture = false }: Prise,
): Promise<Page> {
  const onglet = await contexte.newPage();
  onglet.on("console", (message) => message.type() === "error" && console.error(message.text()));
  onglet.on("pageerror", (erreur) => console.error(erreur));
  await onglet.goto(`${racine}${demonstration ? "demonstration.html" : page}${adresse}`);
  if (!ouverture)
    await onglet
      .locator(demonstration ? "#demarrage-entrer" : "#demarrage")
      // Don't wait long for the application's opening screen: it closes by itself.
      .click({ timeout: demonstration ? 30_000 : 2000 })
      .catch(() => {});
  if (demonstration) {
    await onglet.evaluate(
      ([adresse = "", profil]) => {
        const role = profil || window.QUORVEL_DROITS?.roleEspace(adresse.split("/")[2] ?? "");
        if (role) window.QUORVEL_PROFIL?.choisir(role);
      },
      [adresse, profil],
    );
  }
  // The application never starts on a sign-in address: go there once it has started.
  await onglet.evaluate((voulue) => {
    if (voulue && location.hash !== voulue) location.hash = voulue;
  }, adresse);
  await onglet.waitForTimeout(2500);
  const montree = new URL(onglet.url()).hash;
  if (adresse && montree !== adresse) console.error(`${adresse} mène à ${montree}`);
  return onglet;
}
