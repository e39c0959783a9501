import { dessinerIcone } from "../../commun/icone.ts";
import * as traces from "../../commun/traces.ts";

const TRACES = {
  photo: traces.photo,
  tel: traces.telephone,
  mail: traces.mail,
  id: traces.piece,
  cal: traces.calendrier,
  horloge: traces.horloge,
  bouclier: traces.admin,
  ok: traces.valide,
  lit: traces.lit,
  plus: traces.plus,
  etoile: traces.etoile,
  sortie: traces.depart,
};

export type NomIcone = keyof typeof TRACES;

export const icone = (nom: NomIcone, taille = 18): SVGSVGElement =>
  dessinerIcone(TRACES[nom], taille, { classe: "qc-ic", epaisseur: 2 });
