import type { Informer } from "../../../commun/espaces/contexte.ts";
import type { ResultatAction } from "../../../commun/espaces/resultat.ts";
import { signaler } from "../../../commun/signaler.ts";
import { informer } from "../fenetres/dialogue.ts";
import { redessiner } from "./redessiner.ts";

/** Tells why nothing was done, and that nothing has changed, unless the reason says so itself. */
export const informerInchange: Informer = (titre, texte) =>
  informer(
    titre,
    texte,
    texte.includes("Aucune modification") ? undefined : "Aucune modification n’a été effectuée.",
  );

const impossible = (erreur = "Action non exécutée : données de démonstration incohérentes."): void =>
  informerInchange("Action impossible", erreur);

/**
 * Does what was confirmed. What it throws is never silent: it goes to the console under `journal`, the page is drawn
 * again as things now are, and the failure is told.
 */
export function executer(journal: string, agir: () => void): void {
  try {
    agir();
  } catch (erreur) {
    signaler(journal, erreur);
    redessiner();
    impossible();
  }
}

/** The same for an operation of a model: the page is drawn again in every case, then its refusal is told. */
export function executerOperation(journal: string, operer: () => ResultatAction): void {
  executer(journal, () => {
    const resultat = operer();
    redessiner();
    if (!resultat.ok) impossible(resultat.erreur);
  });
}
