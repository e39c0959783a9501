import { readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { gzipSync } from "node:zlib";
import { type Browser, chromium, type Page } from "@playwright/test";
import { build } from "esbuild";
import { demarrerServeur } from "../serveur/index.ts";
import { ouvrirSession } from "../serveur/monde.ts";
import { assembler } from "./construction/assembler.ts";
import { RACINE } from "./construction/modules.ts";
import type { TempsEcran } from "./mesures/ecrans.ts";
import type { MesuresTable } from "./mesures/table.ts";
import { navigateur } from "./navigateur.mjs";

/** What the phone pays for, against what it may cost. Travellers' phones are five to ten times slower than this machine. */
const dossier = join(RACINE, ".local", "mesure");
await assembler(dossier);
const serveur = await demarrerServeur(dossier);
const lancer = (...args: string[]) => chromium.launch({ executablePath: navigateur() ?? undefined, args });
const chrome = await lancer();

const lignes: [string, string, string][] = [];
const noter = (quoi: string, valeur: number, unite: string, limite?: number) =>
  lignes.push([
    quoi,
    `${valeur.toLocaleString("fr-FR", { maximumFractionDigits: 1 })} ${unite}`,
    limite === undefined ? "" : `${valeur <= limite ? "✓" : "✗"} au plus ${limite} ${unite}`,
  ]);

const poids = (fichier: string) => gzipSync(readFileSync(join(dossier, fichier)), { level: 9 }).length / 1024;

async function compresse(): Promise<void> {
  const page = await (await fetch(serveur.adresse)).text();
  const scripts = Array.from(page.matchAll(/src="([^"]+)\.js"/g), ([, nom = ""]) => nom).filter(
    (nom) => nom !== "config",
  );
  const feuilles = Array.from(page.matchAll(/href="([^"]+\.css)"/g), ([, nom = ""]) => nom);
  const mesures = scripts.map((nom) => ({ nom, ko: poids(`${nom}.js`) }));
  for (const { nom, ko } of mesures) noter(`script ${nom}`, ko, "Ko");
  const somme = (retenus: typeof mesures) => retenus.reduce((total, { ko }) => total + ko, 0);
  noter(
    "scripts du voyageur (sans la carte)",
    somme(mesures.filter(({ nom }) => !/^(demo|tableau)-|^composants$|^ui$|^lib\//.test(nom))),
    "Ko",
    120,
  );
  noter("tous les scripts de la page", somme(mesures), "Ko", 350);
  noter(
    "feuilles de style",
    feuilles.reduce((total, nom) => total + poids(nom), 0),
    "Ko",
  );
}

async function ouvrir(adresse: string, dans = chrome): Promise<Page> {
  const contexte = await dans.newContext({
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
  });
  const [compte] = serveur.monde.comptes.values();
  if (compte) {
    const jeton = ouvrirSession(serveur.monde, compte);
    await contexte.addInitScript((valeur) => localStorage.setItem("quorvel-client-jeton", valeur), jeton);
  }
  const page = await contexte.newPage();
  await page.goto(serveur.adresse + adresse);
  return page;
}

/** The main thread's time so far, in milliseconds, the processor slowed six times from here on. */
async function chronometre(page: Page): Promise<() => Promise<number>> {
  const outil = await page.context().newCDPSession(page);
  await outil.send("Emulation.setCPUThrottlingRate", { rate: 6 });
  await outil.send("Performance.enable");
  return async () => {
    const { metrics } = await outil.send("Performance.getMetrics");
    return (metrics.find(({ name }) => name === "TaskDuration")?.value ?? 0) * 1000;
  };
}

const mediane = (temps: number[]): number => temps.sort((un, autre) => un - autre)[temps.length >> 1] ?? 0;

/**
 * From navigation to what a page shows once drawn, the opening screen tapped at once. The phone's web view runs already:
 * an empty page is left for the one that is measured.
 */
async function demarrer(nom: string): Promise<number> {
  const contexte = await chrome.newContext({
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
  });
  const page = await contexte.newPage();
  // The page itself tells when it is done: asking it would cost the time that is measured.
  await page.addInitScript(() => {
    let touche = false;
    new MutationObserver((_, guet) => {
      const ouverture = document.getElementById("demarrage");
      if (ouverture && !touche) {
        touche = true;
        ouverture.click();
      }
      if (document.querySelector("#vide, #app :is(.qc-carte-etab, .qv-section, .qp-section)")) {
        guet.disconnect();
        console.log("page dessinée");
      }
    }).observe(document, { childList: true, subtree: true });
  });
  await page.goto(`${serveur.adresse}vide.html`);
  const occupe = await chronometre(page);
  const dessinee = page.waitForEvent("console", (message) => message.text() === "page dessinée");
  await page.goto(serveur.adresse + nom, { waitUntil: "commit" });
  await dessinee;
  // The browser counts anew for each page.
  const duree = await occupe();
  await contexte.close();
  return duree;
}

/**
 * The start of the home, and what the workspaces' scripts add to it for those who never open one. The runs alternate:
 * a machine drifts more within minutes than what is compared.
 */
async function demarrage(): Promise<void> {
  const complet: number[] = [];
  const sansEspaces: number[] = [];
  const vide: number[] = [];
  const page = await (await fetch(serveur.adresse)).text();
  writeFileSync(
    join(dossier, "sans-espaces.html"),
    page.replace(/<script defer src="(demo|tableau)-[^"]+"><\/script>/g, ""),
  );
  writeFileSync(join(dossier, "vide.html"), '<!doctype html><title>Vide</title><p id="vide">');
  for (let essai = 0; essai < 15; essai++) {
    complet.push(await demarrer(""));
    sansEspaces.push(await demarrer("sans-espaces.html"));
    vide.push(await demarrer("vide.html"));
  }
  const avec = mediane(complet);
  const sans = mediane(sansEspaces);
  noter("fil principal jusqu’à l’accueil (processeur ralenti 6 fois)", avec, "ms", 300);
  noter("le même sans les scripts des espaces", sans, "ms");
  noter("ce que les espaces y ajoutent", (avec / sans - 1) * 100, "%", 10);
  noter("une page vide", mediane(vide), "ms");
}

/** From the tap on "Mon espace" to its home, the engine being fetched and run on the way. */
async function monEspace(): Promise<void> {
  noter("script demo (moteur des espaces)", poids("demo.js"), "Ko");
  const temps: number[] = [];
  for (let essai = 0; essai < 5; essai++) {
    const page = await ouvrir("#/accueil");
    await page.evaluate(() => document.getElementById("demarrage")?.click());
    // Found beforehand: looking for a link by its name costs more than what is measured.
    const lien = await page.getByRole("link", { name: "Mon espace" }).first().elementHandle();
    await page.waitForTimeout(1000);
    await page.evaluate(() => {
      new MutationObserver((_, guet) => {
        if (!document.querySelector("#app .tb-profil")) return;
        guet.disconnect();
        console.log("espace dessiné");
      }).observe(document, { childList: true, subtree: true });
    });
    const occupe = await chronometre(page);
    const avant = await occupe();
    const dessine = page.waitForEvent("console", (message) => message.text() === "espace dessiné");
    await lien?.dispatchEvent("click");
    await dessine;
    temps.push((await occupe()) - avant);
    await page.context().close();
  }
  noter("fil principal jusqu’à « Mon espace » (ralenti 6 fois)", mediane(temps), "ms", 400);
}

/** Every article with its picture, and the sales of a year. */
const LOURDS = ["#/e/stock/tableau", "#/e/cuisine/ventes"];

/** Every screen of every space, under its own profile. */
async function changementsEcran(): Promise<void> {
  const page = await ouvrirDemonstration();
  await chronometre(page);
  const temps = await mesurerDansPage<TempsEcran[]>(page, "ecrans.ts", "chronometrerEcrans()");
  const [plusLent] = temps.sort((un, autre) => autre.duree - un.duree);
  noter(
    "changer d’écran dans un espace (ralenti 6 fois)",
    mediane(temps.map(({ duree }) => duree)),
    "ms",
    100,
  );
  if (plusLent) noter(`le plus lent, ${plusLent.adresse}`, plusLent.duree, "ms", 100);
  for (const { adresse, duree } of temps.filter((un) => LOURDS.includes(un.adresse))) {
    noter(`changer pour ${adresse}`, duree, "ms", 100);
  }
  await page.context().close();
}

/** All its figures are reckoned again from the day's records at each page. */
async function caisse(): Promise<void> {
  const page = await ouvrirDemonstration();
  await chronometre(page);
  const temps = await mesurerDansPage<TempsEcran[]>(page, "ecrans.ts", "chronometrerCaisse()");
  const [accueil, ...pages] = temps;
  const [plusLente] = pages.sort((un, autre) => autre.duree - un.duree);
  if (accueil) noter("accueil de la caisse, dessiné en premier (ralenti 6 fois)", accueil.duree, "ms", 400);
  if (plusLente) noter(`sa page la plus lente, ${plusLente.adresse}`, plusLente.duree, "ms", 150);
  await page.context().close();
}

async function ouvrirDemonstration(dans = chrome): Promise<Page> {
  const page = await ouvrir("demonstration.html", dans);
  await page.locator("#demarrage-entrer").click();
  return page;
}

/** Runs one of the measures that work inside the page. */
async function mesurerDansPage<T>(page: Page, fichier: string, appel: string): Promise<T> {
  const { outputFiles } = await build({
    entryPoints: [join(RACINE, "outils", "mesures", fichier)],
    bundle: true,
    format: "iife",
    globalName: "mesures",
    write: false,
  });
  return page.evaluate<T>(`${outputFiles[0]?.text} mesures.${appel}`);
}

/** An unchanged pass over 45 cards: the time of the merge alone. */
async function fusion(): Promise<void> {
  const page = await ouvrir("#/accueil");
  await page.locator("#demarrage").click();
  await page.locator("#app section").first().waitFor();
  const duree = await mesurerDansPage<number>(page, "fusion.ts", "mesurerFusion(45)");
  noter("fusion sans nouveauté, 45 cartes", duree, "ms", 8);
  await page.context().close();
}

/** A refresh of a list of 45 cards in which one has changed, drawing included. */
async function passe(): Promise<void> {
  const page = await ouvrir("#/collection/adresses-sures");
  await page.evaluate(() => document.getElementById("demarrage")?.click());
  const cartes = page.locator("#app .qp-hotel");
  await cartes.nth(44).waitFor();
  await page.evaluate(() => {
    for (const carte of [...document.querySelectorAll("#app .qp-hotel")].slice(45)) carte.remove();
  });
  const code = await cartes.nth(20).getAttribute("data-code");
  const fiche = serveur.monde.etablissements.get(code ?? "");
  const occupe = await chronometre(page);
  const temps: number[] = [];
  for (let essai = 0; essai < 9 && fiche; essai++) {
    await page.waitForTimeout(500);
    fiche.prix_nuit_a_partir_de = 100_000 + 1000 * essai;
    // A refresh follows a write, a little later.
    await page.evaluate(async () => {
      await window.QUORVEL_APP_CLIENT?.outils.appeler("DELETE", "clients/moi/favoris/aucun");
    });
    const avant = await occupe();
    // Its copy leaves the page once it has been merged; then the page is painted.
    await page.evaluate(async () => {
      await new Promise<void>((fait) => {
        new MutationObserver((vues, guet) => {
          if (
            !vues.some(({ removedNodes }) => [...removedNodes].some(({ nodeName }) => nodeName === "MAIN"))
          ) {
            return;
          }
          guet.disconnect();
          requestAnimationFrame(() => setTimeout(fait));
        }).observe(document.body, { childList: true, subtree: true });
      });
    });
    temps.push((await occupe()) - avant);
  }
  noter("rafraîchir 45 cartes, l’une changée (ralenti 6 fois)", mediane(temps), "ms", 100);
  await page.context().close();
}

/** The shared data table with more rows than any hotel has; a keystroke must cost no more than in proportion. */
async function table(): Promise<void> {
  const page = await ouvrir("echantillons/tableaux/");
  const mesurer = (lignes: number) =>
    mesurerDansPage<MesuresTable>(page, "table.ts", `mesurerTable(${lignes})`);
  const petite = await mesurer(1250);
  const grande = await mesurer(5000);
  noter("table de 5 000 lignes : activation", grande.activation, "ms", 50);
  noter("table de 5 000 lignes : une lettre cherchée", grande.frappe, "ms", 50);
  noter("table de 5 000 lignes : un tri", grande.tri, "ms", 50);
  noter("une lettre, de 1 250 à 5 000 lignes", grande.frappe / petite.frappe, "fois", 4.5);
  await page.context().close();
}

/** What the page keeps after 200 screens, against 10. */
async function memoire(
  quoi: string,
  preparer: (navigateur: Browser) => Promise<Page>,
  parcourir: (page: Page, changements: number) => Promise<void>,
): Promise<void> {
  // The machine code that the engine makes as it learns would hide what the application keeps.
  const interprete = await lancer("--js-flags=--jitless");
  const page = await preparer(interprete);
  const outil = await page.context().newCDPSession(page);
  const tas = async () => {
    await outil.send("HeapProfiler.collectGarbage");
    return (await outil.send("Runtime.getHeapUsage")).usedSize / 1024;
  };
  await parcourir(page, 10);
  const avant = await tas();
  await parcourir(page, 190);
  const apres = await tas();
  noter(`${quoi} : mémoire vive après 10 écrans`, avant, "Ko");
  noter(`${quoi} : mémoire vive après 200 écrans`, apres, "Ko");
  noter(`${quoi} : croissance`, (apres / avant - 1) * 100, "%", 5);
  await interprete.close();
}

const memoireVoyageur = () =>
  memoire(
    "voyageur",
    async (navigateur) => {
      const page = await ouvrir("#/accueil", navigateur);
      await page.locator("#demarrage").click();
      return page;
    },
    (page, changements) =>
      page.evaluate(async (nombre) => {
        const adresses = ["#/accueil", "#/catalogue", "#/favoris"];
        for (let rang = 0; rang < nombre; rang++) {
          location.hash = adresses[rang % adresses.length] ?? "";
          await new Promise((fait) => setTimeout(fait, 120));
        }
        location.hash = "#/accueil";
        // A home that was left still watches for its sections, for five seconds.
        await new Promise((fait) => setTimeout(fait, 6000));
      }, changements),
  );

const parcourirEspaces = (page: Page, changements?: number) =>
  mesurerDansPage<void>(page, "ecrans.ts", `parcourirEcrans(${changements ?? ""})`);

const memoireEspaces = () =>
  memoire(
    "espaces",
    async (navigateur) => {
      const page = await ouvrirDemonstration(navigateur);
      // A space's data are made when it is first opened: that is no growth.
      await parcourirEspaces(page);
      return page;
    },
    parcourirEspaces,
  );

const MESURES = {
  compresse,
  demarrage,
  fusion,
  passe,
  table,
  memoireVoyageur,
  monEspace,
  changementsEcran,
  caisse,
  memoireEspaces,
};
const voulues = process.argv.slice(2);
for (const [nom, mesurer] of Object.entries(MESURES)) {
  if (voulues.length === 0 || voulues.includes(nom)) await mesurer();
}
await chrome.close();
await serveur.fermer();

const large = Math.max(...lignes.map(([quoi]) => quoi.length));
for (const [quoi, valeur, verdict] of lignes)
  console.log(`${quoi.padEnd(large)}  ${valeur.padStart(12)}  ${verdict}`);
