import type { LigneFiche } from "../../../../commun/espaces/catalogue.ts";
import { compte } from "../../../../commun/typographie.ts";
import type { Signalement } from "../../../menage/demo-menage/publie.ts";
import type {
  DecisionDemande,
  DeclarationFin,
  DonneesTechnicien,
  Intervention,
  PhotoDepannage,
} from "../../demo-technicien/publie.ts";
import { titreDecideur, totauxDevis } from "./devis.ts";
import { aHeure } from "./moments.ts";
import { devisCourant, equipement, finCourante } from "./registre.ts";
import { A_CONFIRMER, BROUILLON, ETAPES, etapeDe, REFUSEE } from "./statuts.ts";
import { suiviSignalement } from "./suivi-signalements.ts";
import { fcfa, libelleEquipement, lieuDe } from "./textes.ts";

/** This file makes the rows of a repair's windows. Rows with an empty value aren't shown. */

/** "Étape 4 sur 6 : Travaux" */
export function texteEtape({ statut }: Intervention): string {
  const etape = etapeDe(statut);
  return `Étape ${etape + 1} sur ${ETAPES.length} : ${ETAPES[etape]}`;
}

const nomsPhotos = (photos: readonly PhotoDepannage[]): string =>
  photos.map(({ ref, nom }) => `${ref} · ${nom}`).join(" ; ");

const motifEntre = (motif: string | null): string => (motif ? ` (motif : « ${motif} »)` : "");

const decisionDemande = (decision: DecisionDemande, doffice = ""): string =>
  `${decision.decision} par ${decision.par} le ${aHeure(decision)}${doffice}${motifEntre(decision.motif)}`;

function confirmation({ statut, confirmation: prise, demande }: Intervention): string {
  if (!prise) return statut === BROUILLON ? "" : "En attente du gérant";
  const createur = demande.role === "gerant" ? "le gérant" : "l’administrateur";
  return decisionDemande(prise, prise.auto ? ` (d’office : création par ${createur})` : "");
}

function validation({ statut, validation: prise }: Intervention): string {
  if (prise) return decisionDemande(prise);
  return statut === A_CONFIRMER || statut === BROUILLON || statut === REFUSEE
    ? ""
    : "En attente de l’administrateur";
}

function devis(i: Intervention): string {
  const version = devisCourant(i);
  if (!version) return "Aucun devis";
  const { total } = totauxDevis(version);
  const rang = i.devis.length > 1 ? ` (version ${version.version} sur ${i.devis.length})` : "";
  const contenu =
    total === null
      ? `devis photographié (${compte(version.photos.length, "photo")}, total non calculé)`
      : fcfa(total);
  const soumission = version.soumis ? `soumis le ${aHeure(version.soumis)}` : "brouillon";
  return `${version.ref}${rang} · ${contenu} · ${soumission}`;
}

const decisionsDevis = (i: Intervention): string =>
  (devisCourant(i)?.decisions ?? [])
    .map((decision) => {
      const motif = decision.motif ? ` (« ${decision.motif} »)` : "";
      return `${titreDecideur(decision)} : ${decision.decision.toLowerCase()}${motif} le ${aHeure(decision)}`;
    })
    .join(" ; ");

function fin(i: Intervention): string {
  const declaree = finCourante(i);
  if (!declaree) return "";
  const { par, resume, photos } = declaree;
  const refs = photos.map(({ ref }) => ref).join(", ");
  return `${aHeure(declaree)} par ${par} · « ${resume} » · ${compte(photos.length, "photo")} (${refs})`;
}

export function lignesIntervention(i: Intervention): LigneFiche[] {
  const { demande, attente, suivi } = i;
  const { modification } = demande;
  // Decision on the last declared end of the works. Not `at(-1)`: the last decision may be about an earlier end.
  const decisionFin = i.decisionsFin[i.fins.length - 1];
  const T = window.QUORVEL_TECHNICIEN;
  return [
    ["Référence", i.ref],
    ["Chambre", i.chambre ? `Chambre ${i.chambre}` : ""],
    ["Type", i.type ?? ""],
    ["Priorité", i.priorite ?? ""],
    ["Description de la panne", i.description],
    ["Statut", i.statut],
    ["Étape", texteEtape(i)],
    ["Demande", `${aHeure(demande)} · ${demande.demandeur ?? "demandeur non renseigné"} · ${demande.source}`],
    ["Signalement d’origine", i.signalement ?? ""],
    ["Lieu", lieuDe(i)],
    ["Enregistrée par", `${demande.par} (identifiant ${demande.identifiant})`],
    [
      "Modifiée",
      modification ? `le ${aHeure(modification)} par ${modification.par} (avant confirmation)` : "",
    ],
    ["Photos de la panne", nomsPhotos(demande.photos)],
    ["Confirmation du gérant", confirmation(i)],
    ["Validation de la demande", validation(i)],
    ["Technicien", i.technicien ?? "Non attribuée"],
    ["Devis", devis(i)],
    ["Décisions sur le devis", decisionsDevis(i)],
    ["Début des travaux", aHeure(i.debut)],
    ["Motif de mise en attente", attente ? `${attente.motif} (${aHeure(attente)})` : ""],
    ["Fin déclarée", fin(i)],
    [
      "Décision du gérant sur la fin",
      decisionFin ? `${decisionFin.decision} le ${aHeure(decisionFin)}${motifEntre(decisionFin.motif)}` : "",
    ],
    ["Chambre hors service", i.horsService ? "Oui" : ""],
    ["Rapport technique", i.rapport?.ref ?? ""],
    ["Équipement", T ? libelleEquipement(equipement(T, i.equipement)) : ""],
    [
      "Changements de statut",
      suivi.map((etape) => `${etape.de} → ${etape.vers} (${aHeure(etape)}, ${etape.par})`).join(" ; "),
    ],
  ];
}

export function lignesFin(i: Intervention, declaree: DeclarationFin): LigneFiche[] {
  const decision = i.decisionsFin[i.fins.indexOf(declaree)];
  const motif = decision?.motif ? ` (« ${decision.motif} »)` : "";
  return [
    ["Dépannage", `${i.ref} · ${lieuDe(i)} · ${i.type}`],
    ["Fin déclarée", `${aHeure(declaree)} par ${declaree.par}`],
    ["Résumé des travaux", declaree.resume],
    ["Photos", nomsPhotos(declaree.photos)],
    [
      "Décision du gérant",
      decision ? `${decision.decision} le ${aHeure(decision)} par ${decision.par}${motif}` : "En attente",
    ],
    ["Démonstration", "Déclaration locale : aucune transmission réelle au gérant"],
  ];
}

/** Rows about a fault reported by a maid, and what became of it. */
export const lignesSignalement = (
  signalement: Signalement,
  T: DonneesTechnicien | undefined = window.QUORVEL_TECHNICIEN,
): LigneFiche[] => [
  ["Référence", signalement.ref],
  ["Chambre", `Chambre ${signalement.chambre}`],
  ["Type", signalement.type],
  ["Priorité", signalement.priorite],
  ["Description", signalement.description],
  ["Signalé", `${aHeure(signalement)} · par ${signalement.par}`],
  ["Statut d’origine", signalement.statut],
  ["Suivi technique", suiviSignalement(signalement, T).libelle],
];
