/**
 * Takes pictures of a screen, at 360 and 430 px, into .local/photos/:
 *   npm run photo -- "#/accueil" [--session] [--entier] [--ouverture] [--page echantillons/elements/]
 *   npm run photo -- "#/e/caisse" --demonstration [--profil gerant] [--large]
 *   npm run photo -- --presentation
 * `--presentation` takes the README's picture. `--large` adds a tablet's width. `--lettres 130` enlarges the texts to
 * 130 %. `--profil` replaces the profile of the workspace.
 */
import { mkdirSync } from "node:fs";
import { join } from "node:path";
import { chromium } from "@playwright/test";
import { demarrerServeur } from "../serveur/index.ts";
import { assembler } from "./construction/assembler.ts";
import { RACINE } from "./construction/modules.ts";
import { agrandirLettres } from "./lettres/agrandir.ts";
import { LETTRES_FINES, navigateur } from "./navigateur.mjs";
import { ouvrirEcran, ouvrirTelephone } from "./photographie/ecran.ts";
import { composerPresentation } from "./photographie/presentation.ts";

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
const chrome = await chromium.launch({ executablePath: navigateur() ?? undefined, args: LETTRES_FINES });
if (option("--presentation")) {
  console.log(await composerPresentation(chrome, serveur));
  adresses.length = 0;
}
for (const largeur of option("--large") ? [360, 430, 1024] : [360, 430]) {
  const contexte = await ouvrirTelephone(chrome, option("--session") ? serveur.monde : null, largeur);
  for (const adresse of adresses) {
    const onglet = await ouvrirEcran(contexte, serveur.adresse, {
      adresse,
      page,
      demonstration,
      profil: valeur("--profil"),
      ouverture: option("--ouverture"),
    });
    if (option("--entier")) {
      // A picture doesn't scroll: draw the parts that wait to be scrolled into sight.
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
