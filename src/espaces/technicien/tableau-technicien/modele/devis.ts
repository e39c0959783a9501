import { somme } from "../../../../commun/argent.ts";
import type { LigneFiche } from "../../../../commun/espaces/catalogue.ts";
import { compte } from "../../../../commun/typographie.ts";
import type {
  DecisionDevis,
  Intervention,
  LigneDevis,
  ModeDevis,
  TypeLigne,
  VersionDevis,
} from "../../demo-technicien/publie.ts";
import {
  BORNES,
  entier,
  LIGNES_MAX,
  PHOTOS_MAX,
  PRIX_MAX,
  QTE_MAX,
  TOTAL_MAX,
  texteValide,
} from "./limites.ts";
import { aHeure } from "./moments.ts";
import { PHOTO_REFUSEE, photoValide } from "./photos.ts";
import { fcfa, lieuDe, lieuMin } from "./textes.ts";

export const MODES = ["detaille", "photographie"] as const;
export const LIB_MODE: Readonly<Record<ModeDevis, string>> = {
  detaille: "Devis détaillé",
  photographie: "Devis photographié",
};
export const TYPES_LIGNE = ["Pièce", "Main-d’œuvre", "Autre"] as const;

/** A line as it is being typed: its type may be empty, its numbers NaN. */
export type LigneSaisie = Omit<LigneDevis, "type"> & { type: TypeLigne | "" };

interface TotauxDevis {
  /** Amount of each line. */
  lignes: number[];
  parType: Record<TypeLigne, number>;
  /** null: a quote made of photos, from which nothing is computed. */
  total: number | null;
  calcule: boolean;
}

const montant = ({ quantite, prixUnitaire }: LigneSaisie): number => quantite * prixUnitaire;

export function totauxDevis({ mode, lignes }: Pick<VersionDevis, "mode" | "lignes">): TotauxDevis {
  const parType = { Pièce: 0, "Main-d’œuvre": 0, Autre: 0 };
  if (mode === "photographie") return { lignes: [], parType, total: null, calcule: false };
  const montants = lignes.map(montant);
  for (const ligne of lignes) parType[ligne.type] += montant(ligne);
  return { lignes: montants, parType, total: somme(montants, (b) => b), calcule: true };
}

/** Error message about a line. null: the line is right. */
export function erreurLigne(ligne: LigneSaisie, rang: number): string | null {
  const [min, max] = BORNES.designation;
  const debut = `Ligne ${rang + 1} : `;
  if (!TYPES_LIGNE.some((type) => type === ligne.type))
    return `${debut}choisissez le type (pièce, main-d’œuvre ou autre).`;
  if (!texteValide("designation", ligne.designation))
    return `${debut}désignation de ${min} à ${max} caractères.`;
  if (!entier(ligne.quantite, 1, QTE_MAX)) return `${debut}quantité entière de 1 à ${QTE_MAX}.`;
  if (!entier(ligne.prixUnitaire, 0, PRIX_MAX))
    return `${debut}prix unitaire entier de 0 à ${fcfa(PRIX_MAX)} (sans décimales ni valeur négative).`;
  return null;
}

export const ligneValide = (ligne: LigneSaisie): ligne is LigneDevis => erreurLigne(ligne, 0) === null;

export const montantLigne = (ligne: LigneSaisie): number | null =>
  ligneValide(ligne) ? montant(ligne) : null;

export interface PrevisionDevis extends TotauxDevis {
  /** Amount of each line as typed. null: the line isn't valid. */
  montants: (number | null)[];
  invalides: number;
  /** Whether the total is above `TOTAL_MAX`. */
  depasse: boolean;
}

/** Totals of a quote being typed, from its valid lines only. */
export function previsionDevis({ lignes }: { lignes: readonly LigneSaisie[] }): PrevisionDevis {
  const valides = lignes.filter(ligneValide);
  const totaux = totauxDevis({ mode: "detaille", lignes: valides });
  return {
    ...totaux,
    montants: lignes.map(montantLigne),
    invalides: lignes.length - valides.length,
    depasse: (totaux.total ?? 0) > TOTAL_MAX,
  };
}

export const totalTropEleve = (): string => `Total trop élevé : ${fcfa(TOTAL_MAX)} au plus.`;
export const MODE_MANQUANT = "Choisissez le type de devis : détaillé ou photographié.";
export const LIGNES_EN_TROP = `${LIGNES_MAX} lignes au plus.`;
export const LIGNES_PHOTOGRAPHIE =
  "Devis photographié : retirez les lignes chiffrées (aucun montant n’est inventé) ou choisissez « Devis détaillé ».";

