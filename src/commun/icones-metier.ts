import { dessinerIcone } from "./icone.ts";
import * as traces from "./traces.ts";

/**
 * The icons of the workspaces by their names; each space’s identifier is one of them. Marked pure: a script that draws
 * none leaves them out.
 */
export const ICONES: ReadonlyMap<string, string> = /* @__PURE__ */ new Map(
  /* @__PURE__ */ Object.entries({
    image: traces.image,
    lit: traces.lit,
    arrivee: traces.arrivee,
    depart: traces.depart,
    billet: traces.billet,
    alerte: traces.alerte,
    graphique: traces.graphique,
    assistant: traces.ia,
    aide: traces.aide,
    oeil: traces.oeil,
    client: traces.client,
    reception: traces.reception,
    caisse: traces.caisse,
    menage: traces.menage,
    gouvernante: traces.gouvernante,
    cuisine: traces.cusine,
    kds: traces.cusine,
    stock: traces.stock,
    technicien: traces.technicien,
    gerant: traces.gerant,
    admin: traces.admin,
    indicateurs: traces.indicateurs,
    liste: traces.liste,
    formulaire: traces.formulaire,
    absent: traces.absent,
    info: traces.info,
    question: traces.aide,
    chevron: traces.chevron,
    accueil: traces.accueil,
    effacer: traces.croix,
    calendrier: traces.calendrier,
    loupe: traces.loupe,
    plus: traces.plus,
    moins: traces.moins,
    cadenas: traces.cadenas,
  }),
);

/** A name without a drawing gets the "info" circle, never an empty picture. */
export function icone(nom?: string | null, taille?: number): SVGSVGElement {
  return dessinerIcone(ICONES.get(nom ?? "") ?? traces.info, taille || 24);
}
