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
 * Runs `changer`, then checks the data. If anything throws, undoes the changes and throws the error again.
 * `changer` must replace lists, not change them in place: only the fields of `T` and of the objects in `touches` are
 * restored. The history alone may grow in place.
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
