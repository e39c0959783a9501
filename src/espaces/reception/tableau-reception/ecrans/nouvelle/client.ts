import { el, phrase } from "../../../../../commun/elements.ts";
import type { ContexteFichesClients } from "../../../../../commun/espaces/contexte.ts";
import { nomComplet } from "../../modele/registre.ts";
import { tableauClients } from "../clients/registre.ts";

/** The client of a new reservation is chosen in the register; the field stays the form's value, out of sight. */
export function selecteurClient(contexte: ContexteFichesClients, champ: HTMLInputElement): HTMLElement {
  const choix = el("p", "rc-choix");
  choix.id = "reservation-clients-choix";
  choix.setAttribute("role", "status");
  choix.tabIndex = -1;
  choix.hidden = true;

  const { racine } = tableauClients(contexte, {
    id: "reservation-clients",
    choisir: (entree, choisie) => {
      const nom = nomComplet(entree);
      champ.value = nom;
      champ.dataset.refClient = entree.ref;
      champ.dispatchEvent(new Event("input", { bubbles: true }));
      champ.dispatchEvent(new Event("change", { bubbles: true }));
      marquer(choisie);
      choix.replaceChildren(...phrase(`Client choisi : ${nom} (${entree.ref}).`));
      choix.hidden = false;
    },
  });
  const marquer = (choisie?: HTMLTableRowElement) => {
    for (const ligne of racine.querySelectorAll("tbody > tr")) ligne.ariaSelected = String(ligne === choisie);
  };
  racine.prepend(choix);

  champ.readOnly = true;
  champ.tabIndex = -1;
  champ.ariaHidden = "true";
  champ.classList.add("masque-visuel");
  const etiquette = champ.labels?.[0] ?? champ.closest(".groupe")?.querySelector("label");
  etiquette?.classList.add("masque-visuel");
  if (etiquette) etiquette.ariaHidden = "true";
  // Whatever leads to the field leads to what stands for it.
  champ.addEventListener("focus", () => (choix.hidden ? racine.querySelector("button") : choix)?.focus());
  champ.form?.addEventListener("reset", () => {
    delete champ.dataset.refClient;
    choix.hidden = true;
    marquer();
    // Its search is emptied with the rest, which the table isn't told.
    setTimeout(() => racine.querySelector("[type='search']")?.dispatchEvent(new Event("input")));
  });
  return racine;
}
