import { bouton, el } from "../../../commun/elements.ts";
import { icone } from "../../../commun/icones-metier.ts";
import type { Demande } from "./demande.ts";

const [MIN, MAX] = [1, 10];

/** Last step of the booking: the number of persons, typed or changed by two buttons. */
export function sectionPersonnes({ champs: { personnes } }: Demande): HTMLElement {
  const pas = (nom: "moins" | "plus", libelle: string, delta: number) => {
    const element = bouton("", "qc-compteur-bouton", () => {
      const nombre = (Number.parseInt(personnes.value, 10) || 0) + delta;
      personnes.value = String(Math.min(Math.max(nombre, MIN), MAX));
      personnes.dispatchEvent(new Event("input", { bubbles: true }));
    });
    element.ariaLabel = libelle;
    element.append(icone(nom, 22));
    return element;
  };
  const groupe = personnes.closest<HTMLElement>(".groupe") ?? el("div");
  groupe.querySelector(".etiquette")?.classList.add("masque-visuel");
  const rangee = el("div", "rs-pas");
  personnes.replaceWith(rangee);
  personnes.setAttribute("min", String(MIN));
  personnes.setAttribute("max", String(MAX));
  personnes.classList.add("rs-pas-champ");
  rangee.append(pas("moins", "Une personne de moins", -1), personnes, pas("plus", "Une personne de plus", 1));
  const legende = el("legend", null, el("span", "rs-etape", "4"), icone("client", 20), "Personnes");
  return el("fieldset", "rs-section", legende, groupe);
}
