import type { ElementPortail } from "../../../commun/serveur/portail.ts";
import { carteChambre } from "./chambre.ts";
import { carteHotel, type Variante } from "./hotel.ts";
import { carteDestination, carteExperience, carteLieu } from "./lieux.ts";

/** Card of any element of the portal. `variante` changes only the card of an establishment. */
export function carte(element: ElementPortail, position: number, variante?: Variante): HTMLElement {
  switch (element.element) {
    case "etablissement":
      return carteHotel(element, position, variante);
    case "type_chambre":
      return carteChambre(element);
    case "ville":
      return carteDestination(element);
    case "service":
      return carteExperience(element);
    default:
      return carteLieu(element);
  }
}
