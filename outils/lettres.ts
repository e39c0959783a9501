/**
 * Lists the texts and controls that enlarged letters cut, cover or push out of the screen:
 *   npm run lettres -- 130 360 "#/e/caisse"
 * The numbers are the enlargement in percent and the screen's width. With an address, only the screens whose address
 * begins with this text are checked; without, every screen.
 */
import { join } from "node:path";
import { chromium, type Page } from "@playwright/test";
import { demarrerServeur, type Serveur } from "../serveur/index.ts";
import { ECRANS, type Ecran, ouvrirEcran } from "../tests/ecrans.ts";
import { piloter } from "../tests/outils/application.ts";
import { assembler } from "./construction/assembler.ts";
import { RACINE } from "./construction/modules.ts";
import { dansPage } from "./dans-page.ts";
import { agrandirLettres } from "./lettres/agrandir.ts";
import type { Constat } from "./lettres/espaces.page.ts";
import { LETTRES_FINES, navigateur } from "./navigateur.mjs";

const demandes = process.argv.slice(2);
const [pourcentage = 130, largeur = 360] = demandes.filter((demande) => /^\d+$/.test(demande)).map(Number);
const debut = demandes.find((demande) => demande.startsWith("#")) ?? "#";

const dossier = join(RACINE, ".local", "lettres");
await assembler(dossier);
agrandirLettres(dossier, pourcentage);
const chrome = await chromium.launch({ executablePath: navigateur() ?? undefined, args: LETTRES_FINES });

async function ouvrirPage(): Promise<Page> {
  const contexte = await chrome.newContext({
    viewport: { width: largeur, height: 740 },
    isMobile: true,
    hasTouch: true,
    locale: "fr-FR",
    reducedMotion: "reduce",
  });
  return contexte.newPage();
}

/** Screens to check besides `ECRANS`. */
const AUTRES = [
  "#/accueil",
  "#/connexion",
  "#/inscription",
  "#/reserver/HTL-08",
  "#/e/client",
  "#/e/client/recherche",
  "#/e/client/reservations",
  "#/e/client/restaurant",
  "#/e/client/fidelite",
  "#/e/client/reclamation",
  "#/e/client/profil",
];

const HAUTEUR_FENETRES = 5000;

const constater = async (page: Page, adresse: string): Promise<Constat> => {
  await page.waitForLoadState("networkidle");
  return { adresse, fautes: await dansPage<string[]>(page, "lettres/fautes.page.ts", "trouverFautes()") };
};

/** Checks each window that the traveller's screen opens, on a page tall enough to show the longest one whole. */
async function voirFenetres(page: Page): Promise<Constat[]> {
  await page.setViewportSize({ width: largeur, height: HAUTEUR_FENETRES });
  return dansPage<Constat[]>(page, "lettres/fenetres.page.ts", "controlerFenetresVoyageur()");
}

async function voirEcran(ecran: Ecran | string, serveur: Serveur): Promise<Constat[]> {
  serveur.reinitialiser();
  const page = await ouvrirPage();
  const application = piloter(page, serveur);
  const constats: Constat[] = [];
  try {
    if (typeof ecran === "string") {
      const sansCompte = /connexion|inscription/.test(ecran);
      if (!sansCompte) await application.connecter();
      await application.ouvrir(sansCompte ? "" : ecran);
      if (sansCompte) {
        // The application never starts on a sign-in address: go there once it has started.
        await page.locator(".qc-nav").waitFor();
        await page.evaluate((voulue) => {
          location.hash = voulue;
        }, ecran);
      }
      constats.push(await constater(page, ecran), ...(await voirFenetres(page)));
    } else {
      // Check the screen as it opens, then again once `travailler` has opened and typed things in it.
      const { travailler, ...neuf } = ecran;
      await ouvrirEcran(neuf, { page, serveur, application });
      constats.push(await constater(page, ecran.adresse));
      await travailler?.(page);
      if (travailler) constats.push(await constater(page, ecran.adresse));
      constats.push(...(await voirFenetres(page)));
    }
  } catch (erreur) {
    constats.push({
      adresse: typeof ecran === "string" ? ecran : ecran.adresse,
      fautes: [`ne s’ouvre pas : ${String(erreur).split("\n")[0]}`],
    });
  }
  await page.context().close();
  return constats;
}

const PAGES = 4;
const ecrans = [...ECRANS, ...AUTRES].filter((ecran) =>
  (typeof ecran === "string" ? ecran : ecran.adresse).startsWith(debut),
);

/**
 * Runs in `PAGES` browser pages at once. Each checks its share of the workspaces' pages, then takes the traveller's
 * screens from the list `ecrans` until the list is empty.
 */
async function parcourir(rang: number): Promise<Constat[]> {
  const serveur = await demarrerServeur(dossier);
  const page = await ouvrirPage();
  await page.goto(`${serveur.adresse}demonstration.html`);
  await page.locator("#demarrage-entrer").click();
  const constats: Constat[] = [];
  for (const quoi of ["pages", "fenetres"]) {
    // Tall enough for the longest window: what a window has to scroll can't be checked.
    if (quoi === "fenetres") await page.setViewportSize({ width: largeur, height: HAUTEUR_FENETRES });
    const appel = `controlerEspaces("${quoi}", ${JSON.stringify(debut)}, ${rang}, ${PAGES})`;
    constats.push(...(await dansPage<Constat[]>(page, "lettres/espaces.page.ts", appel)));
  }
  await page.context().close();
  for (let ecran = ecrans.shift(); ecran; ecran = ecrans.shift()) {
    constats.push(...(await voirEcran(ecran, serveur)));
  }
  await serveur.fermer();
  return constats;
}

const constats = (await Promise.all(Array.from({ length: PAGES }, (_, rang) => parcourir(rang)))).flat();
await chrome.close();

const lignes = new Set(
  constats.flatMap(({ adresse, fautes }) => fautes.map((faute) => `${adresse}  ${faute}`)),
);
for (const ligne of [...lignes].sort()) console.log(ligne);
console.log(`${lignes.size} fautes sur ${constats.length} écrans, à ${largeur} px et ${pourcentage} %`);
