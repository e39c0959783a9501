import { controlerDroit } from "../../../../commun/espaces/controle.ts";
import type { OptionsAction } from "../../../../commun/espaces/resultat.ts";
import type { PhotoJointe } from "../../../../commun/photos.ts";
import { compte } from "../../../../commun/typographie.ts";
import type {
  DonneesTechnicien,
  LigneDevis,
  ModeDevis,
  PhotoDepannage,
  VersionDevis,
} from "../../demo-technicien/publie.ts";
import {
  erreurLigne,
  LIB_MODE,
  LIGNES_EN_TROP,
  LIGNES_PHOTOGRAPHIE,
  type LigneSaisie,
  ligneValide,
  MODE_MANQUANT,
  MODES,
  totalTropEleve,
  totauxDevis,
} from "./devis.ts";
import { tracer } from "./historique.ts";
import { LIGNES_MAX, PHOTOS_MAX, TOTAL_MAX } from "./limites.ts";
import { horodatage, maintenant } from "./moments.ts";
import { estTenue, PHOTO_REFUSEE, photoSaisieValide, retenirPhotos } from "./photos.ts";
import { devisCourant, intervention } from "./registre.ts";
import { DEVIS_PREP } from "./statuts.ts";
import { fcfa, texte } from "./textes.ts";
import { modifier } from "./transaction.ts";
import { verifier } from "./verifier/verifier.ts";

export interface SaisieDevis {
  mode: ModeDevis;
  lignes?: readonly LigneSaisie[];
  photos?: readonly (PhotoJointe | PhotoDepannage)[];
}

/** On failure, `erreurs` lists all messages. If this list is empty, `erreur` is the only message. */
type ResultatBrouillon =
  | { ok: true; change: boolean; message: string; version?: VersionDevis }
  | { ok: false; refus?: true; erreur: string; erreurs: string[] };

function erreursBrouillon({ mode, lignes = [], photos = [] }: SaisieDevis, version: VersionDevis): string[] {
  return [
    !MODES.includes(mode) && MODE_MANQUANT,
    mode === "photographie" && lignes.length > 0 && LIGNES_PHOTOGRAPHIE,
    lignes.length > LIGNES_MAX && LIGNES_EN_TROP,
    ...lignes.map(erreurLigne),
    photos.length > PHOTOS_MAX && `${PHOTOS_MAX} photos au plus par version.`,
    ...photos.map((photo, rang) => {
      const debut = `Photo ${rang + 1} : `;
      if (!estTenue(photo)) return !photoSaisieValide(photo) && debut + PHOTO_REFUSEE;
      return (
        !version.photos.some(({ ref }) => ref === photo.ref) &&
        `${debut}elle n’appartient pas à cette version du devis.`
      );
    }),
  ].filter((erreur) => typeof erreur === "string");
}

const memeLigne = (a: LigneDevis | undefined, b: LigneDevis): boolean =>
  a?.type === b.type &&
  a.designation === b.designation &&
  a.quantite === b.quantite &&
  a.prixUnitaire === b.prixUnitaire;

