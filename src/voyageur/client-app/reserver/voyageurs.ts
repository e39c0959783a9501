import { borner } from "../../../commun/bornes.ts";
import { bouton, el } from "../../../commun/elements.ts";
import { saisie } from "../../../commun/formulaires/champ.ts";
import { icone } from "../icones.ts";
import { PERSONNES_MAX } from "./choix.ts";

export const champPersonnes = (valeur: number): HTMLInputElement =>
  saisie({ type: "number", id: "qc-res-personnes", min: 1, max: PERSONNES_MAX, hidden: "" }, String(valeur));

/**
 * Creates the counter of persons, and the line shown when the room is too small for them. `capaciteMax`: how many
 * persons the largest room holds.
 */
export function compteurPersonnes(
  champ: HTMLInputElement,
  capacite: () => number,
  capaciteMax: number,
): { elements: HTMLElement[]; montrer(): void } {
  /** How many persons travel. A smaller room shows fewer, but this number stays for the next room. */
  let voulues = Number.parseInt(champ.value, 10) || 1;
  const montrer = () => {
    const max = capacite();
    const compte = Math.min(max, voulues);
    champ.value = String(compte);
    valeur.textContent = champ.value;
    borner(moins, plus, compte <= 1, compte >= max);
    trop.hidden = compte === voulues;
    const conseil =
      voulues <= capaciteMax ? "choisissez une chambre plus grande" : "prévoyez une autre chambre";
    trop.textContent = `Vous êtes ${voulues} : ${conseil}.`;
    limite.textContent = max < PERSONNES_MAX ? `Jusqu’à ${max} dans cette chambre` : "Adultes et enfants";
  };
  const signe = (texte: string, dit: string, pas: number) => {
    const element = bouton(texte, "qc-compteur-bouton", () => {
      voulues = Number(champ.value) + pas;
      montrer();
      champ.dispatchEvent(new Event("change", { bubbles: true }));
    });
    element.setAttribute("aria-label", dit);
    return element;
  };
  const moins = signe("−", "Une personne de moins", -1);
  const plus = signe("+", "Une personne de plus", 1);
  const valeur = el("output", "qc-compteur-valeur");
  const limite = el("small");
  const trop = el("p", "qc-note");
  trop.setAttribute("role", "status");
  const texte = el("div", null, el("b", null, "Personnes"), limite);
  const element = el("div", "qc-compteur qr-compteur", icone("personnes", 22), texte, moins, valeur, plus);
  return { elements: [element, trop], montrer };
}
