import type { Page } from "@playwright/test";
import type { CodeRole } from "../../src/commun/espaces/droits.ts";
import type {} from "../../src/systeme/demo/cadre/profil.ts";
import { test as base, figerHeure } from "./application.ts";

export { expect } from "@playwright/test";
export { toucherDeuxFois } from "./application.ts";

interface Demonstration {
  /** Opens the page at an address, the start screen still open and the clock stopped. */
  demarrer(adresse?: string): Promise<void>;
  /** Goes to an address under a profile. The page is loaded the first time only: what was done there stays. */
  ouvrir(adresse: string, role: CodeRole): Promise<void>;
}

/** The demonstration of the workspaces: everything that it holds is in the page. */
export const test = base.extend<{ demonstration: Demonstration; heure: string }>({
  /** When it is, on the phone's clock. */
  heure: ["2026-12-01T10:00:00", { option: true }],
  demonstration: async ({ page, serveur, heure }, utiliser) => {
    const erreurs: Error[] = [];
    page.on("pageerror", (erreur) => erreurs.push(erreur));
    const demarrer = async (adresse = "") => {
      await figerHeure(page, heure);
      await page.goto(`${serveur.adresse}demonstration.html${adresse}`);
    };
    await utiliser({
      demarrer,
      ouvrir: async (adresse, role) => {
        if (!page.url().includes("demonstration.html")) {
          await demarrer();
          // Where a tap would be, the test's own first one could pass for its second half.
          await page.locator("#demarrage-entrer").press("Enter");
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
