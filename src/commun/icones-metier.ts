import { dessinerIcone } from "./icone.ts";
import { possede } from "./lecture.ts";
import * as traces from "./traces.ts";

/** Icons of the workspaces, by name. The icon of a workspace is named like its identifier. */
export const ICONES = {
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
};

export type NomIcone = keyof typeof ICONES;

/** Draws an icon. Scripts of other projects may pass an unknown name: it becomes the "info" icon. */
export function icone(nom: NomIcone, taille?: number): SVGSVGElement {
  return dessinerIcone(possede(ICONES, nom) ? ICONES[nom] : traces.info, taille || 24);
}
