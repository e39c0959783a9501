import { dansPage } from "../dans-page.ts";
import { chronometre, demarrer, noter, ouvrir, SOCLE, serveur, toucherOuverture } from "./banc.ts";
import type { MesuresFusion } from "./fusion.page.ts";
import { mediane } from "./mediane.ts";
import type { MesuresTable } from "./table.page.ts";

/** Measures the merge of 45 cards when none has changed. The time to draw the cards isn't included. */
export async function fusion(): Promise<void> {
  const page = await ouvrir("#/accueil");
  await toucherOuverture(page);
  await page.locator("#app section").first().waitFor();
  const { dessin, fusion } = await dansPage<MesuresFusion>(
    page,
    "mesures/fusion.page.ts",
    "mesurerFusion(45)",
  );
  noter("fusion sans nouveauté de 45 cartes", fusion, "ms");
  noter("la même, rapportée à leur dessin", fusion / dessin, "fois", 1);
  await page.context().close();
}

/** Measures the refresh of a list of 45 cards when one has changed. The time to draw the cards is included. */
export async function passe(): Promise<void> {
  const page = await ouvrir("#/collection/adresses-sures");
  await page.evaluate(() => document.getElementById("demarrage")?.click());
  const cartes = page.locator("#app .qp-hotel");
  await cartes.nth(44).waitFor();
  await page.evaluate(() => {
    for (const carte of [...document.querySelectorAll("#app .porte-coeur")].slice(45)) carte.remove();
  });
  const code = await cartes.nth(20).getAttribute("data-code");
  const fiche = serveur.monde.etablissements.get(code ?? "");
  const occupe = await chronometre(page);
  const temps: number[] = [];
  const socle: number[] = [];
  for (let essai = 0; essai < 9 && fiche; essai++) {
    socle.push(await demarrer(SOCLE));
    fiche.prix_nuit_a_partir_de = 100_000 + 1000 * essai;
    const avant = await occupe();
    // The `DELETE` below changes nothing, but starts a refresh. Wait until the refresh has removed its copy of the
    // screen (`MAIN`), then until the page is painted.
    await page.evaluate(async () => {
      const peinte = new Promise<void>((fait) => {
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
      await window.QUORVEL_APP_CLIENT?.outils.appeler("DELETE", "clients/moi/favoris/aucun");
      await peinte;
    });
    temps.push((await occupe()) - avant);
  }
  noter("rafraîchir 45 cartes, l’une changée (ralenti 6 fois)", mediane(temps), "ms");
  noter("le même, rapporté à une page vidée", mediane(temps) / mediane(socle), "fois", 1.5);
  await page.context().close();
}

/** Times the shared data table with more rows than any hotel has. */
export async function table(): Promise<void> {
  const page = await ouvrir("echantillons/tableaux/");
  const mesurer = (lignes: number) =>
    dansPage<MesuresTable>(page, "mesures/table.page.ts", `mesurerTable(${lignes})`);
  const petite = await mesurer(1250);
  const grande = await mesurer(5000);
  noter("table de 5 000 lignes, nue", grande.sansActivation, "ms");
  noter("son activation, rapportée à celle-ci", grande.activation / grande.sansActivation, "fois", 2);
  noter("une lettre cherchée", grande.frappe / grande.sansActivation, "fois", 1);
  noter("un tri", grande.tri / grande.sansActivation, "fois", 2);
  noter("une lettre, de 1 250 à 5 000 lignes", grande.frappe / petite.frappe, "fois", 4.5);
  await page.context().close();
}
