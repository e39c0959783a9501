import { reference } from "../../../../../commun/espaces/references.ts";
import { exiger, references } from "../../../../../commun/espaces/verification.ts";
import type { DonneesTechnicien } from "../../../demo-technicien/publie.ts";
import { ACTIONS } from "../actions.ts";
import { libelleTypeEvt } from "../historique.ts";
import { texteValide } from "../limites.ts";
import {
  chambre,
  chambres,
  equipement,
  identite,
  intervention,
  localisationValide,
  periodeOuverte,
  ROLES,
} from "../registre.ts";
import { texte } from "../textes.ts";

export function verifierEquipements(T: DonneesTechnicien): void {
  const { equipements, categoriesEquipement, etatsEquipement } = T;
  exiger(
    [equipements, categoriesEquipement, etatsEquipement].every((liste) => Array.isArray(liste)),
    "registre des équipements absent",
  );
  const nouveau = references();
  for (const { ref, nom, categorie, etat, localisation, suivi } of equipements) {
    exiger(nouveau(ref) && /^EQP-DEMO-\d{3}$/.test(ref), "équipement en double ou sans référence : ", ref);
    exiger(
      texte(nom) && categoriesEquipement.includes(categorie) && etatsEquipement.includes(etat),
      "équipement incomplet : ",
      ref,
    );
    exiger(localisationValide(localisation), "localisation inconnue : ", ref);
    exiger(Array.isArray(suivi), "suivi d’équipement absent : ", ref);
    for (const [rang, change] of suivi.entries()) {
      exiger(
        change.de !== change.vers &&
          etatsEquipement.includes(change.de) &&
          etatsEquipement.includes(change.vers) &&
          (rang === 0 || suivi[rang - 1]?.vers === change.de) &&
          change.date &&
          change.heure &&
          change.par === T.technicien,
        "changement d’état d’équipement incohérent : ",
        ref,
      );
    }
    exiger(
      suivi.length === 0 || suivi.at(-1)?.vers === etat,
      "état d’équipement différent du dernier changement : ",
      ref,
    );
  }
  for (const { ref, equipement: rattache } of T.interventions) {
    exiger(!rattache || equipement(T, rattache), "équipement rattaché inconnu : ", ref);
  }
}

/** Checks the periods out of service. A room must have an open period if it is out of service, and only then. */
export function verifierPeriodes(T: DonneesTechnicien): void {
  exiger(Array.isArray(T.misesHorsService), "périodes hors service absentes");
  const nouvelle = references();
  const ouvertes = references();
  for (const { ref, chambre: numero, motif, intervention: liee, debut, fin } of T.misesHorsService) {
    exiger(
      nouvelle(ref) && /^HS-DEMO-\d{3}$/.test(ref),
      "période hors service en double ou sans référence : ",
      ref,
    );
    exiger(chambre(numero), "période hors service sur une chambre inconnue : ", ref);
    exiger(texteValide("motif", motif), "motif de mise hors service invalide : ", ref);
    const depannage = intervention(T, liee);
    exiger(
      !liee || (depannage?.chambre === numero && depannage.horsService),
      "dépannage de la période hors service incohérent : ",
      ref,
    );
    exiger(debut?.par === T.technicien, "début de période hors service incomplet : ", ref);
    exiger(
      !fin || (fin.date && fin.heure && fin.par === T.technicien && fin.etat === "entretien"),
      "remise en service incohérente : ",
      ref,
    );
    exiger(fin || ouvertes(numero), "deux périodes hors service ouvertes : chambre ", numero);
  }
  for (const { numero, etat } of chambres()) {
    const ouverte = periodeOuverte(T, numero) !== null;
    exiger(ouverte || etat !== "hors-service", "chambre hors service sans motif : ", numero);
    exiger(
      !ouverte || etat === "hors-service",
      "période hors service ouverte sur une chambre en service : ",
      numero,
    );
  }
}

export function verifierHistorique(T: DonneesTechnicien): void {
  const { historique } = T;
  exiger(Array.isArray(historique), "historique absent");
  for (const [rang, evenement] of historique.entries()) {
    const { ref, type, par } = evenement;
    exiger(ref === reference("EVT-TEC-", rang + 1), "historique : référence inattendue ou réécrite : ", ref);
    exiger(
      evenement.action &&
        evenement.action === libelleTypeEvt(type) &&
        evenement.date &&
        evenement.heure &&
        ROLES.some((role) => T[role] === par) &&
        evenement.resultat,
      "historique : événement incomplet : ",
      ref,
    );
    const action = Object.entries(ACTIONS).find(([cle]) => cle === type)?.[1];
    exiger(!action || par === identite(T, action.role), "historique : auteur incohérent : ", ref);
    exiger(
      evenement.instant >= (historique[rang - 1]?.instant ?? evenement.instant),
      "historique : ordre chronologique rompu : ",
      ref,
    );
    const concerne = intervention(T, evenement.intervention);
    exiger(
      !evenement.devis || concerne?.devis.some((version) => version.ref === evenement.devis),
      "historique : version de devis inconnue : ",
      ref,
    );
    exiger(
      (!evenement.intervention || concerne) &&
        (!evenement.chambre || chambre(evenement.chambre)) &&
        (!evenement.equipement || equipement(T, evenement.equipement)),
      "historique : événement orphelin : ",
      ref,
    );
  }
  const racontes = new Set(historique.map(({ ref }) => ref));
  const suivis = (
    liste: readonly { ref: string; suivi: readonly { evenement: string }[] }[],
    message: string,
  ) => {
    for (const { ref, suivi } of liste) {
      exiger(
        suivi.every(({ evenement }) => racontes.has(evenement)),
        message,
        ref,
      );
    }
  };
  suivis(T.interventions, "changement de statut sans événement : ");
  suivis(T.equipements, "changement d’état sans événement : ");
  for (const { ref, debut, fin } of T.misesHorsService) {
    exiger(
      [debut.evenement, fin?.evenement].every((evenement) => !evenement || racontes.has(evenement)),
      "période hors service : événement inconnu : ",
      ref,
    );
  }
}