/** Why a version can't be submitted; empty when it can. */
export function erreursDevis(version: VersionDevis | null): string[] {
  if (!version) return ["Aucun devis."];
  const { mode, lignes, photos } = version;
  const photographie = mode === "photographie";
  const erreurs = [
    !MODES.includes(mode) && MODE_MANQUANT,
    mode === "detaille" &&
      lignes.length === 0 &&
      "Devis détaillé incomplet : ajoutez au moins une ligne (type, désignation, quantité et prix unitaire).",
    photographie &&
      photos.length === 0 &&
      "Devis photographié incomplet : joignez au moins une photo du devis papier.",
    photographie && lignes.length > 0 && LIGNES_PHOTOGRAPHIE,
    lignes.length > LIGNES_MAX && LIGNES_EN_TROP,
    ...lignes.map(erreurLigne),
  ].filter((erreur) => typeof erreur === "string");
  if (erreurs.length === 0 && (totauxDevis(version).total ?? 0) > TOTAL_MAX) erreurs.push(totalTropEleve());
  if (photos.length > PHOTOS_MAX) erreurs.push(`${PHOTOS_MAX} photos au plus.`);
  for (const [rang, photo] of photos.entries()) {
    if (!photoValide(photo, "devis")) {
      erreurs.push(`Photo ${rang + 1} invalide (${PHOTO_REFUSEE.slice(0, -1)}).`);
    }
  }
  return erreurs;
}

/** "Pièce · Siphon : 1 × 8 500 FCFA = 8 500 FCFA" */
export const texteLigne = (ligne: LigneDevis): string =>
  `${ligne.type} · ${ligne.designation} : ${ligne.quantite} × ${fcfa(ligne.prixUnitaire)} = ${fcfa(montant(ligne))}`;

/** A version of a quote in one paragraph, shown before an action on it is confirmed. */
export function recapDevis(i: Intervention, version: VersionDevis): string {
  const { ref, version: numero, mode, lignes, photos } = version;
  const { total } = totauxDevis(version);
  const contenu =
    total === null
      ? "total non calculé automatiquement (contenu à lire sur les photos)."
      : `${lignes
          .map(
            (ligne, rang) =>
              `${rang + 1}. ${ligne.type} « ${ligne.designation} » ${ligne.quantite} × ${fcfa(ligne.prixUnitaire)} = ${fcfa(montant(ligne))}`,
          )
          .join(" ; ")}. Total calculé : ${fcfa(total)}.`;
  const jointes =
    photos.length > 0
      ? ` Photos jointes : ${photos.length} (${photos.map(({ nom }) => nom).join(", ")}).`
      : "";
  return `Récapitulatif — ${i.ref} (${lieuMin(i)}), devis ${ref} (version ${numero}), ${LIB_MODE[mode].toLowerCase()} : ${contenu}${jointes}`;
}

export const auteurDecision = ({ role }: Pick<DecisionDevis, "role">): string =>
  role === "gerant" ? "le gérant" : "l’administrateur";

/** "Administrateur" */
export const titreDecideur = ({ role }: Pick<DecisionDevis, "role">): string =>
  role === "gerant" ? "Gérant" : "Administrateur";

function versionAnterieure({ ref, version, mode, lignes, photos, decisions }: VersionDevis): LigneFiche {
  const { total } = totauxDevis({ mode, lignes });
  const contenu = total === null ? `photographié, ${compte(photos.length, "photo")}` : `total ${fcfa(total)}`;
  const refus = decisions.at(-1);
  const suite = refus
    ? ` · refusée par ${auteurDecision(refus)} le ${aHeure(refus)} (« ${refus.motif} ») · figée`
    : "";
  return [`Version ${version} (${ref})`, `${contenu}${suite}`];
}

/** "Sous-total pièce" and its amount, for the types that the quote has. */
export const sousTotaux = ({ parType }: TotauxDevis): LigneFiche[] =>
  TYPES_LIGNE.filter((type) => parType[type] !== 0).map((type) => [
    `Sous-total ${type.toLowerCase()}`,
    fcfa(parType[type]),
  ]);

export function lignesDevis(i: Intervention, version: VersionDevis): LigneFiche[] {
  const { ref, version: numero, mode, lignes, photos, soumis, decisions } = version;
  const totaux = totauxDevis(version);
  const plusieurs = i.devis.length > 1 ? ` sur ${i.devis.length}` : "";
  const chiffres: LigneFiche[] =
    totaux.total === null
      ? [["Total", "Non calculé automatiquement : devis photographié (contenu à lire sur les photos)"]]
      : [
          ...lignes.map((ligne, rang): LigneFiche => [`Ligne ${rang + 1}`, texteLigne(ligne)]),
          ...sousTotaux(totaux),
          ["Total calculé", lignes.length > 0 ? fcfa(totaux.total) : "Aucune ligne"],
        ];
  return [
    ["Devis", `${ref} · version ${numero}${plusieurs}`],
    ["Dépannage", `${i.ref} · ${lieuDe(i)} · ${i.type}`],
    ["Type de devis", LIB_MODE[mode]],
    [
      "Statut",
      soumis
        ? `Soumis le ${aHeure(soumis)} par ${soumis.par} (version figée)`
        : "Brouillon (modifiable, non soumis)",
    ],
    ...chiffres,
    ["Photos jointes", photos.map((photo) => `${photo.ref} · ${photo.nom}`).join(" ; ") || "Aucune"],
    [
      "Décisions",
      decisions
        .map((decision) => {
          const motif = decision.motif ? ` (« ${decision.motif} »)` : "";
          return `${titreDecideur(decision)} : ${decision.decision.toLowerCase()} le ${aHeure(decision)} par ${decision.par}${motif}`;
        })
        .join(" ; ") || "Aucune",
    ],
    ...i.devis.slice(0, numero - 1).map(versionAnterieure),
    ["Démonstration", "Circuit local : aucune transmission réelle à l’administrateur ou au gérant"],
  ];
}
