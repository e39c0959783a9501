import type { LigneFiche } from "../../../../commun/espaces/catalogue.ts";
import { controlerDroit } from "../../../../commun/espaces/controle.ts";
import type { Echec, OptionsAction, ResultatAction } from "../../../../commun/espaces/resultat.ts";
import { parmi } from "../../../../commun/lecture.ts";
import type { DonneesTechnicien, Intervention, RapportDepannage } from "../../demo-technicien/publie.ts";
import { type ChampRapport, erreursRapport, RESULTATS_TEST, type SaisieRapport } from "./champs-rapport.ts";
import { tracer } from "./historique.ts";
import { aHeure, maintenant, momentDe } from "./moments.ts";
import { intervention, referenceRapport } from "./registre.ts";
import { ATTENTE, CLOTURE_REFUSEE, DEMARRES, EN_COURS } from "./statuts.ts";
import { lieuMin, texte } from "./textes.ts";
import { modifier } from "./transaction.ts";
import { verifier } from "./verifier/verifier.ts";

/** Statuses in which the technical report can be written or completed. */
export const STATUTS_RAPPORT: readonly string[] = [EN_COURS, ATTENTE, CLOTURE_REFUSEE];

export function controlerRapport(
  T: DonneesTechnicien,
  ref: string,
  saisie: SaisieRapport,
): { ok: true; intervention: Intervention } | (Echec<ChampRapport> & { intervention?: Intervention }) {
  verifier(T);
  const i = intervention(T, ref);
  if (!i) return { ok: false, erreurs: {}, erreur: "Dépannage introuvable : aucun rapport enregistré." };
  const refuser = (erreur: string) => ({ ok: false, intervention: i, erreurs: {}, erreur }) as const;
  if (!STATUTS_RAPPORT.includes(i.statut)) {
    return refuser(
      DEMARRES.includes(i.statut)
        ? `Dépannage ${ref} « ${i.statut} » : son rapport est verrouillé.`
        : `Commencez les travaux du dépannage ${ref} avant de rédiger son rapport.`,
    );
  }
  if (!saisie.rapport && i.rapport) {
    return refuser(
      `Un rapport existe déjà pour le dépannage ${ref} (${i.rapport.ref}) : aucune création en double.`,
    );
  }
  if (saisie.rapport && saisie.rapport !== i.rapport?.ref) {
    return refuser(`Rapport ${saisie.rapport} non rattaché au dépannage ${ref} : aucune modification.`);
  }
  const erreurs = erreursRapport(saisie);
  return Object.keys(erreurs).length > 0
    ? { ...refuser("Rapport incomplet : corrigez les champs signalés."), erreurs }
    : { ok: true, intervention: i };
}

/** Saves a repair's technical report. An existing report is replaced, and its reference stays the same. */
export function enregistrerRapport(
  T: DonneesTechnicien,
  ref: string,
  saisie: SaisieRapport,
  heure?: Date | null,
  options?: OptionsAction,
): ResultatAction<{ intervention: Intervention; rapport: RapportDepannage; cree: boolean }, ChampRapport> {
  const droit = controlerDroit(options, "depannage.rapport");
  if (!droit.ok) return { ok: false, refus: true, erreur: droit.erreur };
  const controle = controlerRapport(T, ref, saisie);
  if (!controle.ok) return controle;
  const { intervention: i } = controle;
  const ancien = i.rapport;
  const quand = maintenant(T, heure);
  const moment = momentDe(quand);
  const rapport: RapportDepannage = {
    ref: ancien?.ref ?? referenceRapport(T),
    intervention: ref,
    chambre: i.chambre,
    diagnostic: texte(saisie.diagnostic),
    cause: texte(saisie.cause) || null,
    travaux: texte(saisie.travaux),
    pieces: (saisie.pieces ?? []).map(({ designation, quantite }) => ({
      designation: texte(designation),
      quantite,
    })),
    observations: texte(saisie.observations) || null,
    test: parmi(saisie.test, RESULTATS_TEST, null),
    date: ancien ? ancien.date : moment.date,
    heure: ancien ? ancien.heure : moment.heure,
    par: T.technicien,
    modifie: ancien ? moment : null,
  };
  const fait = `Rapport ${rapport.ref} ${ancien ? "complété" : "enregistré"}`;
  return modifier(T, [i], () => {
    i.rapport = rapport;
    tracer(T, quand, {
      type: ancien ? "rapport-complete" : "rapport-enregistre",
      intervention: ref,
      chambre: i.chambre,
      resultat: `${fait} (dépannage « ${i.statut} »).`,
    });
    return {
      ok: true,
      intervention: i,
      rapport,
      cree: !ancien,
      message: `${fait} pour le dépannage ${ref} (${lieuMin(i)}).`,
    };
  });
}

const piecesDe = (pieces: SaisieRapport["pieces"] = []): string[] =>
  pieces.map(({ designation, quantite }) => `${texte(designation)} × ${quantite}`);

/** The question asked before a report is saved. */
export function recapRapport(i: Intervention, saisie: SaisieRapport, existant?: string | null): string {
  const cite = (libelle: string, valeur: string | null | undefined) =>
    texte(valeur) ? ` ${libelle} : « ${texte(valeur)} ».` : "";
  const pieces = piecesDe(saisie.pieces).join(", ");
  return (
    `Récapitulatif — ${existant ? `rapport ${existant} complété` : "nouveau rapport"} pour ${i.ref}, ${lieuMin(i)} (statut « ${i.statut} »).` +
    cite("Diagnostic", saisie.diagnostic) +
    cite("Cause probable", saisie.cause) +
    cite("Travaux effectués", saisie.travaux) +
    ` Pièces : ${pieces ? `${pieces} (aucun stock diminué)` : "aucune"}.` +
    cite("Observations", saisie.observations) +
    ` Résultat du test : ${saisie.test || "non renseigné"}. Enregistrer ?`
  );
}

export function lignesRapport(rapport: RapportDepannage, i?: Intervention | null): LigneFiche[] {
  const pieces = piecesDe(rapport.pieces).join(" ; ");
  const { date, heure, par } = rapport;
  return [
    ["Référence", rapport.ref],
    ["Dépannage", rapport.intervention],
    ["Chambre", rapport.chambre ? `Chambre ${rapport.chambre}` : ""],
    ["Statut actuel", i?.statut ?? ""],
    ["Diagnostic constaté", rapport.diagnostic],
    ["Cause probable", rapport.cause ?? "Non connue"],
    ["Travaux effectués", rapport.travaux],
    ["Pièces utilisées", pieces ? `${pieces} (déclaration seulement : aucun stock diminué)` : "Aucune"],
    ["Observations", rapport.observations ?? ""],
    ["Résultat du test", rapport.test ?? "Non renseigné"],
    ["Rédigé", date && heure ? `${aHeure({ date, heure })} · par ${par}` : `Par ${par}`],
    ["Complété", aHeure(rapport.modifie)],
    ["Transmission", "Aucune : rapport local de démonstration, non transmis à QUORVEL PC"],
  ];
}
