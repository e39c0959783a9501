import { adresses, aller } from "../mesures/ecrans.page.ts";
import { trouverFautes } from "./fautes.page.ts";
import { controlerFenetres } from "./fenetres.page.ts";

/** A screen or a page, and its faults. */
export interface Constat {
  adresse: string;
  fautes: string[];
}

/**
 * Runs in the demonstration's page. Checks one in `pas` of the workspaces' pages whose address begins with `debut`,
 * starting from number `rang`.
 */
export async function controlerEspaces(
  quoi: "pages" | "fenetres",
  debut: string,
  rang: number,
  pas: number,
): Promise<Constat[]> {
  const constats: Constat[] = [];
  const voulues = adresses().filter((adresse) => adresse.startsWith(debut));
  for (const adresse of voulues.filter((_, place) => place % pas === rang)) {
    const revenir = () => aller(adresse);
    await revenir();
    if (quoi === "pages") constats.push({ adresse, fautes: trouverFautes() });
    else constats.push(...(await controlerFenetres(revenir)));
  }
  return constats;
}
