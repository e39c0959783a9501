import type { LigneFiche } from "../../../../commun/espaces/catalogue.ts";
import type { DonneesTechnicien, EvenementTechnicien } from "../../demo-technicien/publie.ts";
import { aHeure } from "./moments.ts";
import { equipement } from "./registre.ts";
import { verifier } from "./verifier/verifier.ts";

export interface FiltreHistorique {
  type?: string;
  /** Reference of a repair. */
  intervention?: string;
}

/** Events that pass the filter, newest first. */
export function evenements(T: DonneesTechnicien, filtre: FiltreHistorique = {}): EvenementTechnicien[] {
  verifier(T);
  return T.historique
    .filter(
      ({ type, intervention }) =>
        (!filtre.type || type === filtre.type) &&
        (!filtre.intervention || intervention === filtre.intervention),
    )
    .sort((a, b) => b.instant - a.instant || (a.ref < b.ref ? 1 : -1));
}

const enChambre = ({ chambre }: EvenementTechnicien): string => (chambre ? `Chambre ${chambre}` : "");

/** Subject of an event: its repair, room or equipment. */
export function cibleEvt(T: DonneesTechnicien, evenement: EvenementTechnicien): string {
  const q = equipement(T, evenement.equipement);
  const chambre = enChambre(evenement);
  const faits = evenement.intervention
    ? [evenement.intervention, chambre, q?.ref]
    : [q?.ref, q?.nom, chambre || evenement.zone];
  return faits.filter(Boolean).join(" · ");
}

export function lignesEvenement(T: DonneesTechnicien, evenement: EvenementTechnicien): LigneFiche[] {
  const q = equipement(T, evenement.equipement);
  return [
    ["Référence", evenement.ref],
    ["Action", evenement.action ?? ""],
    ["Date", aHeure(evenement)],
    ["Auteur", evenement.par],
    ["Dépannage", evenement.intervention ?? ""],
    ["Chambre", enChambre(evenement)],
    ["Zone ou espace", evenement.zone ?? ""],
    ["Équipement", q ? `${q.ref} · ${q.nom}` : ""],
    ["Version du devis", evenement.devis ?? ""],
    ["État précédent", evenement.de ?? ""],
    ["Nouvel état", evenement.vers ?? ""],
    ["Motif", evenement.motif ?? ""],
    ["Résultat", evenement.resultat],
    ["Nature", "Historique local de démonstration : temporaire, ni preuve durable ni journal serveur"],
  ];
}
