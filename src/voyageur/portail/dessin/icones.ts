import { dessinerIcone } from "../../../commun/icone.ts";
import * as traces from "../../../commun/traces.ts";

const IC = {
  etoile: traces.etoile,
  pin: traces.pin,
  bulle: traces.bulle,
  avis: traces.avis,
  personnes: traces.personnes,
  surface: traces.surface,
  wifi: traces.wifi,
  clim: traces.clim,
  tv: traces.tv,
  jacuzzi: traces.jacuzzi,
  frigo: traces.frigo,
  ticket: traces.ticket,
  croix: traces.croix,
  eau_chaud: traces.eau_chaud,
  vent: traces.vent,
  cusine: traces.cusine,
  buro: traces.buro,
  fer: traces.fer,
  photo: traces.photo,
  chevron: traces.chevron,
  fleche: traces.fleche,
  boussole: traces.boussole,
  lit: traces.lit,
  horloge: traces.horloge,
  info: traces.info,
  calendrier: traces.calendrier,
};

export type NomIcone = keyof typeof IC;

export function ic(nom: NomIcone, taille = 18, plein = false, classe = ""): SVGSVGElement {
  return dessinerIcone(IC[nom], taille, {
    classe: classe ? `qp-ic ${classe}` : "qp-ic",
    epaisseur: plein ? 1.2 : 1.7,
    plein,
  });
}
