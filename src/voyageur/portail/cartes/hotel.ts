import { adresseEtablissement } from "../../../commun/adresse.ts";
import { carteLien, el } from "../../../commun/elements.ts";
import type { ResumeEtablissement } from "../../../commun/serveur/etablissement.ts";
import { badgeNote, blocNote, blocPrix, ligne, puce } from "../dessin/blocs.ts";
import { ic } from "../dessin/icones.ts";
import { cadrePhoto } from "../dessin/image.ts";
import { joli } from "../dessin/texte.ts";

export type Variante = "liste" | "large";

/** Joins the known parts of a place, without repeating any: "Cocody, Abidjan". */
export function situer(...parties: (string | undefined)[]): string {
  return [...new Set(parties.filter(Boolean))].join(", ");
}

export const cadreHotel = ({ photo, nom, code }: ResumeEtablissement, classe: string): HTMLElement =>
  cadrePhoto({ url: photo }, nom || code, classe);

export const coeurHotel = (
  etablissement: ResumeEtablissement,
  classe: string,
): HTMLButtonElement | undefined =>
  window.QUORVEL_APP_CLIENT?.outils.boutonFavori(etablissement, `qc-favori ${classe}`);

/** Card of an establishment. "liste" lays it out as a row; "large" is for the first card of a section. */
export function carteHotel(
  etablissement: ResumeEtablissement,
  _position: number,
  variante?: Variante,
): HTMLElement {
  const { code, nom, ville, avis } = etablissement;
  const media = cadreHotel(etablissement, "qp-hotel-media");
  if (avis?.note) media.append(badgeNote(avis.note));
  if (etablissement.nombre_photos > 1 && variante !== "liste") {
    media.append(puce("photo", etablissement.nombre_photos, "qp-verre qp-coin-bas"));
  }

  const corps = el(
    "div",
    "qp-hotel-corps",
    el("div", "qp-surtitre", etablissement.type?.libelle || "Établissement"),
    el("h3", "qp-hotel-nom", joli(nom || code)),
  );
  const lieu = ville
    ? situer(etablissement.quartier, ville.nom)
    : situer(joli(etablissement.commune), joli(etablissement.pays));
  if (lieu) corps.append(ligne("qp-lieu", "pin", 14, lieu));
  const bas = el("div", "qp-hotel-bas");
  const rond = el("span", "qp-rond", ic("fleche", 18));
  bas.append(blocPrix(etablissement.prix_nuit_a_partir_de), rond);
  corps.append(blocNote(avis, true), bas);

  const classe = variante ? `qp-hotel ${variante}` : "qp-hotel";
  const coeur = coeurHotel(etablissement, "qp-favori");
  return carteLien(code, adresseEtablissement(code), classe, media, corps, coeur);
}
