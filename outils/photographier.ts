/**
 * Pictures of a screen at both ends of the phones' range, from a fresh local server:
 *   npm run photo -- "#/accueil" [--session] [--entier] [--ouverture] [--page echantillons/elements/]
 *   npm run photo -- "#/e/caisse" --demonstration [--profil gerant] [--large]
 * `--lettres 130` enlarges the texts as the phone's owner may ask. The demonstration takes the profile of the space asked for, unless told otherwise; --large adds a tablet's width.
 * They land in .local/photos/, named after the address.
 */
import { mkdirSync } from "node:fs";
import { join } from "node:path";
import { chromium } from "@playwright/test";
import { demarrerServeur } from "../serveur/index.ts";
import { ouvrirSession } from "../serveur/monde.ts";
import type {} from "../src/donnees/demo-donnees/publie.ts";
import type {} from "../src/systeme/demo/cadre/profil.ts";
import { assembler } from "./construction/assembler.ts";
import { RACINE } from "./construction/modules.ts";
import { agrandirLettres } from "./lettres/agrandir.ts";
import { navigateur } from "./navigateur.mjs";

const arguments_ = process.argv.slice(2);
const option = (nom: string) => arguments_.includes(nom);
const valeur = (nom: string) => (option(nom) ? (arguments_[arguments_.indexOf(nom) + 1] ?? "") : "");
const demonstration = option("--demonstration");
const page = demonstration ? "demonstration.html" : valeur("--page");
const adresses = arguments_.filter((argument) => argument.startsWith("#"));
if (adresses.length === 0) adresses.push("");

const dossier = join(RACINE, ".local", "photographie");
const photos = join(RACINE, ".local", "photos");
mkdirSync(photos, { recursive: true });
await assembler(dossier);
if (option("--lettres")) agrandirLettres(dossier, Number(valeur("--lettres")) || 130);
const serveur = await demarrerServeur(dossier);
const chrome = await chromium.launch({ executablePath: navigateur() ?? undefined });
for (const largeur of option("--large") ? [360, 430, 1024] : [360, 430]) {
  const contexte = await chrome.newContext({
    viewport: { width: largeur, height: 844 },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
    locale: "fr-FR",
  });
  const [compte] = serveur.monde.comptes.values();
  if (option("--session") && compte) {
    const jeton = ouvrirSession(serveur.monde, compte);
    await contexte.addInitScript((recu) => localStorage.setItem("quorvel-client-jeton", recu), jeton);
  }
  for (const adresse of adresses) {
    const onglet = await contexte.newPage();
    onglet.on("console", (message) => message.type() === "error" && console.error(message.text()));
    onglet.on("pageerror", (erreur) => console.error(erreur));
    await onglet.goto(`${serveur.adresse}${page}${adresse}`);
    if (!option("--ouverture"))
      await onglet
        .locator(demonstration ? "#demarrage-entrer" : "#demarrage")
        .click({ timeout: 2000 })
        .catch(() => {});
    if (demonstration) {
      await onglet.evaluate(
        ([adresse = "", profil]) => {
          const role = profil || window.QUORVEL_DROITS?.roleEspace(adresse.split("/")[2] ?? "");
          if (role) window.QUORVEL_PROFIL?.choisir(role);
        },
        [adresse, valeur("--profil")],
      );
    }
    // The application never starts on a sign-in address: ask again once it runs.
    await onglet.evaluate((voulue) => {
      if (voulue && location.hash !== voulue) location.hash = voulue;
    }, adresse);
    await onglet.waitForTimeout(2500);
    if (option("--entier")) {
      // What waits to come into sight never would.
      await onglet.evaluate(() => {
        for (const element of document.querySelectorAll<HTMLElement>("#app *")) {
          if (getComputedStyle(element).contentVisibility === "auto")
            element.style.contentVisibility = "visible";
        }
      });
      await onglet.waitForTimeout(500);
    }
    const nom = `${(page + adresse).replace(/[^\p{L}\d]+/gu, "-").replace(/^-|-$/g, "") || "accueil"}-${largeur}.png`;
    await onglet.screenshot({ path: join(photos, nom), fullPage: option("--entier") });
    console.log(join(photos, nom));
    await onglet.close();
  }
  await contexte.close();
}
await chrome.close();
await serveur.fermer();
