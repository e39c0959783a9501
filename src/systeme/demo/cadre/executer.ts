import type { Informer } from "../../../commun/espaces/contexte.ts";
import type { ResultatAction } from "../../../commun/espaces/resultat.ts";
import { signaler } from "../../../commun/signaler.ts";
import { informer } from "../fenetres/dialogue.ts";
import { redessiner } from "./redessiner.ts";

/** Says why an action failed, and that nothing was changed, unless `texte` already says so. */
export const informerInchange: Informer = (titre, texte) =>
  informer(
    titre,
    texte,
    texte.includes("Aucune modification") ? undefined : "Aucune modification n’a été effectuée.",
  );

const impossible = (erreur = "Action non exécutée : données de démonstration incohérentes."): void =>
  informerInchange("Action impossible", erreur);

/**
 * Runs a confirmed action. If the action throws: logs `journal` with the error, draws the page again, and says that the
 * action failed.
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

/**
 * Runs an operation of a workspace's model through `executer`. The page is always drawn again; a refusal is shown in a
 * message.
 */
export function executerOperation(journal: string, operer: () => ResultatAction): void {
  executer(journal, () => {
    const resultat = operer();
    redessiner();
    if (!resultat.ok) impossible(resultat.erreur);
  });
}
