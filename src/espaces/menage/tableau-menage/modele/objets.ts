import type { LigneFiche } from "../../../../commun/espaces/catalogue.ts";
import { reference } from "../../../../commun/espaces/references.ts";
import type { Echec, OptionsAction, ResultatAction } from "../../../../commun/espaces/resultat.ts";
import { parmi } from "../../../../commun/lecture.ts";
import type { PhotoJointe } from "../../../../commun/photos.ts";
import { compte } from "../../../../commun/typographie.ts";
import { copiePhoto, PHOTOS_INVALIDES, photosValides } from "../../../gouvernante/modele/photos.ts";
import type { DonneesMenage, LieuObjet, ObjetTrouve, StatutObjet } from "../../demo-menage/publie.ts";
import { refusDroit } from "./droit.ts";
import { tracer } from "./historique.ts";
import { horodater, type Moment, plusRecents } from "./ordre.ts";
import { erreurTexte, messages, type RegleTexte, sansErreur } from "./saisie.ts";
import { tache } from "./taches.ts";
import { verifier } from "./verifier.ts";
import {
  CONS_MAX,
  CONS_MIN,
  ESPACES_COMMUNS,
  OBJ_DESC_MAX,
  OBJ_DESC_MIN,
  PREC_MIN,
  STATUTS_OBJET,
  TYPES_LIEU,
} from "./vocabulaire.ts";

interface SaisieObjet {
  typeLieu?: string;
  tache?: string;
  espace?: string;
  precision?: string;
  description?: string;
  conservation?: string;
  photos?: readonly PhotoJointe[];
}

type ChampObjet = "lieu" | "chambre" | "espace" | "precision" | "description" | "conservation" | "photos";

interface Controle {
  erreurs: Partial<Record<ChampObjet, string>>;
  /** Where the object was found. null: missing or wrong. */
  lieu: LieuObjet | null;
  description: string;
  conservation: string;
  photos: readonly PhotoJointe[];
}

type ControleObjet = (Controle & { ok: true; lieu: LieuObjet }) | (Controle & Echec<ChampObjet>);

const DESCRIPTION: RegleTexte = {
  min: OBJ_DESC_MIN,
  max: OBJ_DESC_MAX,
  vide: "Décrivez l’objet (nature, couleur, signes distinctifs).",
  court: "Description trop courte",
  long: "Description trop longue",
};
const CONSERVATION: RegleTexte = {
  min: CONS_MIN,
  max: CONS_MAX,
  vide: "Indiquez où l’objet est conservé, pour pouvoir le retrouver.",
  court: "Lieu de conservation trop court",
  long: "Lieu de conservation trop long",
};

export function objets(M: DonneesMenage): ObjetTrouve[] {
  verifier(M);
  return plusRecents(M.objets ?? []);
}

/** Reads the place from the form, or returns the error of the field that is missing or wrong. */
function lireLieu(M: DonneesMenage, saisie: SaisieObjet): LieuObjet | Partial<Record<ChampObjet, string>> {
  const { typeLieu, tache: ref, espace } = saisie;
  const type = parmi(typeLieu, TYPES_LIEU, null);
  if (!typeLieu) return { lieu: "Indiquez où l’objet a été trouvé." };
  if (type === "Chambre") {
    const trouvee = tache(M, ref ?? "");
    if (trouvee) {
      const { chambre } = trouvee;
      return { type, chambre, tache: trouvee.ref, libelle: `Chambre ${chambre}` };
    }
    return {
      chambre: ref ? "Chambre inconnue : choisissez une chambre de votre liste." : "Choisissez la chambre.",
    };
  }
  if (type === "Espace commun") {
    if (!espace) return { espace: "Choisissez l’espace commun." };
    return ESPACES_COMMUNS.includes(espace)
      ? { type, espace, libelle: espace }
      : { espace: "Espace commun inconnu : choisissez dans la liste." };
  }
  if (type === "Autre lieu") {
    const precision = (saisie.precision ?? "").trim();
    return precision.length >= PREC_MIN
      ? { type, precision, libelle: `Autre lieu : ${precision}` }
      : { precision: `Précisez le lieu (${PREC_MIN} caractères au moins).` };
  }
  return { lieu: "Lieu inconnu : chambre, espace commun ou autre lieu." };
}

