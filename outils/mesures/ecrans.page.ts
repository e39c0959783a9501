import { affiche } from "../../src/commun/mouvement.ts";
import type {} from "../../src/donnees/demo-donnees/publie.ts";
import type {} from "../../src/espaces/caisse/tableau-caisse/publie.ts";
import type {} from "../../src/espaces/reception/tableau-reception/publie.ts";
import type {} from "../../src/systeme/demo/cadre/profil.ts";

export interface TempsEcran {
  adresse: string;
  duree: number;
}

/** Addresses of every page of every workspace, including those that the reception's and cash desk's scripts add. */
export function adresses(): string[] {
  const espaces = window.QUORVEL_DEMO?.espaces ?? [];
  return [
    ...espaces.map(({ id }) => `#/e/${id}`),
    ...espaces.flatMap(({ id, modules }) => modules.map((module) => `#/e/${id}/${module.id}`)),
    ...(window.QUORVEL_TABLEAU_RECEPTION?.blocs ?? []).map(({ id }) => `#/e/reception/suivi-${id}`),
    ...(window.QUORVEL_TABLEAU_CAISSE?.pages ?? []).map(({ id }) => `#/e/caisse/gestion-${id}`),
  ];
}

/** Opens an address with the profile of its workspace. Returns the milliseconds until the page is laid out. */
export async function aller(adresse: string): Promise<number> {
  window.QUORVEL_PROFIL?.choisir(window.QUORVEL_DROITS?.roleEspace(adresse.split("/")[2] ?? "") ?? null);
  // Count from `hashchange`: before it, pictures of the previous page may still be loading.
  let debut = 0;
  addEventListener("hashchange", () => (debut = performance.now()), { once: true, capture: true });
  const change = new Promise((fait) => addEventListener("hashchange", fait, { once: true }));
  // When the address is already shown, the event alone draws it again.
  if (location.hash === adresse) dispatchEvent(new Event("hashchange"));
  else location.hash = adresse;
  await change;
  void document.body.offsetHeight;
  const duree = performance.now() - debut;
  // Wait until this page is painted, so that the next measure doesn't include it.
  await affiche();
  return duree;
}

/** Opens `nombre` pages, then `#/e/admin`: the memory used is always measured on this same last page. */
export async function parcourirEcrans(nombre = adresses().length): Promise<void> {
  const toutes = adresses();
  for (let rang = 0; rang < nombre; rang++) await aller(toutes[rang % toutes.length] ?? "#/");
  await aller("#/e/admin");
}

/** Shows a whole year on the sales page, its slowest case. The page remembers the dates. */
async function choisirAnnee(): Promise<void> {
  await aller("#/e/cuisine/ventes");
  const debut = document.querySelector<HTMLInputElement>("#cui-ventes-du");
  if (!debut) return;
  debut.value = debut.min;
  debut.dispatchEvent(new Event("change"));
}

/**
 * Runs in the demonstration's page: times every page of the workspaces, `nombre` times over, once each has been opened.
 */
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

/** Measures how long the cash desk's home page takes when it is drawn first, then each of its other pages. */
export async function chronometrerCaisse(): Promise<TempsEcran[]> {
  const pages = window.QUORVEL_TABLEAU_CAISSE?.pages ?? [];
  const temps: TempsEcran[] = [];
  for (const adresse of ["#/e/caisse", ...pages.map(({ id }) => `#/e/caisse/gestion-${id}`)]) {
    temps.push({ adresse, duree: await aller(adresse) });
  }
  return temps;
}
