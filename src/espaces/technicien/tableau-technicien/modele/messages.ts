import { compte } from "../../../../commun/typographie.ts";
import type { Horodatage, Intervention } from "../../demo-technicien/publie.ts";
import { ACTIONS, type CleAction } from "./actions.ts";
import { auteurDecision, recapDevis } from "./devis.ts";
import type { SaisieAction } from "./executer.ts";
import { aHeure } from "./moments.ts";
import { decisionFinCourante, devisCourant, finCourante, referenceDevis } from "./registre.ts";
import { EN_COURS } from "./statuts.ts";
import { lieuMin, texte } from "./textes.ts";

/** This file writes the question asked before an action, and the message shown after it. */

const LOCAL = "démonstration locale, aucune transmission réelle";

type Acte = Horodatage & { motif: string | null };

export function messageSucces(i: Intervention, cle: CleAction, acte: Acte): string {
  const ou = `${i.ref} (${lieuMin(i)})`;
  const devis = `Devis ${devisCourant(i)?.ref}`;
  const motif = `« ${acte.motif} »`;
  const photos = finCourante(i)?.photos ?? [];
  const messages: Record<CleAction, string> = {
    "confirmer-demande": `Demande ${ou} confirmée par le gérant : validation de l’administrateur attendue.`,
    "refuser-demande-gerant": `Demande ${ou} refusée par le gérant : ${motif}.`,
    "valider-demande": `Demande ${ou} validée par l’administrateur : devis à établir par ${i.technicien}.`,
    "refuser-demande": `Demande ${ou} refusée : ${motif}.`,
    "etablir-devis": `${devis} créé en brouillon pour le dépannage ${ou}.`,
    "soumettre-devis": `${devis} soumis : décision de l’administrateur puis du gérant attendue.`,
    "accepter-devis": `${devis} approuvé par l’administrateur : examen du gérant attendu.`,
    "refuser-devis-admin": `${devis} refusé par l’administrateur : correction requise (nouvelle version), le gérant ne l’examinera pas.`,
    "autoriser-travaux": `${devis} approuvé par le gérant pour ${ou} : les travaux peuvent commencer.`,
    "refuser-devis-gerant": `${devis} refusé par le gérant : travaux non autorisés, correction requise (nouvelle version).`,
    "corriger-devis": `Nouvelle version ${devisCourant(i)?.ref} en préparation pour ${ou} (la version refusée reste consultable).`,
    "commencer-travaux": `Travaux commencés pour ${ou} le ${aHeure(acte)} par ${acte.par}.`,
    "mettre-en-attente": `Dépannage ${ou} mis en attente pour pièce : ${motif}.`,
    reprendre: `Travaux repris pour ${ou} : statut « ${EN_COURS} ».`,
    "depannage-termine": `Fin des travaux déclarée pour ${ou} le ${aHeure(acte)} par ${acte.par} (${compte(photos.length, "photo")} : ${photos.map(({ ref }) => ref).join(", ")}) : décision du gérant attendue.`,
    "confirmer-fin": `Clôture de ${ou} confirmée par le gérant : dépannage clôturé définitivement.`,
    "refuser-cloture": `Clôture de ${ou} refusée par le gérant : le dépannage revient au technicien (reprise nécessaire).`,
    "reprendre-travaux": `Travaux repris pour ${ou} après le refus de clôture.`,
  };
  return messages[cle];
}

/** Consequence of each decision on a quote, told in the question asked before the decision. */
const SUITES: Readonly<Partial<Record<CleAction, string>>> = {
  "accepter-devis": "Le devis passera ensuite à l’examen du gérant.",
  "refuser-devis-admin":
    "Le gérant n’examinera pas cette version ; le technicien devra la corriger (nouvelle version).",
  "autoriser-travaux": "Les travaux pourront commencer.",
  "refuser-devis-gerant":
    "Les travaux ne pourront pas commencer ; le technicien devra corriger le devis (nouvelle version).",
};

