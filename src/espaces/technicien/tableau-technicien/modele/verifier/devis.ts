import { exiger } from "../../../../../commun/espaces/verification.ts";
import type {
  DecisionDevis,
  DonneesTechnicien,
  Intervention,
  Statut,
  VersionDevis,
} from "../../../demo-technicien/publie.ts";
import { erreursDevis, ligneValide, MODES } from "../devis.ts";
import { LIGNES_MAX, PHOTOS_MAX, texteValide } from "../limites.ts";
import { horodatageValide } from "../moments.ts";
import { photoValide } from "../photos.ts";
import { referenceDevis } from "../registre.ts";
import * as S from "../statuts.ts";

/** Freezes the lines and photos of a submitted version. */
export function figer({ lignes, photos }: VersionDevis): void {
  for (const fige of [lignes, photos, ...lignes, ...photos]) Object.freeze(fige);
}

function verifierDecisions(T: DonneesTechnicien, { ref, soumis, decisions }: VersionDevis): void {
  exiger(soumis || decisions.length === 0, "décision sur un devis non soumis : ", ref);
  for (const [rang, decision] of decisions.entries()) {
    const role = rang === 0 ? "administrateur" : "gerant";
    const refus = decision.decision === "Refusé";
    exiger(
      decision.role === role &&
        horodatageValide(decision, T[role]) &&
        (refus
          ? texteValide("motif", decision.motif)
          : decision.decision === "Approuvé" && decision.motif === null),
      "décision de devis incohérente : ",
      ref,
    );
    exiger(
      rang !== 1 || decisions[0]?.decision === "Approuvé",
      "décision du gérant sans accord de l’administrateur : ",
      ref,
    );
  }
  exiger(decisions.length <= 2, "décisions de devis en trop : ", ref);
}

type Choix = DecisionDevis["decision"];

/** Whether the quote's last version agrees with the repair's status: submitted or not, and with which decisions. */
function courantCoherent(statut: Statut, { soumis, decisions }: VersionDevis): boolean {
  const lues = decisions.map(({ decision }) => decision);
  const sont = (...attendues: Choix[]) => soumis !== null && lues.join() === attendues.join();
  if (statut === S.DEVIS_PREP) return !soumis && lues.length === 0;
  if (statut === S.DEVIS_SOUMIS) return sont();
  if (statut === S.DEVIS_ATTENTE) return sont("Approuvé");
  if (statut === S.DEVIS_REFUSE) return sont("Refusé") || sont("Approuvé", "Refusé");
  return !S.APPROUVES.includes(statut) || sont("Approuvé", "Approuvé");
}

export function verifierDevis(
  T: DonneesTechnicien,
  i: Intervention,
  nouvellePhoto: (ref: string) => boolean,
): void {
  const { ref: demande, statut, devis } = i;
  exiger(Array.isArray(devis), "devis absent : ", demande);
  exiger(
    (devis.length === 0) === S.AVANT_DEVIS.includes(statut),
    "devis incohérent avec le statut : ",
    demande,
  );
  for (const [rang, version] of devis.entries()) {
    const { ref, mode, lignes, photos, modifie, soumis } = version;
    exiger(
      ref === referenceDevis(i, rang + 1) && version.version === rang + 1,
      "version de devis inattendue : ",
      demande,
    );
    exiger(
      horodatageValide(version.creee, T.technicien) &&
        [lignes, photos, version.decisions].every((liste) => Array.isArray(liste)),
      "devis incomplet : ",
      ref,
    );
    exiger(
      MODES.includes(mode) && lignes.length <= LIGNES_MAX && (mode === "detaille" || lignes.length === 0),
      "mode ou lignes du devis incohérents : ",
      ref,
    );
    exiger(!modifie || horodatageValide(modifie, T.technicien), "modification du devis incomplète : ", ref);
    exiger(lignes.every(ligneValide), "ligne de devis invalide : ", ref);
    exiger(
      photos.every((photo) => photoValide(photo, "devis") && nouvellePhoto(photo.ref)),
      "photo de devis invalide ou en double : ",
      ref,
    );
    exiger(photos.length <= PHOTOS_MAX, "trop de photos : ", ref);
    exiger(
      !soumis || (horodatageValide(soumis, T.technicien) && erreursDevis(version).length === 0),
      "devis soumis incomplet : ",
      ref,
    );
    if (soumis) figer(version);
    verifierDecisions(T, version);
    exiger(
      rang === devis.length - 1 || version.decisions.at(-1)?.decision === "Refusé",
      "version précédente non refusée : ",
      ref,
    );
  }
  const courant = devis.at(-1);
  exiger(!courant || courantCoherent(statut, courant), "devis courant incohérent avec le statut : ", demande);
}
