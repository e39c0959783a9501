import type { CodeRole } from "../../../../commun/espaces/droits.ts";
import { prochaineRef, reference } from "../../../../commun/espaces/references.ts";
import type { Signalement } from "../../../menage/demo-menage/publie.ts";
import type {} from "../../../menage/tableau-menage/publie.ts";
import type { Chambre } from "../../../reception/demo-reception/publie.ts";
import type {
  DecisionFin,
  DeclarationFin,
  DonneesTechnicien,
  Equipement,
  Intervention,
  Localisation,
  PeriodeHorsService,
  RoleDepannage,
  VersionDevis,
} from "../../demo-technicien/publie.ts";
import { A_CONFIRMER, BROUILLON, FINAUX } from "./statuts.ts";

/** This file finds repairs, rooms, reported faults and equipment, and gives the next references. */

export const ROLES = ["technicien", "administrateur", "gerant"] as const satisfies readonly CodeRole[];

export const estRole = (role: unknown): role is RoleDepannage => ROLES.some((connu) => connu === role);

/** Name with which a role signs its actions. null: this role has no part in repairs. */
export const identite = (T: DonneesTechnicien, role: unknown): string | null =>
  estRole(role) ? T[role] : null;

/** The technician's data; throws when their script is missing. */
export function donnees(): DonneesTechnicien {
  const { QUORVEL_TECHNICIEN: T } = window;
  if (!T) throw new Error("modèle du technicien incomplet");
  return T;
}

export function chambres(): readonly Chambre[] {
  const plan = window.QUORVEL_RECEPTION?.chambres;
  if (!plan) throw new Error("plan des chambres de la réception absent");
  return plan;
}

export const chambre = (numero: string | null): Chambre | null =>
  chambres().find((une) => une.numero === numero) ?? null;

export const horsService = (): Chambre[] => chambres().filter(({ etat }) => etat === "hors-service");

/**
 * The rules of the cleaning workspace, which list the types of fault and the priorities; throws when they are missing.
 */
export function menage(): NonNullable<Window["QUORVEL_TABLEAU_MENAGE"]> {
  const { QUORVEL_TABLEAU_MENAGE: regles } = window;
  if (!regles) throw new Error("modèle de l’agent d’entretien absent");
  return regles;
}

/** Faults reported by the maids, newest first. */
export function signalementsAgent(): Signalement[] {
  const { QUORVEL_MENAGE: donnees, QUORVEL_TABLEAU_MENAGE: regles } = window;
  if (!donnees || !regles?.signalements) throw new Error("modèle de l’agent d’entretien absent");
  return regles.signalements(donnees);
}

export const signalement = (ref: string | null): Signalement | null =>
  signalementsAgent().find((un) => un.ref === ref) ?? null;

export const intervention = (T: DonneesTechnicien, ref: string | null): Intervention | null =>
  T.interventions.find((une) => une.ref === ref) ?? null;

export const ouverte = ({ statut }: Intervention): boolean => !FINAUX.includes(statut);

export const enregistree = ({ statut }: Intervention): boolean => statut !== BROUILLON;

/** The repair, or draft, that answers a reported fault. */
export const demandeDe = (T: DonneesTechnicien, ref: string): Intervention | null =>
  T.interventions.find((une) => une.signalement === ref) ?? null;

export function brouillonsDe(T: DonneesTechnicien, role: unknown): Intervention[] {
  const auteur = identite(T, role);
  return auteur ? T.interventions.filter((une) => !enregistree(une) && une.demande.par === auteur) : [];
}

/** Whether a role may change a request: only its author may, until the manager confirms or refuses it. */
export const modifiable = (T: DonneesTechnicien, i: Intervention | null, role: unknown): boolean =>
  i?.statut === A_CONFIRMER && i.demande.par === identite(T, role);

export const devisCourant = ({ devis }: Intervention): VersionDevis | null => devis.at(-1) ?? null;
export const finCourante = ({ fins }: Intervention): DeclarationFin | null => fins.at(-1) ?? null;
export const decisionFinCourante = ({ decisionsFin }: Intervention): DecisionFin | null =>
  decisionsFin.at(-1) ?? null;

export const periodeOuverte = (T: DonneesTechnicien, numero: string): PeriodeHorsService | null =>
  T.misesHorsService.find((periode) => periode.chambre === numero && !periode.fin) ?? null;

export const interventionHS = (T: DonneesTechnicien, numero: string): Intervention | null =>
  intervention(T, periodeOuverte(T, numero)?.intervention ?? null);

export const equipement = (T: DonneesTechnicien, ref: string | null): Equipement | null =>
  T.equipements.find((un) => un.ref === ref) ?? null;

export const interventionsDe = (T: DonneesTechnicien, ref: string): Intervention[] =>
  T.interventions.filter((une) => une.equipement === ref);

/** Whether equipment can be in this place: a room, a floor that has rooms, or a common area. */
export function localisationValide(lieu: Localisation | null | undefined): boolean {
  if (lieu?.type === "Chambre") return chambre(lieu.valeur) !== null;
  if (lieu?.type === "Zone") return chambres().some(({ etage }) => lieu.valeur === `Étage ${etage}`);
  return (
    lieu?.type === "Espace commun" &&
    Boolean(window.QUORVEL_TABLEAU_MENAGE?.ESPACES_COMMUNS?.includes(lieu.valeur))
  );
}

export const referenceSuivante = (T: DonneesTechnicien): string => prochaineRef(T.interventions, "INT-DEMO-");

/** "INT-DEMO-015" and 2 give "DEV-DEMO-015-V2". */
export const referenceDevis = ({ ref }: Intervention, version: number): string =>
  `DEV-${ref.slice(4)}-V${version}`;

export const referenceHS = (T: DonneesTechnicien): string => prochaineRef(T.misesHorsService, "HS-DEMO-");

export const referenceRapport = (T: DonneesTechnicien): string =>
  prochaineRef(
    T.interventions.flatMap(({ rapport }) => rapport ?? []),
    "RAP-DEMO-",
  );

/** Reference of a new photo. `rang` is its place, from 0, among the photos added at the same time. */
export function referencePhoto(T: DonneesTechnicien, rang: number): string {
  const photos = T.interventions.flatMap(({ demande, devis, fins }) =>
    [demande, ...devis, ...fins].flatMap((porteur) => [...porteur.photos]),
  );
  const suivante = prochaineRef(photos, "PHO-DEMO-");
  return reference("PHO-DEMO-", Number(suivante.slice("PHO-DEMO-".length)) + rang);
}
