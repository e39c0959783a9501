import { bouton, el, phrase } from "../../../commun/elements.ts";
import type { ElementListe } from "../../../commun/espaces/catalogue.ts";
import { dessinerIcone } from "../../../commun/icone.ts";
import { icone } from "../../../commun/icones-metier.ts";
import { alerte, formulaire, lecture, oeil, stock, valide } from "../../../commun/traces.ts";
import { actionReservee, desactiverAction } from "../cadre/acces.ts";
import { estConsultation } from "../espaces.ts";
import { declencher } from "./actions.ts";
import { fermerDialogue, ouvrir } from "./dialogue.ts";

/** Actions of the cleaning staff, each with its colour (a class suffix) and its icon. */
const ILLUSTRATIONS: ReadonlyMap<string, readonly [suffixe: string, trace: string]> = new Map([
  ["Commencer", ["commencer", lecture]],
  ["Terminer le nettoyage", ["terminer", valide]],
  ["Rédiger le compte rendu", ["rediger", formulaire]],
  ["Voir le compte rendu", ["voir-cr", oeil]],
  ["Signaler une anomalie", ["signaler", alerte]],
  ["Demander un réapprovisionnement", ["reappro", stock]],
]);

function boutonAction(action: string, agir: () => void): HTMLButtonElement {
  const aLire = estConsultation(action);
  const element = bouton("", aLire ? "feuille-action consultation" : "feuille-action", agir);
  element.append(el("span", null, ...phrase(action)), icone(aLire ? "oeil" : "chevron", 18));
  const illustration = ILLUSTRATIONS.get(action);
  if (illustration) {
    const [suffixe, trace] = illustration;
    element.classList.add("feuille-illustree", `ill-${suffixe}`);
    element.append(el("span", "feuille-pictogramme", dessinerIcone(trace, 22)));
  }
  return actionReservee(action) ? desactiverAction(element) : element;
}

/** Opens a window with the actions for one element of a list. */
export function feuilleActions(
  titre: string,
  sous: string,
  actions: readonly string[],
  element?: ElementListe,
): void {
  const feuille = el(
    "div",
    "feuille",
    el("span", "feuille-poignee"),
    el("h2", "dialogue-titre", titre),
    sous ? el("p", "feuille-sous", sous) : null,
    actions.length === 0 ? el("p", "feuille-sous", "Aucune action disponible pour cet élément.") : null,
  );
  // Does nothing on the second half of a double tap: the window has already closed.
  const fermerPuis = (agir?: () => void) => () => {
    if (!feuille.isConnected) return;
    fermerDialogue();
    agir?.();
  };
  feuille.append(
    ...actions.map((action) =>
      boutonAction(
        action,
        fermerPuis(() => declencher(action, element)),
      ),
    ),
    bouton("Fermer", "feuille-action fermer", fermerPuis()),
  );
  feuille.setAttribute("role", "dialog");
  feuille.setAttribute("aria-modal", "true");
  feuille.setAttribute("aria-label", titre);
  ouvrir(feuille);
}
