import { adresses, aller } from "../mesures/ecrans.page.ts";
import { trouverFautes } from "./fautes.page.ts";

/** A screen and its faults. */
export interface Constat {
  adresse: string;
  fautes: string[];
}

/** Runs in the page of the demonstration: of the screens whose address begins so, one in `pas`, from `rang` on. */
export async function controlerEspaces(debut: string, rang: number, pas: number): Promise<Constat[]> {
  const constats: Constat[] = [];
  const voulues = adresses().filter((adresse) => adresse.startsWith(debut));
  for (const adresse of voulues.filter((_, place) => place % pas === rang)) {
    await aller(adresse);
    constats.push({ adresse, fautes: trouverFautes() });
  }
  return constats;
}
