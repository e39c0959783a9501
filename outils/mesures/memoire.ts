import type { Browser, Page } from "@playwright/test";
import { dansPage } from "../dans-page.ts";
import { lancer, noter, ouvrir, ouvrirDemonstration, toucherOuverture } from "./banc.ts";

/** Compares the memory that the page uses after 200 screens with that after 10. */
async function memoire(
  quoi: string,
  preparer: (navigateur: Browser) => Promise<Page>,
  parcourir: (page: Page, changements: number) => Promise<void>,
): Promise<void> {
  // Without `--jitless`, the machine code that the browser compiles would count as growth.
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

export const memoireVoyageur = () =>
  memoire(
    "voyageur",
    async (navigateur) => {
      const page = await ouvrir("#/accueil", navigateur);
      await toucherOuverture(page);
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
        // The home page, once left, stays in memory until its timer has ended (`ATTENTE_PORTAIL`).
        await new Promise((fait) => setTimeout(fait, 6000));
      }, changements),
  );

const parcourirEspaces = (page: Page, changements?: number) =>
  dansPage<void>(page, "mesures/ecrans.page.ts", `parcourirEcrans(${changements ?? ""})`);

export const memoireEspaces = () =>
  memoire(
    "espaces",
    async (navigateur) => {
      const page = await ouvrirDemonstration(navigateur);
      // Open every workspace before measuring: each makes its data when it first opens, which isn't a leak.
      await parcourirEspaces(page);
      return page;
    },
    parcourirEspaces,
  );
