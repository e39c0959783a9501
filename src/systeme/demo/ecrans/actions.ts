import { el } from "../../../commun/elements.ts";
import { boutonMetier } from "../cadre/acces.ts";
import { declencher } from "../fenetres/actions.ts";

/** Buttons for a module's actions, the main one first. */
export const pileActions = (actions: readonly string[]): HTMLElement =>
  el(
    "div",
    "pile-boutons",
    ...actions.map((action, rang) =>
      boutonMetier(action, rang === 0 ? "bouton" : "bouton secondaire", () => declencher(action)),
    ),
  );
