import { affiche } from "../../src/commun/mouvement.ts";
import type {} from "../../src/donnees/demo-donnees/publie.ts";
import type {} from "../../src/espaces/caisse/tableau-caisse/publie.ts";
import type {} from "../../src/espaces/reception/tableau-reception/publie.ts";
import type {} from "../../src/systeme/demo/cadre/profil.ts";

export interface TempsEcran {
  adresse: string;
  duree: number;
}

/** Every page of every space, with those that its script adds. */
export function adresses(): string[] {
  const espaces = window.QUORVEL_DEMO?.espaces ?? [];
  return [
    ...espaces.map(({ id }) => `#/e/${id}`),
    ...espaces.flatMap(({ id, modules }) => modules.map((module) => `#/e/${id}/${module.id}`)),
    ...(window.QUORVEL_TABLEAU_RECEPTION?.blocs ?? []).map(({ id }) => `#/e/reception/suivi-${id}`),
    ...(window.QUORVEL_TABLEAU_CAISSE?.pages ?? []).map(({ id }) => `#/e/caisse/gestion-${id}`),
  ];
}

/** Until the page is drawn and laid out, under the profile of its space. */
export async function aller(adresse: string): Promise<number> {
  window.QUORVEL_PROFIL?.choisir(window.QUORVEL_DROITS?.roleEspace(adresse.split("/")[2] ?? "") ?? null);
  // Until the engine hears of the new address, the pictures of the page before may still be arriving.
  let debut = 0;
  addEventListener("hashchange", () => (debut = performance.now()), { once: true, capture: true });
  const change = new Promise((fait) => addEventListener("hashchange", fait, { once: true }));
  // The address shown is drawn again too.
  if (location.hash === adresse) dispatchEvent(new Event("hashchange"));
  else location.hash = adresse;
  await change;
  void document.body.offsetHeight;
  const duree = performance.now() - debut;
  // The next one isn't to wait for this one to be painted.
  await affiche();
  return duree;
}

/** Ends on the same screen each time. */
export async function parcourirEcrans(nombre = adresses().length): Promise<void> {
  const toutes = adresses();
  for (let rang = 0; rang < nombre; rang++) await aller(toutes[rang % toutes.length] ?? "#/");
  await aller("#/e/admin");
}

/** The sales keep the dates chosen: a whole year is the most that they add up. */
async function choisirAnnee(): Promise<void> {
  await aller("#/e/cuisine/ventes");
  const debut = document.querySelector<HTMLInputElement>("#cui-ventes-du");
  if (!debut) return;
  debut.value = debut.min;
  debut.dispatchEvent(new Event("change"));
}

/** Runs in the page of the demonstration, once every screen has been seen. */
export async function chronometrerEcrans(nombre: number): Promise<TempsEcran[][]> {
  const toutes = adresses();
  await parcourirEcrans();
  await choisirAnnee();
  const passes: TempsEcran[][] = [];
  for (let rang = 0; rang < nombre; rang++) {
    const temps: TempsEcran[] = [];
    for (const adresse of toutes) temps.push({ adresse, duree: await aller(adresse) });
    passes.push(temps);
  }
  return passes;
}

/** The cash desk's home in a page that has drawn nothing yet, then each of its pages for the first time. */
export async function chronometrerCaisse(): Promise<TempsEcran[]> {
  const pages = window.QUORVEL_TABLEAU_CAISSE?.pages ?? [];
  const temps: TempsEcran[] = [];
  for (const adresse of ["#/e/caisse", ...pages.map(({ id }) => `#/e/caisse/gestion-${id}`)]) {
    temps.push({ adresse, duree: await aller(adresse) });
  }
  return temps;
}
