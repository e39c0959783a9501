import { chronometre, demarrer, noter, ouvrir, SANS_ESPACES, SOCLE, toucherOuverture } from "./banc.ts";
import { mediane } from "./mediane.ts";
import { poids } from "./poids.ts";

/**
 * Measures the start of the home page, and what the workspaces' scripts add to it. Starts are compared in pairs, one
 * right after the other: a machine's speed changes within minutes.
 */
export async function demarrage(): Promise<void> {
  const complet: number[] = [];
  const sansEspaces: number[] = [];
  const socle: number[] = [];
  for (let essai = 0; essai < 15; essai++) {
    complet.push(await demarrer(""));
    sansEspaces.push(await demarrer(SANS_ESPACES));
    socle.push(await demarrer(SOCLE));
  }
  const avec = mediane(complet);
  noter("fil principal jusqu’à l’accueil (processeur ralenti 6 fois)", avec, "ms");
  noter("la même page, scripts et feuilles vidés", mediane(socle), "ms");
  noter("l’accueil, rapporté à celle-ci", avec / mediane(socle), "fois", 4);
  const ajout = mediane(complet.map((duree, essai) => duree / (sansEspaces[essai] ?? Number.NaN))) - 1;
  noter("ce que les scripts des espaces y ajoutent", ajout * 100, "%", 20);
}

/**
 * Measures from the tap on "Mon espace" until its home page is drawn. The workspace engine is fetched and run
 * meanwhile.
 */
export async function monEspace(): Promise<void> {
  noter("script demo (moteur des espaces)", poids("demo.js"), "Ko");
  const temps: number[] = [];
  const socle: number[] = [];
  for (let essai = 0; essai < 5; essai++) {
    socle.push(await demarrer(SOCLE));
    const page = await ouvrir("#/accueil");
    await toucherOuverture(page);
    // The link is found before the measure: looking for it by its name costs more than what is measured.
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
  noter("fil principal jusqu’à « Mon espace » (ralenti 6 fois)", mediane(temps), "ms");
  noter("le même, rapporté à une page vidée", mediane(temps) / mediane(socle), "fois", 3);
}
