import { APP_CLIENT, etat } from "../etat.ts";
import { PAGE } from "../page.ts";
import { cibleParente } from "./retour.ts";

/**
 * Records the visit of a page: what the page remembers lasts as long as its visit. A redraw, or coming back from a page
 * below, continues the visit; any other arrival starts a new one. Returns whether the user comes back.
 */
export function visiter(adresse: string, redessinee: boolean): boolean {
  const { visites } = etat;
  const rang = visites.findIndex((visite) => visite.adresse === adresse);
  const revient = rang >= 0 && rang < visites.length - 1;
  const visite = (revient || redessinee ? visites[rang] : undefined) ?? { adresse };
  const parente = cibleParente();
  visites.length = rang >= 0 ? rang : visites.findIndex((autre) => autre.adresse === parente) + 1;
  visites.push(visite);
  // The traveller's application sets this property itself.
  if (!APP_CLIENT) PAGE.contenu.quorvelVisite = visite;
  return revient;
}
