import type { Page } from "@playwright/test";
import type { CodeRole } from "../../src/commun/espaces/droits.ts";
import type {} from "../../src/systeme/demo/cadre/profil.ts";
import { test as base, figerHeure } from "./application.ts";

export { expect } from "@playwright/test";

export interface Demonstration {
  /** Opens the page at an address, the start screen still open; the clock stands at the 1st of December 2026, 10:00. */
  demarrer(adresse?: string): Promise<void>;
  /** Goes to an address under a profile. The page is loaded the first time only: what was done there stays. */
  ouvrir(adresse: string, role: CodeRole): Promise<void>;
}

/** The demonstration of the workspaces: everything that it holds is in the page. */
export const test = base.extend<{ demonstration: Demonstration }>({
  demonstration: async ({ page, serveur }, utiliser) => {
    const erreurs: Error[] = [];
    page.on("pageerror", (erreur) => erreurs.push(erreur));
    const demarrer = async (adresse = "") => {
      await figerHeure(page);
      await page.goto(`${serveur.adresse}demonstration.html${adresse}`);
    };
    await utiliser({
      demarrer,
      ouvrir: async (adresse, role) => {
        if (!page.url().includes("demonstration.html")) {
          await demarrer();
          await page.locator("#demarrage-entrer").click();
          await page.clock.runFor(1000);
        }
        await changer(page, adresse, role);
      },
    });
    if (erreurs[0]) throw erreurs[0];
  },
});

async function changer(page: Page, adresse: string, role: CodeRole): Promise<void> {
  await page.evaluate(
    async ([voulue, profil]) => {
      window.QUORVEL_PROFIL?.choisir(profil);
      if (location.hash === voulue) dispatchEvent(new Event("hashchange"));
      else {
        const dessinee = new Promise((fait) => addEventListener("hashchange", fait, { once: true }));
        location.hash = voulue;
        await dessinee;
      }
    },
    [adresse, role] as const,
  );
}
