import { writeFileSync } from "node:fs";
import { join } from "node:path";
import { chromium, type Page } from "@playwright/test";
import { demarrerServeur } from "../../serveur/index.ts";
import { ouvrirSession } from "../../serveur/monde.ts";
import { assembler } from "../construction/assembler.ts";
import { RACINE } from "../construction/modules.ts";
import { navigateur } from "../navigateur.mjs";

/** Shared by every measure: the built application in this folder, its server, a browser and the list of results. */
export const dossier = join(RACINE, ".local", "mesure");
await assembler(dossier);
export const serveur = await demarrerServeur(dossier);
export const lancer = (...args: string[]) =>
  chromium.launch({ executablePath: navigateur() ?? undefined, args });
const chrome = await lancer();

const lignes: [string, string, string][] = [];

export function noter(quoi: string, valeur: number, unite: string, limite?: number): void {
  lignes.push([
    quoi,
    `${valeur.toLocaleString("fr-FR", { maximumFractionDigits: 1 })} ${unite}`,
    limite === undefined
      ? ""
      : `${valeur <= limite ? "✓" : "✗"} au plus ${limite.toLocaleString("fr-FR")} ${unite}`,
  ]);
}

export async function conclure(): Promise<void> {
  await chrome.close();
  await serveur.fermer();
  const large = Math.max(...lignes.map(([quoi]) => quoi.length));
  for (const [quoi, valeur, verdict] of lignes)
    console.log(`${quoi.padEnd(large)}  ${valeur.padStart(12)}  ${verdict}`);
}

const TELEPHONE = { viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true };

/** Opens an address as the server's first traveller, signed in. */
export async function ouvrir(adresse: string, dans = chrome): Promise<Page> {
  const contexte = await dans.newContext(TELEPHONE);
  const [compte] = serveur.monde.comptes.values();
  if (compte) {
    const jeton = ouvrirSession(serveur.monde, compte);
    await contexte.addInitScript((valeur) => localStorage.setItem("quorvel-client-jeton", valeur), jeton);
  }
  const page = await contexte.newPage();
  await page.goto(serveur.adresse + adresse);
  return page;
}

/** Taps the opening screen if it is still there: it also closes by itself. */
export const toucherOuverture = (page: Page): Promise<void> =>
  page.evaluate(() => document.getElementById("demarrage")?.click());

export async function ouvrirDemonstration(dans = chrome): Promise<Page> {
  const page = await ouvrir("demonstration.html", dans);
  await page.locator("#demarrage-entrer").click();
  return page;
}

/** Slows the processor six times. Returns a function that reads the main thread's work so far, in milliseconds. */
export async function chronometre(page: Page): Promise<() => Promise<number>> {
  const outil = await page.context().newCDPSession(page);
  await outil.send("Emulation.setCPUThrottlingRate", { rate: 6 });
  await outil.send("Performance.enable", { timeDomain: "threadTicks" });
  return async () => {
    const { metrics } = await outil.send("Performance.getMetrics");
    return (metrics.find(({ name }) => name === "TaskDuration")?.value ?? 0) * 1000;
  };
}

/** The home page with empty scripts and style sheets: shows how long this machine takes for any page. */
export const SOCLE = "socle.html";
const accueil = await (await fetch(serveur.adresse)).text();
writeFileSync(join(dossier, "vide.js"), "");
writeFileSync(join(dossier, "vide.css"), "");
writeFileSync(
  join(dossier, SOCLE),
  accueil
    .replace(/(<script defer src=")/g, "$1vide.js?")
    .replace(/(<link rel="stylesheet" href=")/g, "$1vide.css?"),
);

/** The home page without the workspaces' scripts. */
export const SANS_ESPACES = "sans-espaces.html";
writeFileSync(
  join(dossier, SANS_ESPACES),
  accueil.replace(/<script defer src="(demo|tableau)-[^"]+"><\/script>/g, ""),
);

/**
 * Opens a page as a phone does, and taps the opening screen away. Returns how many milliseconds of work the page needs
 * to show its content. An empty page is opened first, so that the browser's own start isn't measured.
 */
export async function demarrer(nom: string): Promise<number> {
  const contexte = await chrome.newContext(TELEPHONE);
  const page = await contexte.newPage();
  // The page says by itself when it is drawn: asking it would add to the time measured.
  await page.addInitScript((socle) => {
    if (location.pathname.endsWith(socle)) {
      addEventListener("load", () =>
        requestAnimationFrame(() => setTimeout(() => console.log("page dessinée"))),
      );
      return;
    }
    let touche = false;
    new MutationObserver((_, guet) => {
      const ouverture = document.getElementById("demarrage");
      if (ouverture && !touche) {
        touche = true;
        ouverture.click();
      }
      if (document.querySelector("#app :is(.qc-carte-etab, .qv-section, .qp-section)")) {
        guet.disconnect();
        console.log("page dessinée");
      }
    }).observe(document, { childList: true, subtree: true });
  }, SOCLE);
  await page.goto(`${serveur.adresse}vide.css`);
  const occupe = await chronometre(page);
  const dessinee = page.waitForEvent("console", (message) => message.text() === "page dessinée");
  await page.goto(serveur.adresse + nom, { waitUntil: "commit" });
  await dessinee;
  // Nothing to subtract: the browser counts from zero for each page.
  const duree = await occupe();
  await contexte.close();
  return duree;
}
