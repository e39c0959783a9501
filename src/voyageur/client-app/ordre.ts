import { echanger, type Reponse } from "./echange.ts";

/** Whether a route belongs to the traveller's account. `appareil/` doesn't: the phone registers itself there. */
export const duCompte = (route: string): boolean => /^clients\/moi(?!\/appareil\/)/.test(route);

/** Writes under way that replace or delete something, by route. */
const poses = new Map<string, Promise<unknown>>();

/** Numbers of writes that have ended. Favourites (`coeurs`) are counted separately: neither part changes the other. */
const ecrites = { coeurs: 0, compte: 0 };
const partie = (route: string): keyof typeof ecrites =>
  route.startsWith("clients/moi/favoris") ? "coeurs" : "compte";

/** Reads a route, and reads it again if a write to the same part of the account ended meanwhile. */
async function lireAJour(...echange: Parameters<typeof echanger>): Promise<Reponse> {
  const [route] = echange;
  const avant = ecrites[partie(route)];
  const lue = await echanger(...echange);
  return ecrites[partie(route)] === avant || !duCompte(route) ? lue : echangerEnOrdre(...echange);
}

function ecrire(...echange: Parameters<typeof echanger>): Promise<Reponse> {
  const [route, { method }] = echange;
  const reponse = echanger(...echange);
  const finir = () => {
    if (duCompte(route)) ecrites[partie(route)]++;
    if (poses.get(route) === fin) poses.delete(route);
  };
  const fin = reponse.then(finir, finir);
  // Two POST requests create two records, so the second needn't wait for the first.
  if (method !== "POST") poses.set(route, fin);
  return reponse;
}

/**
 * Sends a request whose answer is up to date when it comes. While a route is being replaced or deleted, further
 * requests to it wait: a reading would return the old value, and two writes could arrive in the wrong order.
 */
export async function echangerEnOrdre(...echange: Parameters<typeof echanger>): Promise<Reponse> {
  const [route, { method }] = echange;
  for (let pose = poses.get(route); pose; pose = poses.get(route)) await pose;
  return method === "GET" ? lireAJour(...echange) : ecrire(...echange);
}
