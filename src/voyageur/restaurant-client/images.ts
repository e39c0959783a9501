import { photo } from "../../commun/elements.ts";
import { surServeur } from "../../commun/images.ts";
import type { PlatCarte } from "./donnees.ts";

/** Picture for a dish that has none: a plate between a fork and a knife. */
const NEUTRE = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 90">' +
    '<path fill="#f3ede2" d="M0 0h120v90H0z"/>' +
    '<circle cx="60" cy="45" r="25" fill="#fffaf0" stroke="#e4d0aa" stroke-width="2"/>' +
    '<circle cx="60" cy="45" r="16" fill="none" stroke="#e4d0aa" stroke-width="2"/>' +
    '<path fill="none" stroke="#9aa5a2" stroke-width="2.4" stroke-linecap="round" stroke-linejoin="round" ' +
    'd="M24 27v36M19 27v8a5 5 0 0 0 10 0v-8M96 63V27c-4 2-6 7-6 13v9h6"/></svg>',
)}`;

const image = (plat: PlatCarte | undefined): string => surServeur(plat?.image ?? "") || NEUTRE;

/** Picture of a dish. If it can't be loaded, shows `NEUTRE` instead. */
export function photoPlat(plat: PlatCarte | undefined): HTMLImageElement {
  const element = photo(image(plat));
  const secours = () => {
    element.src = NEUTRE;
  };
  element.addEventListener("error", secours, { once: true });
  return element;
}
