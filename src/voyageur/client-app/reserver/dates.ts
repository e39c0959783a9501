import { minuit, nomJour, nomMoisCourt } from "../../../commun/dates.ts";
import { el } from "../../../commun/elements.ts";

/** "5 déc." above "samedi 2026"; a dash when there is no date. */
function enClair(iso: string): [jour: string, suite: string] {
  const date = minuit(iso);
  if (Number.isNaN(date.getTime())) return ["—", ""];
  const annee = String(date.getFullYear()).padStart(4, "0");
  return [`${date.getDate()} ${nomMoisCourt(date)}`, `${nomJour(date)} ${annee}`];
}

/** A date as a tile: the field is in it, unseen, and the whole tile opens its picker. */
export function tuile(libelle: string, champ: HTMLInputElement): { element: HTMLElement; montrer(): void } {
  const element = el("label", "qr-date");
  const jour = el("b");
  const suite = el("span");
  element.append(el("small", null, libelle), jour, suite, champ);
  element.addEventListener("click", (evenement) => {
    // Older web views have no such call: there, the label's own tap on its field opens the picker.
    if (evenement.target === champ || !champ.showPicker) return;
    evenement.preventDefault();
    try {
      champ.showPicker();
    } catch {
      champ.focus();
    }
  });
  return {
    element,
    montrer: () => {
      [jour.textContent, suite.textContent] = enClair(champ.value);
    },
  };
}
