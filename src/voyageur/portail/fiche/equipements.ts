import { el } from "../../../commun/elements.ts";
import { ic, type NomIcone } from "../dessin/icones.ts";

const CODES_EQUIP = new Map<string, NomIcone>([
  ["Climatisation", "clim"],
  ["Wifi", "wifi"],
  ["Télévision", "tv"],
  ["Eau chaude", "eau_chaud"],
  ["Réfrigérateur", "frigo"],
  ["Jacuzzi", "jacuzzi"],
  ["Ventilation", "vent"],
  ["Cuisine équipée", "cusine"],
  ["Bureau", "buro"],
  ["Fer à repasser", "fer"],
]);

/** Draws the icon of an equipment, then its name. The icon is a star if the equipment has none of its own. */
export function equipement(libelle: string, taille: number, classe?: string): HTMLElement {
  return el("span", classe, ic(CODES_EQUIP.get(libelle) ?? "etoile", taille), libelle);
}
