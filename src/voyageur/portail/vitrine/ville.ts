import { el, lien } from "../../../commun/elements.ts";
import { adressePage } from "../cartes/adresses.ts";
import { ic } from "../dessin/icones.ts";
import { imageFond } from "../dessin/image.ts";
import { joli, pluriel } from "../dessin/texte.ts";
import type { VilleVitrine } from "../publie.ts";

export function vitrineVille(ville: VilleVitrine): HTMLAnchorElement {
  const carte = lien(ville.lien || adressePage("ville", ville.slug ?? ""), "qv-ville");
  const cadre = imageFond(ville.couverture ?? { url: ville.photo }, "moyenne", "qv-ville-media");
  if (cadre.classList.contains("vide")) cadre.append(ic("pin", 30));
  carte.append(cadre, el("h3", "qv-ville-nom", joli(ville.nom)));
  const nombre = ville.nombre_etablissements ?? ville.nombre ?? null;
  if (nombre !== null) carte.append(el("div", "qv-ville-nb", pluriel(nombre, "établissement")));
  return carte;
}
