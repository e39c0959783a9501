import { exiger, references } from "../../../../../commun/espaces/verification.ts";
import type { DonneesTechnicien } from "../../../demo-technicien/publie.ts";
import { ACTIONS } from "../actions.ts";
import { ROLES, signalementsAgent } from "../registre.ts";
import { verifierIntervention } from "./intervention.ts";
import { verifierEquipements, verifierHistorique, verifierPeriodes } from "./registres.ts";

function verifierVocabulaire({ statuts, transitions }: DonneesTechnicien): void {
  exiger(Object.keys(transitions).join() === statuts.join(), "transitions : statuts incohérents");
  for (const statut of statuts) {
    for (const suivant of transitions[statut]) {
      exiger(
        statuts.includes(suivant) && suivant !== statut,
        "transition inconnue : ",
        `${statut} → ${suivant}`,
      );
    }
  }
  for (const [cle, { de, vers, role }] of Object.entries(ACTIONS)) {
    exiger(transitions[de]?.includes(vers) && ROLES.includes(role), "action hors des transitions : ", cle);
  }
}

/**
 * Checks the technician's data, and that the hotel's rooms and the reported faults agree with these data. Throws at the
 * first error.
 */
export function verifier(T: DonneesTechnicien | null | undefined = window.QUORVEL_TECHNICIEN): true {
  exiger(
    T && Array.isArray(T.interventions) && Array.isArray(T.statuts) && T.transitions,
    "modèle du technicien incomplet",
  );
  exiger(
    T.technicien === "TECHNICIEN DÉMO 1",
    "identité fictive du technicien inattendue : ",
    String(T.technicien),
  );
  exiger(
    T.administrateur === "ADMINISTRATEUR DÉMO 1" && T.gerant === "GÉRANT DÉMO 1",
    "identités fictives de l’administrateur ou du gérant inattendues",
  );
  exiger(window.QUORVEL_TABLEAU_MENAGE, "modèle de l’agent d’entretien absent");
  verifierVocabulaire(T);
  const vus = {
    signalements: new Map(signalementsAgent().map((un) => [un.ref, un])),
    repris: references(),
    rapports: references(),
    photos: references(),
  };
  const nouvelle = references();
  for (const i of T.interventions) {
    exiger(
      nouvelle(i.ref) && /^INT-DEMO-\d{3}$/.test(i.ref),
      "dépannage en double ou sans référence : ",
      i.ref,
    );
    verifierIntervention(T, i, vus);
  }
  verifierEquipements(T);
  verifierPeriodes(T);
  verifierHistorique(T);
  return true;
}