/** Changes made by saving a draft: one sentence for each kind. */
function changements(
  avant: VersionDevis,
  apres: Pick<VersionDevis, "mode" | "lignes" | "photos">,
): ["devis-mode" | "devis-lignes" | "devis-photos" | "devis-total", resultat: string][] {
  const communes = Math.min(avant.lignes.length, apres.lignes.length);
  const ajoutees = apres.lignes.length - communes;
  const supprimees = avant.lignes.length - communes;
  const modifiees = apres.lignes
    .slice(0, communes)
    .filter((ligne, rang) => !memeLigne(avant.lignes[rang], ligne)).length;
  const nouvelles = apres.photos.filter((photo) => !avant.photos.includes(photo)).length;
  const retirees = avant.photos.filter((photo) => !apres.photos.includes(photo)).length;
  const [ancien, nouveau] = [totauxDevis(avant).total, totauxDevis(apres).total];
  const faits: ReturnType<typeof changements> = [];
  if (avant.mode !== apres.mode)
    faits.push(["devis-mode", `${LIB_MODE[avant.mode]} → ${LIB_MODE[apres.mode]}.`]);
  if (ajoutees + modifiees + supprimees > 0) {
    faits.push([
      "devis-lignes",
      `${compte(ajoutees, "ligne")} ${ajoutees > 1 ? "ajoutées" : "ajoutée"}, ${compte(modifiees, "modifiée")}, ${compte(supprimees, "supprimée")} (${compte(apres.lignes.length, "ligne")}).`,
    ]);
  }
  if (nouvelles + retirees > 0) {
    faits.push([
      "devis-photos",
      `${compte(nouvelles, "photo")} ${nouvelles > 1 ? "ajoutées" : "ajoutée"}, ${compte(retirees, "retirée")} (${compte(apres.photos.length, "photo")}).`,
    ]);
  }
  if (ancien !== nouveau) {
    const vers =
      nouveau === null ? "non calculé (devis photographié)." : `${fcfa(nouveau)}, calculé par le modèle.`;
    faits.push(["devis-total", `total ${ancien === null ? "non calculé" : fcfa(ancien)} → ${vers}`]);
  }
  return faits;
}

/** Saves the quote in preparation. The history gets one event for each kind of change. */
export function enregistrerBrouillon(
  T: DonneesTechnicien,
  ref: string,
  saisie: SaisieDevis,
  heure?: Date | null,
  options?: OptionsAction,
): ResultatBrouillon {
  const droit = controlerDroit(options, "depannage.brouillon-devis");
  if (!droit.ok) return { ok: false, refus: true, erreur: droit.erreur, erreurs: [droit.erreur] };
  verifier(T);
  const i = intervention(T, ref);
  if (!i) {
    const erreur = "Dépannage introuvable : aucun brouillon enregistré.";
    return { ok: false, erreur, erreurs: [erreur] };
  }
  const version = devisCourant(i);
  if (i.statut !== DEVIS_PREP || !version) {
    const erreur = `Le devis de ${ref} ne peut être modifié qu’en préparation (statut « ${i.statut} ») : aucune modification.`;
    return { ok: false, erreur, erreurs: [] };
  }
  if (version.soumis) {
    const erreur = `Version ${version.ref} soumise : elle ne peut plus être modifiée.`;
    return { ok: false, erreur, erreurs: [] };
  }
  const erreurs = erreursBrouillon(saisie, version);
  const { mode } = saisie;
  const lignes = (saisie.lignes ?? [])
    .filter(ligneValide)
    .map(({ type, designation, quantite, prixUnitaire }) => ({
      type,
      designation: texte(designation),
      quantite,
      prixUnitaire,
    }));
  if (erreurs.length === 0 && (totauxDevis({ mode, lignes }).total ?? 0) > TOTAL_MAX) {
    erreurs.push(totalTropEleve());
  }
  const [erreur] = erreurs;
  if (erreur) return { ok: false, erreur, erreurs };

  const apres = { mode, lignes, photos: retenirPhotos(T, saisie.photos ?? [], "devis", version.photos) };
  const faits = changements(version, apres);
  if (faits.length === 0) {
    return { ok: true, change: false, message: `Brouillon ${version.ref} : aucune modification.` };
  }
  const quand = maintenant(T, heure);
  return modifier(T, [version], () => {
    Object.assign(version, apres, { modifie: horodatage(quand, T.technicien) });
    for (const [type, resultat] of faits) {
      tracer(T, quand, {
        type,
        intervention: ref,
        chambre: i.chambre,
        devis: version.ref,
        resultat: `${version.ref} : ${resultat}`,
      });
    }
    const { total } = totauxDevis(version);
    const contenu =
      total === null
        ? `${compte(version.photos.length, "photo")}, total non calculé`
        : `${compte(lignes.length, "ligne")}, total ${fcfa(total)}`;
    return {
      ok: true,
      change: true,
      version,
      message: `Brouillon ${version.ref} enregistré (${LIB_MODE[mode].toLowerCase()}, ${contenu}).`,
    };
  });
}