/** The question asked before an action. It names the repair and says what the action changes. */
export function recapitulatif(i: Intervention, cle: CleAction, saisie: SaisieAction): string {
  const { libelle, role, de, vers } = ACTIONS[cle];
  const lieu = lieuMin(i);
  const type = texte(i.type).toLowerCase();
  const motif = texte(saisie.motif);
  const passage = `« ${de} » → « ${vers} »`;
  const ou = `${i.ref} (${lieu})`;
  const quoi = `${i.ref} (${lieu}, ${type})`;
  const devis = devisCourant(i);
  const fin = finCourante(i);
  const suite = SUITES[cle];
  const motifRefus = motif ? ` Motif du refus : « ${motif} ».` : "";
  const traces = `Votre nom, la date et l’heure sont enregistrés ; ${LOCAL}. Confirmer ?`;

  if (devis && cle === "soumettre-devis") {
    return `${recapDevis(i, devis)} Après soumission, cette version est figée et entre dans le circuit de validation (administrateur puis gérant) : ${LOCAL}. Confirmer ?`;
  }
  if (devis && suite) {
    return `${recapDevis(i, devis)} Décision : « ${libelle} » (${role === "gerant" ? "gérant" : role}).${motifRefus} ${suite} ${traces}`;
  }
  const cloture = (verbe: string) =>
    `Récapitulatif — ${verbe} la clôture de ${quoi} : fin déclarée le ${aHeure(fin)} par ${fin?.par} (« ${fin?.resume} » ; ${compte(fin?.photos.length ?? 0, "photo")}).`;
  switch (cle) {
    case "etablir-devis":
      return `Récapitulatif — créer le brouillon du devis ${referenceDevis(i, 1)} pour ${quoi} : ${passage}. L’éditeur s’ouvre ensuite. Confirmer ?`;
    case "corriger-devis": {
      const refus = devis?.decisions.at(-1);
      return `Récapitulatif — corriger le devis de ${ou} : la version ${devis?.ref}, refusée par ${refus && auteurDecision(refus)} (« ${refus?.motif} »), reste figée et consultable ; une nouvelle version ${referenceDevis(i, i.devis.length + 1)} est créée en brouillon, préremplie à partir de la précédente. L’éditeur s’ouvre ensuite. Confirmer ?`;
    }
    case "commencer-travaux": {
      const accord = devis?.decisions[1];
      return `Récapitulatif — commencer les travaux de ${quoi} : devis ${devis?.ref} approuvé par le gérant (${accord?.par}, le ${aHeure(accord)}). Le démarrage est enregistré une seule fois, avec votre nom, la date et l’heure : ${passage}. Confirmer ?`;
    }
    case "depannage-termine": {
      const photos = saisie.photos ?? [];
      return `Récapitulatif — déclarer la fin des travaux de ${quoi} : résumé « ${texte(saisie.resume)} » ; ${compte(photos.length, "photo")} (${photos.map(({ nom }) => nom).join(", ")}). Votre nom, la date et l’heure de fin sont enregistrés ; ${passage} : la décision du gérant est attendue. Démonstration locale, aucune transmission réelle. Confirmer ?`;
    }
    case "confirmer-fin":
      return `${cloture("confirmer")} ${passage} : statut final, plus aucune modification par les actions du technicien. ${traces}`;
    case "refuser-cloture":
      return `${cloture("refuser")}${motifRefus} ${passage} : le dépannage revient au technicien ; la déclaration du ${aHeure(fin)} est conservée. ${traces}`;
    case "reprendre-travaux": {
      const refus = decisionFinCourante(i);
      return `Récapitulatif — reprendre les travaux de ${ou} après le refus de clôture (« ${refus?.motif} », le ${aHeure(refus)} par ${refus?.par}) : ${passage}. Une nouvelle déclaration de fin sera nécessaire ; la précédente reste conservée. Confirmer ?`;
    }
    case "reprendre":
      return `Récapitulatif — reprendre les travaux de ${ou} après l’attente de pièce (« ${i.attente?.motif} », depuis le ${aHeure(i.attente)}) : ${passage}. Votre nom, la date et l’heure sont enregistrés. Confirmer ?`;
    default: {
      const pourquoi = motif ? ` Motif : « ${motif} ».` : "";
      const reprise = cle === "mettre-en-attente" ? " La reprise exigera une action explicite." : "";
      return `Récapitulatif — ${i.ref}, ${lieu} (${type}, priorité ${texte(i.priorite).toLowerCase()}) : ${passage}.${pourquoi}${reprise} Confirmer ?`;
    }
  }
}
