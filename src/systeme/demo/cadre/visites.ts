import { APP_CLIENT, etat } from "../etat.ts";
import { PAGE } from "../page.ts";
import { cibleParente } from "./retour.ts";

/**
 * A page drawn again, or come back to from what it led to, is still the same visit, and is found as it was left; any other
 * arrival begins a new one. Tells whether one comes back.
 */
export function visiter(adresse: string, redessinee: boolean): boolean {
  const { visites } = etat;
  const rang = visites.findIndex((visite) => visite.adresse === adresse);
  const revient = rang >= 0 && rang < visites.length - 1;
  const visite = (revient || redessinee ? visites[rang] : undefined) ?? { adresse };
  const parente = cibleParente();
  visites.length = rang >= 0 ? rang : visites.findIndex((autre) => autre.adresse === parente) + 1;
  visites.push(visite);
  // The traveller's application tells its own.
  if (!APP_CLIENT) PAGE.contenu.quorvelVisite = visite;
  return revient;
}
