import { el } from "../../../commun/elements.ts";
import { champEtiquete } from "../../../commun/formulaires/champ.ts";

/** Form that searches for a booking by its reference. `ligne` is the line for errors. null: it is outside the form. */
export function formulaireReference(
  id: string,
  champ: HTMLInputElement,
  ligne: HTMLElement | null,
  chercher: (reference: string) => void,
): HTMLFormElement {
  champ.placeholder = "DEMO-R-1043";
  champ.autocomplete = "off";
  champ.autocapitalize = "characters";
  champ.enterKeyHint = "search";
  const groupe = champEtiquete(champ, id, "Référence de la réservation");
  const formulaire = el("form", "rc-recherche", groupe, ligne, el("button", "bouton", "Rechercher"));
  formulaire.setAttribute("role", "search");
  formulaire.noValidate = true;
  formulaire.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    chercher(champ.value);
  });
  return formulaire;
}