export function controlerObjet(M: DonneesMenage, saisie: SaisieObjet): ControleObjet {
  verifier(M);
  const lu = lireLieu(M, saisie);
  const lieu = "libelle" in lu ? lu : null;
  const description = (saisie.description ?? "").trim();
  const conservation = (saisie.conservation ?? "").trim();
  const photos = Array.isArray(saisie.photos) ? saisie.photos : [];
  const erreurs = {
    ...("libelle" in lu ? {} : lu),
    ...messages({
      description: erreurTexte(description, DESCRIPTION),
      conservation: erreurTexte(conservation, CONSERVATION),
      photos: photosValides(photos) ? null : PHOTOS_INVALIDES,
    }),
  };
  return lieu && sansErreur(erreurs)
    ? { ok: true, erreurs, lieu, description, conservation, photos }
    : { ok: false, erreurs, lieu, description, conservation, photos };
}

const chambreDe = (lieu: LieuObjet) => (lieu.type === "Chambre" ? lieu.chambre : null);

export function enregistrerObjet(
  M: DonneesMenage,
  saisie: SaisieObjet,
  maintenant?: Moment,
  options?: OptionsAction,
): ResultatAction<{ objet: ObjetTrouve }, ChampObjet> {
  const refus = refusDroit(options, "entretien.objet");
  if (refus) return refus;
  const controle = controlerObjet(M, saisie);
  if (!controle.ok) return controle;
  const { lieu, description, conservation, photos } = controle;
  const moment = horodater(maintenant);
  const { date, heure } = moment;
  const par = M.agent;
  const [statut = "Déclaré"] = STATUTS_OBJET;
  M.objets ??= [];
  const objet: ObjetTrouve = {
    ref: reference("OBJ-DEMO-", M.objets.length + 1),
    lieu,
    description,
    conservation,
    photos: photos.map(copiePhoto),
    ...moment,
    par,
    statut,
    suivi: [{ statut, date, heure, par }],
  };
  M.objets.push(objet);
  tracer(M, moment, {
    type: "objet",
    cible: lieu.libelle,
    chambre: chambreDe(lieu),
    element: objet.ref,
    resultat: statut,
  });
  verifier(M);
  return { ok: true, objet };
}

export const statutSuivant = ({ statut }: Pick<ObjetTrouve, "statut">): StatutObjet | null =>
  (STATUTS_OBJET.includes(statut) && STATUTS_OBJET[STATUTS_OBJET.indexOf(statut) + 1]) || null;

export function changerStatutObjet(
  M: DonneesMenage,
  ref: string,
  cible: string,
  maintenant?: Moment,
  options?: OptionsAction,
): ResultatAction<{ objet: ObjetTrouve }> {
  const refus = refusDroit(options, "entretien.objet-statut");
  if (refus) return refus;
  verifier(M);
  const objet = M.objets?.find((un) => un.ref === ref);
  if (!objet) return { ok: false, erreur: "Objet introuvable : aucune modification." };
  const statut = statutSuivant(objet);
  if (!statut) {
    return { ok: false, erreur: `L’objet ${ref} a déjà son statut final : aucune modification.` };
  }
  if (cible !== statut) {
    return {
      ok: false,
      erreur: `Changement de statut non autorisé pour ${ref} : statut actuel « ${objet.statut} ».`,
    };
  }
  const moment = horodater(maintenant);
  objet.statut = statut;
  objet.suivi.push({ statut, date: moment.date, heure: moment.heure, par: M.agent });
  tracer(M, moment, {
    type: "objet-statut",
    cible: objet.lieu.libelle,
    chambre: chambreDe(objet.lieu),
    element: ref,
    resultat: statut,
  });
  verifier(M);
  return { ok: true, objet };
}

export const nombrePhotos = (photos: readonly PhotoJointe[]): string =>
  photos.length ? compte(photos.length, "photo") : "Aucune photo";

export const lignesObjet = (objet: ObjetTrouve): LigneFiche[] => [
  ["Référence", objet.ref],
  ["Lieu", objet.lieu.libelle],
  ["Description", objet.description],
  ["Conservé", objet.conservation],
  ["Déclaré", `${objet.date} à ${objet.heure} · par ${objet.par}`],
  ["Statut", objet.statut],
  ["Suivi", objet.suivi.map(({ statut, heure }) => `${statut} (${heure})`).join(" → ")],
  ["Photos", nombrePhotos(objet.photos)],
];
