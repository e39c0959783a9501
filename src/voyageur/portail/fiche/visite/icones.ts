import { dessinerIcone } from "../../../../commun/icone.ts";
import { ia, lien, mail, pin, telephone, web } from "../../../../commun/traces.ts";

const ICV = { tel: telephone, mail, web, route: pin, ia, lien };

export type NomIcv = keyof typeof ICV;

export const icv = (nom: NomIcv, taille = 18): SVGSVGElement =>
  dessinerIcone(ICV[nom], taille, { classe: "qp-ic" });
