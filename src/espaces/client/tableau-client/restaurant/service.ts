import { bouton, el } from "../../../../commun/elements.ts";
import type { ModeService } from "./modes.ts";

/** Section where the traveller chooses how the order is served, and types a table number. */
export function service([premier, ...autres]: readonly [ModeService, ...ModeService[]]): {
  element: HTMLElement;
  mode: () => ModeService;
  table: HTMLInputElement;
} {
  let mode = premier;
  const titre = el("p", "tb-client-resto-livraison-titre");
  const sousTitre = el("p", "tb-client-resto-livraison-sous");
  const table = el("input", "champ tb-client-resto-table");
  table.id = "client-restaurant-table";
  table.type = "text";
  table.inputMode = "numeric";
  table.maxLength = 4;
  table.placeholder = "N° de table";
  table.setAttribute("aria-label", "Numéro de table");

  const boutons = [premier, ...autres].map((offert) => {
    const element = bouton(offert.libelle, "tb-client-resto-mode", () => choisir(offert));
    element.dataset.mode = offert.code;
    element.setAttribute("role", "radio");
    return element;
  });
  const choisir = (choisi: ModeService) => {
    mode = choisi;
    titre.textContent = mode.titre;
    sousTitre.textContent = mode.sousTitre;
    table.hidden = mode.code !== "Table";
    for (const element of boutons) {
      const actif = element.dataset.mode === mode.code;
      element.classList.toggle("actif", actif);
      element.setAttribute("aria-checked", String(actif));
    }
  };
  const choix = el("div", "segments", ...boutons);
  choix.setAttribute("role", "radiogroup");
  choix.setAttribute("aria-label", "Mode de service");
  const element = el("section", "panneau tb-client-resto-livraison", titre, sousTitre, choix, table);
  element.id = "client-restaurant-livraison";
  choisir(premier);
  return { element, mode: () => mode, table };
}
