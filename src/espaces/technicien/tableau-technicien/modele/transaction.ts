import { possede } from "../../../../commun/lecture.ts";
import type { DonneesTechnicien } from "../../demo-technicien/publie.ts";
import { verifier } from "./verifier/verifier.ts";

function restituer(touche: object, avant: object): void {
  for (const champ of Object.keys(touche)) {
    if (!possede(avant, champ)) Reflect.deleteProperty(touche, champ);
  }
  Object.assign(touche, avant);
}

/**
 * Runs a change whole or not at all: when the model no longer holds together, the records it touches take their fields
 * back, what it told the history is forgotten, and the error goes on. The change replaces lists, it never writes into
 * them; the history alone grows in place.
 */
export function modifier<R>(T: DonneesTechnicien, touches: readonly object[], changer: () => R): R {
  const avant = [T, ...touches].map((touche) => [touche, { ...touche }] as const);
  const evenements = T.historique.length;
  try {
    const resultat = changer();
    verifier(T);
    return resultat;
  } catch (cause) {
    for (const [touche, champs] of avant) restituer(touche, champs);
    T.historique.length = evenements;
    throw cause;
  }
}
