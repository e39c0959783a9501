import type { Page } from "@playwright/test";
import type { CodeRole } from "../../src/commun/espaces/droits.ts";
import type {} from "../../src/systeme/demo/cadre/profil.ts";
import { test as base, figerHeure } from "./application.ts";

export { expect } from "@playwright/test";
export { placeDe, toucherDeuxFois } from "./application.ts";

interface Demonstration {
  /** Opens the page at an address, on its opening screen and with the clock stopped. */
  demarrer(adresse?: string): Promise<void>;
  /** Goes to an address under a profile. The page loads only the first time: its data stay between calls. */
  ouvrir(adresse: string, role: CodeRole): Promise<void>;
}

/** The test function for the workspaces' demonstration, whose data are all in the page. */
export const test = base.extend<{ demonstration: Demonstration; heure: string }>({
  /** Time of the phone's clock. */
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
          // Use the keyboard: after a tap here, the test's own first tap could count as the second half of a double
          // tap.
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
