import { dessinerIcone } from "../../commun/icone.ts";
import * as traces from "../../commun/traces.ts";

const TRACES = {
  chambre: traces.lit,
  table: traces.cusine,
  emporter: traces.stock,
  plus: traces.plus,
};

export const icone = (nom: keyof typeof TRACES, taille: number): SVGSVGElement =>
  dessinerIcone(TRACES[nom], taille, { classe: "qc-ic" });
