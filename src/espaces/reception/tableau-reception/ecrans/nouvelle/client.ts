import { el, phrase } from "../../../../../commun/elements.ts";
import type { ContexteFichesClients } from "../../../../../commun/espaces/contexte.ts";
import { nomComplet } from "../../modele/registre.ts";
import { tableauClients } from "../clients/registre.ts";

/** Table where the client of a new booking is chosen. The form's own field is hidden, and receives the name. */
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
  // The hidden field passes the focus on: to the chosen client's line or, before the choice, to the first button.
  champ.addEventListener("focus", () => (choix.hidden ? racine.querySelector("button") : choix)?.focus());
  champ.form?.addEventListener("reset", () => {
    delete champ.dataset.refClient;
    choix.hidden = true;
    marquer();
    // The reset empties the table's search field without an event: send one, so that all clients are shown again.
    setTimeout(() => racine.querySelector("[type='search']")?.dispatchEvent(new Event("input")));
  });
  return racine;
}
