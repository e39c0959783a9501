import { echanger, type Reponse } from "./echange.ts";

/** Whether a route belongs to the traveller's account. `appareil/` doesn't: the phone registers itself there. */
export const duCompte = (route: string): boolean => /^clients\/moi(?!\/appareil\/)/.test(route);

/** Writes under way that replace or delete something, by route. */
const remplacements = new Map<string, Promise<unknown>>();

/** How many writes have ended. Favourites (`coeurs`) are counted apart: neither part of the account changes the other. */
const finies = { coeurs: 0, compte: 0 };
const partieDuCompte = (route: string): keyof typeof finies =>
  route.startsWith("clients/moi/favoris") ? "coeurs" : "compte";

/** Reads a route, and reads it again if a write to the same part of the account ended meanwhile. */
async function lireAJour(...echange: Parameters<typeof echanger>): Promise<Reponse> {
  const [route] = echange;
  const partie = partieDuCompte(route);
  const avant = finies[partie];
  const lue = await echanger(...echange);
  return finies[partie] === avant || !duCompte(route) ? lue : echangerEnOrdre(...echange);
}

function ecrire(...echange: Parameters<typeof echanger>): Promise<Reponse> {
  const [route, { method }] = echange;
  const reponse = echanger(...echange);
  const finir = () => {
    if (duCompte(route)) finies[partieDuCompte(route)]++;
    if (remplacements.get(route) === fin) remplacements.delete(route);
  };
  const fin = reponse.then(finir, finir);
  // Two POST requests create two records, so the second needn't wait for the first.
  if (method !== "POST") remplacements.set(route, fin);
  return reponse;
}

/**
 * Sends a request whose answer is up to date when it comes. While a route is being replaced or deleted, further
 * requests to it wait: a reading would return the old value, and two writes could arrive in the wrong order.
 */
export async function echangerEnOrdre(...echange: Parameters<typeof echanger>): Promise<Reponse> {
  const [route, { method }] = echange;
  while (remplacements.has(route)) await remplacements.get(route);
  return method === "GET" ? lireAJour(...echange) : ecrire(...echange);
}
