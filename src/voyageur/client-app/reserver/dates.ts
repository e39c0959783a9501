import { minuit, nomJour, nomMoisCourt } from "../../../commun/dates.ts";
import { el } from "../../../commun/elements.ts";

/** Returns the two lines of a tile, such as "5 déc." and "samedi 2026". Without a date: a dash. */
function enClair(iso: string): [jour: string, suite: string] {
  const date = minuit(iso);
  if (Number.isNaN(date.getTime())) return ["—", ""];
  const annee = String(date.getFullYear()).padStart(4, "0");
  return [`${date.getDate()} ${nomMoisCourt(date)}`, `${nomJour(date)} ${annee}`];
}

/** Creates a tile that shows a date. Its field is invisible; a tap anywhere on the tile opens the date picker. */
export function tuile(libelle: string, champ: HTMLInputElement): { element: HTMLElement; montrer(): void } {
  const element = el("label", "qr-date");
  const jour = el("b");
  const suite = el("span");
  element.append(el("small", null, libelle), jour, suite, champ);
  element.addEventListener("click", (evenement) => {
    // Older web views have no `showPicker`: there, the label itself opens the picker.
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
