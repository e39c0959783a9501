import { el, lien } from "../../../../commun/elements.ts";
import { adresseWeb, lienCourriel, lienTelephone, versDehors } from "../../../../commun/liens.ts";
import type { CarteVisite } from "../../../../commun/serveur/carte-visite.ts";
import { icv, type NomIcv } from "./icones.ts";

const RESEAUX = [
  ["facebook", "Facebook"],
  ["instagram", "Instagram"],
  ["youtube", "YouTube"],
  ["twitter", "X (Twitter)"],
] as const;

function contact(element: HTMLElement, icone: NomIcv, titre: string, valeur: string): HTMLElement {
  const carreau = el("i", null, icv(icone, 20));
  const textes = el("span", null, el("small", null, titre), el("b", null, valeur));
  element.append(carreau, textes);
  return element;
}

/** Line with a web address. If the address isn't valid, it is shown without a link. */
function page(icone: NomIcv, titre: string, typee: string, montree: string): HTMLElement {
  const adresse = adresseWeb(typee);
  return contact(adresse ? versDehors(lien(adresse)) : el("div"), icone, titre, montree);
}

const sansSchema = (adresse: string): string => adresse.replace(/^https?:\/\//i, "");

/** Every way to reach the establishment, one a line. */
export function coordonnees({ telephones, email, liens, boite_postale }: CarteVisite): HTMLElement | null {
  const lignes = [
    ...telephones.map((numero, rang) =>
      contact(lien(lienTelephone(numero)), "tel", rang === 0 ? "Réception" : "Téléphone", numero),
    ),
    ...(email ? [contact(lien(lienCourriel(email)), "mail", "E-mail", email)] : []),
    ...(liens.site ? [page("web", "Site web", liens.site, sansSchema(liens.site))] : []),
    ...RESEAUX.flatMap(([cle, titre]) =>
      liens[cle] ? [page("lien", titre, liens[cle], sansSchema(liens[cle]).replace(/^www\./i, ""))] : [],
    ),
    ...(boite_postale ? [contact(el("div"), "mail", "Boîte postale", boite_postale)] : []),
  ];
  if (lignes.length === 0) return null;
  const section = el("section");
  const liste = el("div", "qv-coord", ...lignes);
  section.append(el("h2", "qc-section-titre", "Coordonnées"), liste);
  return section;
}
