import { echanger, type Reponse } from "./echange.ts";

/** What belongs to the account, but for what the phone registers by itself. */
export const duCompte = (route: string): boolean => /^clients\/moi(?!\/appareil\/)/.test(route);

/** What is being put on the server, by its route, until the answer. */
const poses = new Map<string, Promise<unknown>>();

/** How many writes have ended, on the hearts and on the rest of the account: neither changes the other. */
const ecrites = { coeurs: 0, compte: 0 };
const partie = (route: string): keyof typeof ecrites =>
  route.startsWith("clients/moi/favoris") ? "coeurs" : "compte";

/** A reading of the account that left before a write had ended is made again. */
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
  // Two things may be sent to one address at a time; what is there can only be one.
  if (method !== "POST") poses.set(route, fin);
  return reponse;
}

/**
 * Makes an exchange whose answer tells how things stand when it comes. A route that something is being put on takes one
 * exchange at a time: a reading would bring back what is being replaced, and of two writes the older might arrive last.
 */
export async function echangerEnOrdre(...echange: Parameters<typeof echanger>): Promise<Reponse> {
  const [route, { method }] = echange;
  for (let pose = poses.get(route); pose; pose = poses.get(route)) await pose;
  return method === "GET" ? lireAJour(...echange) : ecrire(...echange);
}
