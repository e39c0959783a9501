import { dansPage } from "../dans-page.ts";
import { chronometre, demarrer, noter, ouvrirDemonstration, SOCLE } from "./banc.ts";
import type { TempsEcran } from "./ecrans.page.ts";
import { mediane } from "./mediane.ts";

const PASSES = 3;

/** The median time of each page over the passes, the slowest first. */
function parPage(passes: TempsEcran[][]): TempsEcran[] {
  const [premiere = []] = passes;
  return premiere
    .map(({ adresse }, rang) => ({
      adresse,
      duree: mediane(passes.flatMap((passe) => passe[rang]?.duree ?? [])),
    }))
    .sort((une, autre) => autre.duree - une.duree);
}

/** Notes the median time of `pages`, then compares the slowest page with the limit. */
function noterPages(quoi: string, pages: TempsEcran[], socle: readonly number[], limite: number): void {
  noter(`${quoi} (ralenti 6 fois)`, mediane(pages.map(({ duree }) => duree)), "ms");
  const [plusLente] = pages;
  if (!plusLente) return;
  noter(
    `la plus lente, ${plusLente.adresse}, rapportée à une page vidée`,
    plusLente.duree / mediane(socle),
    "fois",
    limite,
  );
}

/** Measures every page of every workspace, with the profile of that workspace. */
export async function changementsEcran(): Promise<void> {
  const socle: number[] = [];
  for (let essai = 0; essai < PASSES; essai++) socle.push(await demarrer(SOCLE));
  const page = await ouvrirDemonstration();
  await chronometre(page);
  const passes = await dansPage<TempsEcran[][]>(
    page,
    "mesures/ecrans.page.ts",
    `chronometrerEcrans(${PASSES})`,
  );
  noterPages("changer d’écran dans un espace", parPage(passes), socle, 1);
  await page.context().close();
}

/** Measures the first drawing of each page of the cash desk. Each page computes its figures from the day's records. */
export async function caisse(): Promise<void> {
  const passes: TempsEcran[][] = [];
  const socle: number[] = [];
  for (let passe = 0; passe < PASSES; passe++) {
    socle.push(await demarrer(SOCLE));
    const page = await ouvrirDemonstration();
    await chronometre(page);
    passes.push(await dansPage<TempsEcran[]>(page, "mesures/ecrans.page.ts", "chronometrerCaisse()"));
    await page.context().close();
  }
  const accueil = mediane(passes.flatMap(([premier]) => premier?.duree ?? []));
  noter(
    "accueil de la caisse, dessiné en premier, rapporté à une page vidée",
    accueil / mediane(socle),
    "fois",
    2,
  );
  noterPages("changer de page de caisse", parPage(passes.map(([, ...pages]) => pages)), socle, 1);
}
