import type { NomIcone } from "../../commun/coque.ts";
import { el, phrase } from "../../commun/elements.ts";
import { dessinerIcone } from "../../commun/icone.ts";
import * as traces from "../../commun/traces.ts";

const ICONES: Readonly<Record<NomIcone, string>> = {
  accueil: traces.accueil,
  loupe: traces.loupe,
  pin: traces.pin,
  calendrier: traces.calendrier,
  personnes: traces.personnes,
  cible: traces.cible,
  coeur: traces.coeur,
  retour: traces.retour,
  lit: traces.lit,
  telephone: traces.telephone,
  boussole: traces.boussole,
  calendrierCoche: traces.calendrierCoche,
  client: traces.client,
  radio: traces.radio,
};

export function icone(nom: NomIcone, taille = 20, plein = false): SVGSVGElement {
  return dessinerIcone(ICONES[nom], taille, { classe: "qc-ic", plein });
}

/** Line of text that says where a place is, after a pin icon. */
export function ligneLieu(classe: string | null, taille: number, lieu: string): HTMLElement {
  return el("p", classe, icone("pin", taille), el("span", null, ...phrase(lieu)));
}
