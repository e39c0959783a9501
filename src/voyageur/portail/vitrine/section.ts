import { el, lien } from "../../../commun/elements.ts";
import { ic } from "../dessin/icones.ts";

/** Section with a title and a row of cards. `tout` is the address of "Tout voir". */
export function sectionVitrine(
  titre: string,
  sousTitre: string | null | undefined,
  cartes: HTMLElement[],
  tout?: string | null,
): HTMLElement {
  const section = el("section", "qv-section");
  const tete = el("header", "qv-tete", el("h2", "qv-titre", titre));
  if (sousTitre) tete.append(el("p", "qv-sous", sousTitre));
  if (tout) {
    const lienTout = lien(tout, "qv-tout", "Tout voir");
    lienTout.setAttribute("aria-label", `Tout voir : ${titre}`);
    lienTout.append(ic("chevron", 16));
    tete.append(lienTout);
  }
  const rail = el("div", "qv-rail", ...cartes);
  section.append(tete, rail);
  return section;
}
