import { heureMinutes, jourIso } from "../../../../commun/dates.ts";
import { reference } from "../../../../commun/espaces/references.ts";
import type { DonneesTechnicien, EvenementTechnicien } from "../../demo-technicien/publie.ts";

/** Types of events, in the order of the history's filter. An action's event has the action's key as its type. */
export const TYPES_EVT = [
  ["demande-creee", "Demande de dépannage enregistrée"],
  ["demande-brouillon", "Demande mise au brouillon"],
  ["demande-modifiee", "Demande modifiée par son émetteur"],
  ["confirmer-demande", "Demande confirmée par le gérant"],
  ["refuser-demande-gerant", "Demande refusée par le gérant"],
  ["valider-demande", "Demande validée"],
  ["refuser-demande", "Demande refusée"],
  ["etablir-devis", "Devis établi (brouillon)"],
  ["soumettre-devis", "Devis soumis"],
  ["accepter-devis", "Devis approuvé par l’administrateur"],
  ["refuser-devis-admin", "Devis refusé par l’administrateur"],
  ["autoriser-travaux", "Devis approuvé par le gérant (travaux autorisés)"],
  ["refuser-devis-gerant", "Devis refusé par le gérant"],
  ["corriger-devis", "Devis remis en préparation (nouvelle version)"],
  ["commencer-travaux", "Travaux commencés"],
  ["mettre-en-attente", "Mise en attente pour pièce"],
  ["reprendre", "Reprise des travaux"],
  ["depannage-termine", "Dépannage terminé (fin déclarée)"],
  ["confirmer-fin", "Clôture confirmée par le gérant"],
  ["refuser-cloture", "Clôture refusée par le gérant"],
  ["reprendre-travaux", "Travaux repris après refus de clôture"],
  ["rapport-enregistre", "Rapport enregistré"],
  ["rapport-complete", "Rapport complété"],
  ["mise-hors-service", "Mise hors service"],
  ["remise-en-service", "Remise en service"],
  ["equipement-etat", "Changement d’état d’équipement"],
  ["equipement-rattache", "Équipement rattaché"],
  ["devis-mode", "Type de devis choisi"],
  ["devis-lignes", "Lignes du devis modifiées"],
  ["devis-photos", "Photos du devis modifiées"],
  ["devis-total", "Total du devis recalculé"],
] as const;

type TypeEvenement = (typeof TYPES_EVT)[number][0];

export const libelleTypeEvt = (type: string): string | null =>
  TYPES_EVT.find(([cle]) => cle === type)?.[1] ?? null;

type Description = { type: TypeEvenement; resultat: string; par?: string } & Partial<
  Pick<
    EvenementTechnicien,
    "intervention" | "chambre" | "zone" | "equipement" | "devis" | "motif" | "de" | "vers"
  >
>;

/** Adds an event to the history, which all roles share. Call it only after the operation's own checks. */
export function tracer(T: DonneesTechnicien, moment: Date, evenement: Description): EvenementTechnicien {
  const ecrit = Object.freeze<EvenementTechnicien>({
    ref: reference("EVT-TEC-", T.historique.length + 1),
    type: evenement.type,
    action: libelleTypeEvt(evenement.type),
    date: jourIso(moment),
    heure: heureMinutes(moment),
    instant: moment.getTime(),
    par: evenement.par || T.technicien,
    intervention: evenement.intervention || null,
    chambre: evenement.chambre || null,
    zone: evenement.zone || null,
    equipement: evenement.equipement || null,
    devis: evenement.devis || null,
    motif: evenement.motif || null,
    de: evenement.de || null,
    vers: evenement.vers || null,
    resultat: evenement.resultat,
  });
  T.historique.push(ecrit);
  return ecrit;
}
